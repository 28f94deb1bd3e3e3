import type { StackNavigationOptions } from '@react-navigation/stack';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';

import type { HeaderOptions } from './headerTypes';
import { headerStyleCreator, landscapeRight } from './stackHeaderStyles';
import { useHeaderSetting } from './useHeaderSetting';

/** The look of a stack that stands inside a tab or a page, and what its headers are made from. */
export function useInnerStack() {
  const setting = { ...useHeaderSetting(), isTab: false };
  const styles = useThemeStyle(headerStyleCreator);
  const { isLandScape } = useOrientationContext();

  const screenOptions: StackNavigationOptions = {
    cardStyle: { backgroundColor: setting.colors.background },
    headerMode: 'float',
    headerRightContainerStyle: isLandScape && landscapeRight,
    headerTitleAlign: 'center',
    headerTitleStyle: styles.headerTitle,
  };

  // A header that is drawn over its screen needs no room above it.
  const withHeaderStyle = (options: HeaderOptions): HeaderOptions =>
    options.header ? options : { headerStyle: styles.header, ...options };

  return { setting, screenOptions, withHeaderStyle };
}
