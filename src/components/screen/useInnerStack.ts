import type { StackNavigationOptions } from '@react-navigation/stack';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';

import type { HeaderOptions } from './headerTypes';
import { getRoomOfOwnHeader, headerStyleCreator, landscapeRight } from './stackHeaderStyles';
import { useHeaderSetting } from './useHeaderSetting';

/** The style of a stack inside a tab or a page, and the values for its headers. */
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

  const room = getRoomOfOwnHeader(setting.isScreenReaderEnabled);
  const withHeaderStyle = (options: HeaderOptions): HeaderOptions => ({
    headerStyle: options.header ? room : styles.header,
    ...options,
  });

  return { setting, screenOptions, withHeaderStyle };
}
