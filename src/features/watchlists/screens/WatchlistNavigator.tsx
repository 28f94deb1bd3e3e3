/*
 * Builds the stack of the Watchlist tab from three screens: a list, its editor and a price
 * profile. Theme and accessibility values are read once here and passed into the functions that
 * make each screen's header options. Those options then go through one helper that adds the themed
 * header style.
 */
import { createStackNavigator } from '@react-navigation/stack';

import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { headerStyleCreator } from '@/components/screen/stackHeaderStyles';
import { getPriceProfileOptions } from '@/features/prices/components/profile/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/prices/components/profile/PriceProfileNavigator';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MAIN_ROUTES, WATCHLIST_ROUTES } from '@/hub/names';
import type { RouteList } from '@/hub/routes';

import { getEditorOptions, WatchlistEditorScreen } from './editorRoute';
import { getWatchlistOptions } from './headerActions';
import { WatchList } from './WatchList';

/**
 * Created once outside the component, because a new navigator on each render would be another
 * component type and would remount its screens.
 */
const Stack = createStackNavigator<RouteList>();

/** The Watchlist tab: one list, and above it the choice of its symbols or one of its prices. */
export function WatchlistNavigator() {
  const colors = useAppColors();
  // Only a default: a screen's own options are spread after it, so a headerStyle among them wins.
  const styles = useThemeStyle(headerStyleCreator);
  const [isScreenReaderEnabled, isImportantForAccessibility] = useAccessibility();
  // Goes to the price profile's options alone, spread after the screen's props, so these values
  // win over props of the same name.
  const setting = { colors, isScreenReaderEnabled, isImportantForAccessibility, isTab: false };

  // A header that is drawn over its screen needs no room above it.
  const styled = (options: HeaderOptions) =>
    options.header ? options : { headerStyle: styles.header, ...options };

  // No initial route is named, so the stack opens on its first screen, and Watchlist has to stay
  // at the top.
  return (
    <Stack.Navigator
      layout={drawInTurn}
      screenLayout={guardScreen}
      screenOptions={{
        cardStyle: { backgroundColor: colors.background },
        headerMode: 'float',
        headerTitleAlign: 'center',
      }}
    >
      <Stack.Screen
        component={WatchList}
        name={WATCHLIST_ROUTES.Watchlist}
        options={({ route }) => styled(getWatchlistOptions(route.params, isScreenReaderEnabled))}
      />
      <Stack.Screen
        component={WatchlistEditorScreen}
        name={WATCHLIST_ROUTES.WatchlistEditor}
        options={(props) => styled(getEditorOptions(props))}
      />
      <Stack.Screen
        component={PriceProfileNavigator}
        initialParams={{ showBottomPadding: false }}
        name={MAIN_ROUTES.PriceProfile}
        options={(props) => styled(getPriceProfileOptions({ ...props, ...setting }))}
      />
    </Stack.Navigator>
  );
}
