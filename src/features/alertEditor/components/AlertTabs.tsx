import type { ReactNode } from 'react';

import { createTopTabNavigator } from '@/components/screen/createTopTabNavigator';
import { TabBar } from '@/components/screen/TabBar';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { clippedStyle } from '@/platform/drawing/clippedStyle';

const Tab = createTopTabNavigator();

type AlertTabsProps = {
  tabs: readonly { name: string; label: string; scene: ReactNode }[];
  /** The first tab opens when this names none. */
  initialRoute?: string;
};

/** One list for each kind of alert, under a header that slides away. */
export function AlertTabs({ tabs, initialRoute }: AlertTabsProps) {
  const colors = useAppColors();
  const { resetAnimatedValues } = useHeaderAnimation();

  return (
    <Tab.Navigator
      initialRouteName={tabs.find(({ name }) => name === initialRoute)?.name}
      screenListeners={{ state: resetAnimatedValues }}
      screenOptions={{ lazy: true, sceneStyle: { backgroundColor: 'transparent' } }}
      style={[clippedStyle, { backgroundColor: colors.background }]}
      tabBar={(props) => <TabBar {...props} />}
    >
      {tabs.map(({ name, label, scene }) => (
        <Tab.Screen key={name} name={name} options={{ tabBarLabel: label }}>
          {() => scene}
        </Tab.Screen>
      ))}
    </Tab.Navigator>
  );
}
