import { createMaterialTopTabNavigator } from '@react-navigation/material-top-tabs';
import type { ReactNode } from 'react';
import { useWindowDimensions } from 'react-native';

import { guardScreen } from '@/components/screen/guardScreen';
import { TabBar } from '@/components/screen/TabBar';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';
import { useAppColors } from '@/hooks/useAppColors';
import { clippedStyle } from '@/platform/drawing/clippedStyle';

const Tab = createMaterialTopTabNavigator();

type AlertTabsProps = {
  tabs: readonly { name: string; label: string; scene: ReactNode }[];
  /** The first tab opens when this names none. */
  initialRoute?: string;
};

/** One list for each kind of alert, under a header that slides away. */
export function AlertTabs({ tabs, initialRoute }: AlertTabsProps) {
  const colors = useAppColors();
  const { width } = useWindowDimensions();
  const { resetAnimatedValues } = useHeaderAnimation();

  return (
    <Tab.Navigator
      backBehavior="none"
      initialLayout={{ width }}
      initialRouteName={tabs.find(({ name }) => name === initialRoute)?.name}
      screenLayout={guardScreen}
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
