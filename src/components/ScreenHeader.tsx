import type { ReactNode } from 'react';
import { View } from 'react-native';

import { Text } from './Text';

export type ScreenHeaderProps = {
  headerTitle?: string;
  headerLeft?: ReactNode;
  headerRight?: ReactNode;
  headerShown?: boolean;
  /** Follows the price-profile positions instead of the main ones. */
  isPriceProfile?: boolean;
};

/** The collapsing header bar that screens draw over their content. */
export function ScreenHeader({
  headerTitle,
  headerLeft,
  headerRight,
  headerShown = true,
}: ScreenHeaderProps) {
  if (!headerShown) return null;
  return (
    <View>
      {headerLeft}
      <Text>{headerTitle}</Text>
      {headerRight}
    </View>
  );
}
