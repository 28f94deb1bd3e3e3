import { createStackNavigator } from '@react-navigation/stack';
import { useSelector } from 'react-redux';

import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import type { HeaderOptions } from '@/components/screen/headerTypes';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { useInnerStack } from '@/components/screen/useInnerStack';
import { getNewCalculationOptions } from '@/features/calculations/components/getNewCalculationOptions';
import { getPriceProfileOptions } from '@/features/priceProfiles/components/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/priceProfiles/components/PriceProfileNavigator';
import type { PriceProfileParams } from '@/features/priceProfiles/components/profileParams';
import { getSearchHeader } from '@/features/search/selectors';
import { type DASHBOARD_TABS, type MAIN_ROUTES, SEARCH_ROUTES, type SearchTab } from '@/hub/names';
import type { RouteList } from '@/hub/routes';
import { t } from '@/i18n/t';

import { SearchNewCalculation } from './SearchNewCalculation';
import { SearchRightAction } from './SearchRightAction';
import { SearchTabNavigator } from './SearchTabNavigator';

declare module '@/hub/routes' {
  interface RouteParams extends Record<SearchTab, undefined> {
    [DASHBOARD_TABS.Search]:
      | InnerScreen<typeof SEARCH_ROUTES.Search | typeof SEARCH_ROUTES.SearchPriceProfile>
      | undefined;
    [SEARCH_ROUTES.Search]: InnerScreen<SearchTab> | undefined;
    [SEARCH_ROUTES.SearchPriceProfile]: PriceProfileParams;
  }
}

const Stack = createStackNavigator<RouteList>();

/** The same screen with the same params, under a name by which it opens inside this stack. */
const profileRoute = SEARCH_ROUTES.SearchPriceProfile as typeof MAIN_ROUTES.PriceProfile;

/**
 * The Search tab of the dashboard: the search, and the screens for the prices that it has found.
 */
export function SearchStackNavigator() {
  const { setting, screenOptions, withHeaderStyle } = useInnerStack();
  const hasHeader = useSelector(getSearchHeader);
  const title = t('search.title');

  const getSearchOptions = (): HeaderOptions => {
    if (!hasHeader) return { header: () => null };
    return setting.isScreenReaderEnabled
      ? {
          headerTitle: () => <CustomHeaderTitle title={title} />,
          headerRight: () => <SearchRightAction />,
        }
      : { header: () => <ScreenHeader headerRight={<SearchRightAction />} headerTitle={title} /> };
  };

  return (
    <Stack.Navigator layout={drawInTurn} screenLayout={guardScreen} screenOptions={screenOptions}>
      <Stack.Screen
        component={SearchTabNavigator}
        name={SEARCH_ROUTES.Search}
        options={() => withHeaderStyle(getSearchOptions())}
      />
      <Stack.Screen
        component={PriceProfileNavigator}
        name={profileRoute}
        options={(screen) => getPriceProfileOptions({ ...screen, ...setting })}
      />
      <Stack.Screen
        component={SearchNewCalculation}
        name={SEARCH_ROUTES.SearchNewCalculation}
        options={({ route }) => getNewCalculationOptions({ route, ...setting })}
      />
    </Stack.Navigator>
  );
}
