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
import { RefusedLists } from './RefusedLists';
import { useDashboardRoutes } from './useDashboardRoutes';
import { useDrawnTabs } from './useDrawnTabs';
import { useSignedInDuties, useTabLoads } from './useSignedInDuties';

const Tab = createBottomTabNavigator();

/**
 * These tabs contain navigators, whose screens can only be opened by name once they are mounted.
 */
const standingTabs: readonly string[] = Object.values(DASHBOARD_TABS);

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Dashboard]: undefined;
  }
}

/**
 * Subscribes to the current screen itself, because the navigator would otherwise redraw all its
 * tabs for each change.
 */
function Bar(props: Pick<BottomTabBarProps, 'state' | 'navigation'>) {
  const { showBottomBar } = useActiveParamsInfo();
  return <AppTabBar {...props} visible={showBottomBar} />;
}

/**
 * The main screen of a signed-in user: one tab for each entry point, and the bar that leads to
 * them.
 */
export function BottomTabBar({ route }: ScreenProps<typeof MAIN_ROUTES.Dashboard>) {
  const startTab = useSelector(getStartTab);
  const isSingleSession = useSelector(isLMEUser);
  const sessionId = useSelector(getLMESessionID);
  const routes = useDashboardRoutes();
  const { headerStyle, headerTitleStyle, headerTitleAlign } = useStackScreenOptions()({ route });
  const isFree = useFirstCards();
  // After a sign-out the dashboard stays for a moment, but its tabs could no longer load anything.
  const isSignedIn = useSelector(isLoggedIn);
  const drawnTabs = useDrawnTabs(isFree && isSignedIn);

  const loadTab = useTabLoads();
  useSignedInDuties(isFree);

  return (
    <DrawnTabsContext value={drawnTabs}>
      <Tab.Navigator
        backBehavior="history"
        // If the user may not open the start screen, the first tab is used.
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
      <RefusedLists isFree={isFree} />
    </DrawnTabsContext>
  );
}

/** Always the same object, so that the navigator sees that nothing has changed. */
const sceneStyle = { backgroundColor: 'transparent' };
