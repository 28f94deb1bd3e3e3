import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ReactNode } from 'react';

import type { RouteName, ScreenProps } from '@/hub/routes';
import type { Palette } from '@/theme/colors';

/** The values from which the header of a route is made. */
export type HeaderInput<Name extends RouteName> = ScreenProps<Name> & {
  isScreenReaderEnabled: boolean;
  /** False while a modal layer hides the screens below it from the screen reader. */
  isImportantForAccessibility: boolean;
  /** The screen is a tab of the dashboard, and so has no back button. */
  isTab: boolean;
  colors: Palette;
};

/** Options that stacks and tabs have in common. */
export type HeaderOptions = Pick<
  StackNavigationOptions,
  | 'title'
  | 'headerShown'
  | 'headerTitle'
  | 'headerTitleAlign'
  | 'headerTitleContainerStyle'
  | 'headerTitleStyle'
  | 'headerBackButtonDisplayMode'
  | 'headerStyle'
  | 'headerLeft'
  | 'headerRight'
  | 'headerTransparent'
> & { header?: () => ReactNode };
