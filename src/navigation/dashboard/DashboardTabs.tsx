import { createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { getFocusedRouteNameFromRoute } from '@react-navigation/native';
import { useSelector } from 'react-redux';

import { DASHBOARD_TABS, TOPIC_PAGE_TABS } from '@/hub/names';
import { getDeepRouteName } from '@/hub/routeState';
import { getStartTab } from '@/store/settings/selectors';
import { getLMESessionID, isLMEUser } from '@/store/user/selectors';

import { useStackScreenOptions } from '../headers/useStackScreenOptions';
import { useActiveParamsInfo } from '../hooks/useActiveParamsInfo';
import { navigationParts } from '../registry';
import type { ScreenProps } from '../screenProps';
import { AppTabBar } from '../tabBar/AppTabBar';
import { useDashboardRoutes } from './useDashboardRoutes';
import { useSignedInDuties } from './useSignedInDuties';

const Tab = createBottomTabNavigator();

/** What a signed-in user works in: one tab for each entry point, and the bar that leads to them. */
export function DashboardTabs({ route }: ScreenProps) {
  const startTab = useSelector(getStartTab);
  const isSingleSession = useSelector(isLMEUser);
  const sessionId = useSelector(getLMESessionID);
  const { showBottomBar } = useActiveParamsInfo();
  const routes = useDashboardRoutes();
  const { headerStyle, headerTitleStyle, headerTitleAlign } = useStackScreenOptions()({ route });

  const focusedTab = getFocusedRouteNameFromRoute(route);
  useSignedInDuties(focusedTab);

  const isMenuChart =
    focusedTab === DASHBOARD_TABS.Menu && getDeepRouteName(route) === TOPIC_PAGE_TABS.Chart;

  return (
    <>
      <Tab.Navigator
        backBehavior="history"
        // A start screen that the user may not open gives way to the first tab.
        initialRouteName={routes.find(({ name }) => name === startTab)?.name}
        screenOptions={{
          headerStyle,
          headerTitleStyle,
          headerTitleAlign,
          // Screens inside a tab can be opened by name only once the tab is there.
          lazy: false,
          sceneStyle: { backgroundColor: 'transparent' },
        }}
        tabBar={({ state, navigation }) => (
          <AppTabBar
            navigation={navigation}
            state={state}
            visible={showBottomBar && !isMenuChart}
          />
        )}
      >
        {routes.map((tab) => (
          <Tab.Screen key={tab.name} {...tab} />
        ))}
      </Tab.Navigator>
      {isSingleSession && sessionId && <navigationParts.LMESessionConnector />}
    </>
  );
}
