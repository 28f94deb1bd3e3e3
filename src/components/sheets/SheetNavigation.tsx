import {
  DefaultTheme,
  NavigationContainer,
  NavigationIndependentTree,
} from '@react-navigation/native';
import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import { type ComponentProps, useRef } from 'react';
import { StyleSheet, View } from 'react-native';

import { OuterFocusContext, useFocusAround } from '@/hooks/context/outerFocus';
import { useAppColors } from '@/hooks/useAppColors';
import { useBackButton } from '@/hooks/useBackButton';
import { useThemeName } from '@/hooks/useThemeName';
import type { RootNavigation } from '@/hub/NavigationService';
import type { Palette } from '@/theme/colors';

import { SheetStackHeader } from './SheetStackHeader';

type SheetNavigationProps = Pick<
  ComponentProps<typeof NavigationContainer>,
  'children' | 'onReady' | 'onStateChange'
> & {
  ref?: (container: RootNavigation | null) => void;
  /** Runs in place of going back one page; give it to the pages' arrow, too. */
  onBackPress?: () => void;
  /** False while something else covers the navigator, such as another tab of a widget. */
  isInFront?: boolean;
};

/**
 * Holds a navigator inside a sheet, apart from the app's own. The back button leads from page to
 * page, and only from the first one out of the sheet.
 */
export function SheetNavigation({
  ref,
  onBackPress,
  isInFront = true,
  ...props
}: SheetNavigationProps) {
  const container = useRef<RootNavigation>(null);
  const colors = useAppColors();
  const isFocused = useFocusAround() && isInFront;

  // Always listens, since the press belongs to the innermost navigator, which came last.
  useBackButton(() => {
    const pages = container.current;
    if (!isFocused || !pages?.canGoBack()) return false;
    if (onBackPress) onBackPress();
    else pages.goBack();
    return true;
  });

  const saveRef = (pages: RootNavigation | null) => {
    container.current = pages;
    ref?.(pages);
  };

  const theme = {
    ...DefaultTheme,
    dark: useThemeName() === 'dark',
    colors: {
      ...DefaultTheme.colors,
      background: colors.panel,
      card: colors.panel,
      text: colors.headText,
      border: colors.fadeLine,
    },
  };

  return (
    <View style={styles.screens}>
      <NavigationIndependentTree>
        <OuterFocusContext value={isFocused}>
          <NavigationContainer
            {...props}
            documentTitle={{ enabled: false }}
            ref={saveRef}
            theme={theme}
          />
        </OuterFocusContext>
      </NavigationIndependentTree>
    </View>
  );
}

/** The look of a stack inside a sheet. `onBackPress` runs in place of going back. */
export const getSheetStackOptions = (
  colors: Palette,
  onBackPress?: () => void,
): StackNavigationOptions => ({
  ...TransitionPresets.ModalSlideFromBottomIOS,
  animation: 'default',
  gestureEnabled: false,
  headerMode: 'screen',
  header: (header) => <SheetStackHeader {...header} onBackPress={onBackPress} />,
  headerStyle: { backgroundColor: colors.panel },
  headerTitleStyle: { color: colors.label },
  cardStyle: { backgroundColor: colors.panel },
  cardShadowEnabled: false,
  cardOverlayEnabled: false,
});

const styles = StyleSheet.create({ screens: { flex: 1 } });
