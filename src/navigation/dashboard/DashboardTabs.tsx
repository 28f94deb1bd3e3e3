import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useSelector } from 'react-redux';

import { LMESessionConnector } from '@/auth/components/LMESessionConnector';
import { guardScreen } from '@/components/screen/guardScreen';
import type { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { getStartTab } from '@/store/settings/selectors';
import { getLMESessionID, isLMEUser } from '@/store/user/selectors';

import { useStackScreenOptions } from '../headers/useStackScreenOptions';
import { useActiveParamsInfo } from '../hooks/useActiveParamsInfo';
import { AppTabBar } from '../tabBar/AppTabBar';
import { useDashboardRoutes } from './useDashboardRoutes';
import { useSignedInDuties, useTabLoads } from './useSignedInDuties';

const Tab = createBottomTabNavigator();

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Dashboard]: undefined;
  }
}

/** Follows the screen in front by itself: the navigator would draw all its tabs again for each. */
function Bar(props: Pick<BottomTabBarProps, 'state' | 'navigation'>) {
  const { showBottomBar } = useActiveParamsInfo();
  return <AppTabBar {...props} visible={showBottomBar} />;
}

/** What a signed-in user works in: one tab for each entry point, and the bar that leads to them. */
export function DashboardTabs({ route }: ScreenProps<typeof MAIN_ROUTES.Dashboard>) {
  const startTab = useSelector(getStartTab);
  const isSingleSession = useSelector(isLMEUser);
  const sessionId = useSelector(getLMESessionID);
  const routes = useDashboardRoutes();
  const { headerStyle, headerTitleStyle, headerTitleAlign } = useStackScreenOptions()({ route });

  const loadTab = useTabLoads();
  useSignedInDuties();

  return (
    <>
      <Tab.Navigator
        backBehavior="history"
        // A start screen that the user may not open gives way to the first tab.
        initialRouteName={routes.find(({ name }) => name === startTab)?.name}
        screenLayout={guardScreen}
        screenListeners={(tab) => ({ focus: () => loadTab(tab.route.name) })}
        screenOptions={{
          headerStyle,
          headerTitleStyle,
          headerTitleAlign,
          // Screens inside a tab can be opened by name only once the tab is there.
          lazy: false,
          sceneStyle: { backgroundColor: 'transparent' },
        }}
        tabBar={({ state, navigation }) => <Bar navigation={navigation} state={state} />}
      >
        {routes.map((tab) => (
          <Tab.Screen key={tab.name} {...tab} />
        ))}
      </Tab.Navigator>
      {isSingleSession && sessionId && <LMESessionConnector />}
    </>
  );
}
