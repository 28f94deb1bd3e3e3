import type { ReactNode } from 'react';

import { resetHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { clippedStyle } from '@/platform/drawing/clippedStyle';

import { createTopTabNavigator } from './createTopTabNavigator';
import { TabBar } from './TabBar';
import type { TabBarProps } from './tabBarTypes';

const { Navigator, Screen } = createTopTabNavigator();

export const TopTab = Screen;

type TopTabsProps = {
  initialRouteName?: string;
  /** False while a tab needs the whole screen. */
  hasTabBar?: boolean;
  tabBarProps?: Pick<TabBarProps, 'isAnimated' | 'onTabChange'>;
  /** False where a tab needs the sideways drags for itself. */
  swipeEnabled?: boolean;
  /** `TopTab`s. Each is built when it is first shown. */
  children: ReactNode;
};

/** Tabs below the collapsing header. The back button leaves them all at once. */
export function TopTabs({
  initialRouteName,
  hasTabBar = true,
  tabBarProps,
  swipeEnabled,
  children,
}: TopTabsProps) {
  const colors = useAppColors();

  return (
    <Navigator
      initialRouteName={initialRouteName}
      screenListeners={{ state: () => resetHeaderAnimation() }}
      screenOptions={{ lazy: true, swipeEnabled, sceneStyle: { backgroundColor: 'transparent' } }}
      style={[clippedStyle, { backgroundColor: colors.background }]}
      tabBar={(props) => hasTabBar && <TabBar {...props} {...tabBarProps} />}
    >
      {children}
    </Navigator>
  );
}
