import { View, type ViewProps } from 'react-native';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { DASHBOARD_TABS } from '@/hub/names';
import { isIOS, platformName } from '@/platform/device/device';
import type { MenuConfigItem } from '@/store/menu/menuConfig';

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
  const styles = useThemeStyle(tabBarStyleCreator);
  const { isTablet } = useTabletContext();
  const { isPortrait } = useOrientationContext();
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
        const shared = {
          ...getButton(item.name),
          style: styles,
          isMobileLandscape,
          tabIndex,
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
