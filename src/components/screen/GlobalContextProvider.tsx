import type { Store } from '@reduxjs/toolkit';
import { type PropsWithChildren, useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';

import { GlobalContext, useGlobalContextValue } from '@/hooks/context/GlobalContext';
import { ThemeNameProvider } from '@/hooks/context/ThemeNameProvider';
import { watchHiddenScreens } from '@/platform/accessibility/hiddenScreens';
import { ColorSchemeProvider } from '@/theme/ColorSchemeProvider';

import { SwipeRowCloseWrapper } from '../rows/SwipeRowCloseWrapper';

/**
 * The root provider: the store, and the values that any component can read without getting them as
 * props.
 */
export function GlobalContextProvider({ store, children }: PropsWithChildren<{ store: Store }>) {
  const value = useGlobalContextValue();
  useEffect(() => watchHiddenScreens(), []);

  return (
    <Provider store={store}>
      <SafeAreaProvider initialMetrics={initialWindowMetrics} style={styles.fill}>
        <ColorSchemeProvider>
          <ThemeNameProvider>
            <SwipeRowCloseWrapper style={styles.fill}>
              <GlobalContext value={value}>{children}</GlobalContext>
            </SwipeRowCloseWrapper>
          </ThemeNameProvider>
        </ColorSchemeProvider>
      </SafeAreaProvider>
    </Provider>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
