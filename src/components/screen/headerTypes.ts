import type { StackNavigationOptions } from '@react-navigation/stack';
import type { ReactNode } from 'react';

import type { RouteName, ScreenProps } from '@/hub/routes';
import type { Palette } from '@/theme/colors';

/** What the header of a route is made from. */
export type HeaderInput<Name extends RouteName> = ScreenProps<Name> & {
  isScreenReaderEnabled: boolean;
  /** False while a modal layer hides the screens below it from the screen reader. */
  isImportantForAccessibility: boolean;
  /** A tab of the dashboard has nothing to go back to. */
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
  | 'headerTitleStyle'
  | 'headerStyle'
  | 'headerLeft'
  | 'headerRight'
  | 'headerTransparent'
> & { header?: () => ReactNode };
