import type { NavigationState, PartialState } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';

import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import type { DASHBOARD_TABS } from '@/hub/names';

import { useStackScreenOptions } from '../headers/useStackScreenOptions';
import { useMenuRoutes } from './useMenuRoutes';

const Stack = createStackNavigator();

declare module '@/hub/routes' {
  interface RouteParams {
    /** The screens to open in the menu, the last on top. */
    [DASHBOARD_TABS.Menu]: { state: PartialState<NavigationState> } | undefined;
  }
}

/** The Menu tab: the main menu, and whatever is opened from it, above the bottom bar. */
export function MenuStackNavigator() {
  const screenOptions = useStackScreenOptions();
  const routes = useMenuRoutes();

  return (
    <Stack.Navigator layout={drawInTurn} screenLayout={guardScreen} screenOptions={screenOptions}>
      {routes.map((route) => (
        <Stack.Screen key={route.name} {...route} />
      ))}
    </Stack.Navigator>
  );
}
