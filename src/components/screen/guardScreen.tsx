import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { metrics } from '@/theme/metrics';

import { ErrorBoundary } from '../feedback/ErrorBoundary';
import { Fault } from '../feedback/Fault';
import { HeaderBackButton } from './HeaderBackButton';

type GuardedScreen = {
  route: { name: string; params?: object };
  options: object;
  navigation: { canGoBack: () => boolean; goBack: () => void };
  children: ReactElement;
};

/**
 * The `screenLayout` of every navigator: puts each screen and tab into an error boundary of its
 * own.
 */
export function guardScreen({ route, options, navigation, children }: GuardedScreen) {
  // A failed screen that draws its own header has lost its back button, too.
  const hasOwnHeader = 'headerShown' in options && options.headerShown === false;

  const renderFallback = (retry: () => void) => (
    <SafeAreaView style={styles.fill}>
      {hasOwnHeader && (
        <View style={styles.back}>
          <HeaderBackButton
            canGoBack={navigation.canGoBack()}
            onPress={() => navigation.goBack()}
          />
        </View>
      )}
      <Fault onRetry={retry} />
    </SafeAreaView>
  );

  return (
    <ErrorBoundary name={route.name} renderFallback={renderFallback} resetKey={route.params}>
      {children}
    </ErrorBoundary>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  back: { alignSelf: 'flex-start', paddingVertical: 2 * metrics.gridStep },
});
