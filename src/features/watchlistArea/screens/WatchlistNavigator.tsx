import { createStackNavigator } from '@react-navigation/stack';

import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import { useInnerStack } from '@/components/screen/useInnerStack';
import { getPriceProfileOptions } from '@/features/priceProfiles/components/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/priceProfiles/components/PriceProfileNavigator';
import { getProfileId } from '@/features/priceProfiles/components/profileParams';
import { MAIN_ROUTES, WATCHLIST_ROUTES } from '@/hub/names';
import type { RouteList } from '@/hub/routes';

import { getEditorOptions, WatchlistEditorScreen } from './editorRoute';
import { getWatchlistOptions } from './headerActions';
import { WatchList } from './WatchList';

const Stack = createStackNavigator<RouteList>();

/** The Watchlist tab: one list, and above it the choice of its symbols or one of its prices. */
export function WatchlistNavigator() {
  const { setting, screenOptions, withHeaderStyle } = useInnerStack();

  return (
    <Stack.Navigator layout={drawInTurn} screenLayout={guardScreen} screenOptions={screenOptions}>
      <Stack.Screen
        component={WatchList}
        name={WATCHLIST_ROUTES.Watchlist}
        options={({ route }) =>
          withHeaderStyle(getWatchlistOptions(route.params, setting.isScreenReaderEnabled))
        }
      />
      <Stack.Screen
        component={WatchlistEditorScreen}
        name={WATCHLIST_ROUTES.WatchlistEditor}
        options={(props) => withHeaderStyle(getEditorOptions(props))}
      />
      <Stack.Screen
        component={PriceProfileNavigator}
        getId={getProfileId}
        name={MAIN_ROUTES.PriceProfile}
        options={(props) => getPriceProfileOptions({ ...props, ...setting })}
      />
    </Stack.Navigator>
  );
}
