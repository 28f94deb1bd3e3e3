import { type BottomTabBarProps, createBottomTabNavigator } from '@react-navigation/bottom-tabs';
import { useSelector } from 'react-redux';

import { LMESessionConnector } from '@/auth/components/LMESessionConnector';
import { DrawnTabsContext } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import { DASHBOARD_TABS, type MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { getStartTab } from '@/store/settings/selectors';
import { getLMESessionID, isLMEUser, isLoggedIn } from '@/store/user/selectors';

import { useStackScreenOptions } from '../headers/useStackScreenOptions';
import { useActiveParamsInfo } from '../hooks/useActiveParamsInfo';
import { AppTabBar } from '../tabBar/AppTabBar';
import { useFirstCards } from './firstCards';
import { useDashboardRoutes } from './useDashboardRoutes';
import { useDrawnTabs } from './useDrawnTabs';
import { useSignedInDuties, useTabLoads } from './useSignedInDuties';

const Tab = createBottomTabNavigator();

/** Each holds a navigator, whose screens can be opened by name only once it is there. */
const standingTabs: readonly string[] = Object.values(DASHBOARD_TABS);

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
export function BottomTabBar({ route }: ScreenProps<typeof MAIN_ROUTES.Dashboard>) {
  const startTab = useSelector(getStartTab);
  const isSingleSession = useSelector(isLMEUser);
  const sessionId = useSelector(getLMESessionID);
  const routes = useDashboardRoutes();
  const { headerStyle, headerTitleStyle, headerTitleAlign } = useStackScreenOptions()({ route });
  const isFree = useFirstCards();
  // After a sign-out the dashboard stands for a moment longer, but whatever a tab loads would fail.
  const isSignedIn = useSelector(isLoggedIn);
  const drawnTabs = useDrawnTabs(isFree && isSignedIn);

  const loadTab = useTabLoads();
  useSignedInDuties(isFree);

  return (
    <DrawnTabsContext value={drawnTabs}>
      <Tab.Navigator
        backBehavior="history"
        // A start screen that the user may not open gives way to the first tab.
        initialRouteName={routes.find(({ name }) => name === startTab)?.name}
        screenLayout={guardScreen}
        screenListeners={(tab) => ({ focus: () => loadTab(tab.route.name) })}
        screenOptions={(tab) => ({
          headerStyle,
          headerTitleStyle,
          headerTitleAlign,
          lazy: ![...standingTabs, ...drawnTabs].includes(tab.route.name),
          sceneStyle,
        })}
        tabBar={({ state, navigation }) => <Bar navigation={navigation} state={state} />}
      >
        {routes.map((tab) => (
          <Tab.Screen key={tab.name} {...tab} />
        ))}
      </Tab.Navigator>
      {isSingleSession && sessionId && <LMESessionConnector />}
    </DrawnTabsContext>
  );
}

/** One object, by which the navigator knows that nothing has changed. */
const sceneStyle = { backgroundColor: 'transparent' };
