import { View, type ViewProps } from 'react-native';

import { useIsNarrowTablet } from '@/hooks/context/useIsNarrowTablet';
import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useAppColors } from '@/hooks/useAppColors';
import { DASHBOARD_TABS } from '@/hub/names';
import { isIOS, platformName } from '@/platform/device/device';
import type { MenuConfigItem } from '@/store/menu/menuConfig';
import { themeStyles } from '@/theme/themeStyles';

import { AlertFeedButton } from './AlertFeedButton';
import { getBottomMenuIcon, getBottomMenuLabel } from './getBottomMenuLabel';
import { TabBarButton, type TabBarButtonProps } from './TabBarButton';
import { tabBarStyleCreator } from './tabBarStyles';

type BarRowProps = {
  items: readonly MenuConfigItem[];
  /** The state of an entry's button, and its press handler. */
  getButton: (
    name: MenuConfigItem['name'],
  ) => Pick<TabBarButtonProps, 'isActive' | 'isDisabled' | 'onPress'>;
};

/** The accessibility properties of the row of buttons. */
const rowAccessibility: ViewProps = isIOS
  ? { accessibilityRole: 'tabbar' }
  : {
      accessible: platformName === 'android',
      accessibilityRole: platformName === 'web' ? 'tablist' : 'list',
    };

/** The buttons of the bottom bar. */
export function BarRow({ items, getButton }: BarRowProps) {
  const colors = useAppColors();
  const { isPortrait } = useOrientationContext();
  const isNarrow = useIsNarrowTablet();
  const isTablet = useTabletContext().isTablet && !isNarrow;
  const styles = themeStyles(tabBarStyleCreator, colors, { isPortrait: true, isTablet });
  const isMobileLandscape = !isTablet && !isPortrait;

  return (
    <View
      {...rowAccessibility}
      style={[
        styles.tabNavigationContainer,
        items.length === 1 && styles.singleMenuItem,
        isMobileLandscape && styles.mobileLandScape,
      ]}
    >
      {items.map((item, tabIndex) => {
        const button = getButton(item.name);
        const shared = {
          ...button,
          style: styles,
          isMobileLandscape,
          tabIndex,
          isStop: button.isActive,
          buttonsCount: items.length,
        };
        return item.name === DASHBOARD_TABS.AlertFeed ? (
          <AlertFeedButton key={item.name} {...shared} />
        ) : (
          <TabBarButton
            key={item.name}
            {...shared}
            iconName={getBottomMenuIcon(item)}
            label={getBottomMenuLabel(item)}
            testId={`tab-button-${item.name}`}
          />
        );
      })}
    </View>
  );
}
