import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';

import { guardScreen } from '@/components/screen/guardScreen';
import { TabBar } from '@/components/screen/TabBar';
import { SheetNavigation } from '@/components/sheets/SheetNavigation';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { tIn } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

const Tab = createMaterialTopTabNavigator();

type SheetTabsProps = {
  names: readonly string[];
  renderTab: (name: string, index: number) => ReactNode;
  onTabChange?: (index: number) => void;
};

/** Tabs of the search sheet, apart from every other navigator. */
export function SheetTabs({ names, renderTab, onTabChange }: SheetTabsProps) {
  const { width } = useWindowDimensions();
  // The strip lies over the tabs, unless a screen reader is on.
  const [isScreenReaderOn] = useAccessibility();
  const paddingTop = isScreenReaderOn ? 0 : metrics.tabBarHeight;

  return (
    <SheetNavigation>
      <Tab.Navigator
        backBehavior="none"
        initialLayout={{ width }}
        screenLayout={guardScreen}
        screenOptions={{ lazy: true, sceneStyle: { backgroundColor: 'transparent', paddingTop } }}
        tabBar={(props) => (
          <TabBar
            {...props}
            alwaysAccessible
            isAnimated={false}
            isCenterAlign={false}
            onTabChange={onTabChange}
          />
        )}
      >
        {names.map((name, index) => (
          <Tab.Screen
            key={name}
            name={name}
            options={{ tabBarLabel: tIn('chartFilterTabs.tabLabels', name) }}
          >
            {() => renderTab(name, index)}
          </Tab.Screen>
        ))}
      </Tab.Navigator>
    </SheetNavigation>
  );
}
