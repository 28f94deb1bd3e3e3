import type { ReactNode } from 'react';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { tIn } from '@/i18n/t';
import type { TextGroup } from '@/i18n/textKeys';
import { metrics } from '@/theme/metrics';

import { createTopTabNavigator } from '../screen/createTopTabNavigator';
import { TabBar } from '../screen/TabBar';
import { SheetNavigation } from './SheetNavigation';

const Tab = createTopTabNavigator();

type SheetTabsProps = {
  names: readonly string[];
  /** The group of texts that has a label for each name. */
  labels: TextGroup;
  /** The first, unless given. */
  initialName?: string;
  /** The tabs take neither presses nor swipes. */
  isLocked?: boolean;
  renderTab: (name: string, index: number) => ReactNode;
  onTabChange?: (index: number) => void;
};

/** Tabs inside a sheet, apart from every other navigator. */
export function SheetTabs({
  names,
  labels,
  initialName,
  isLocked = false,
  renderTab,
  onTabChange,
}: SheetTabsProps) {
  // The strip lies over the tabs, unless a screen reader is on.
  const [isScreenReaderOn] = useAccessibility();
  const paddingTop = isScreenReaderOn ? 0 : metrics.tabBarHeight;

  return (
    <SheetNavigation>
      <Tab.Navigator
        initialRouteName={initialName}
        screenOptions={{
          lazy: true,
          swipeEnabled: !isLocked,
          sceneStyle: { backgroundColor: 'transparent', paddingTop },
        }}
        tabBar={(props) => (
          <TabBar
            {...props}
            alwaysAccessible
            clickable={!isLocked}
            isAnimated={false}
            isCenterAlign={false}
            onTabChange={onTabChange}
          />
        )}
      >
        {names.map((name, index) => (
          <Tab.Screen key={name} name={name} options={{ tabBarLabel: tIn(labels, name) }}>
            {() => renderTab(name, index)}
          </Tab.Screen>
        ))}
      </Tab.Navigator>
    </SheetNavigation>
  );
}
