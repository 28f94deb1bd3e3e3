import {
  DefaultTheme,
  NavigationContainer,
  NavigationIndependentTree,
} from '@react-navigation/native';
import { type StackNavigationOptions, TransitionPresets } from '@react-navigation/stack';
import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';

import { OuterFocusContext, useFocusAround } from '@/hooks/context/outerFocus';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeName } from '@/hooks/useThemeName';
import type { RootNavigation } from '@/hub/NavigationService';
import type { Palette } from '@/theme/colors';

import { SheetStackHeader } from './SheetStackHeader';

type SheetNavigationProps = Pick<
  ComponentProps<typeof NavigationContainer>,
  'children' | 'onReady' | 'onStateChange'
> & {
  ref?: (container: RootNavigation | null) => void;
};

/** Holds a navigator inside a sheet, apart from the app's own. */
export function SheetNavigation(props: SheetNavigationProps) {
  const colors = useAppColors();
  const isFocused = useFocusAround();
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
          <NavigationContainer {...props} documentTitle={{ enabled: false }} theme={theme} />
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
