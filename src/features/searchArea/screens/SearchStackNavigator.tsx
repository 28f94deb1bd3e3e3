import { createStackNavigator, type StackNavigationOptions } from '@react-navigation/stack';
import { useSelector } from 'react-redux';

import { CustomHeaderTitle } from '@/components/screen/CustomHeaderTitle';
import { drawInTurn } from '@/components/screen/drawInTurn';
import { guardScreen } from '@/components/screen/guardScreen';
import { ScreenHeader } from '@/components/screen/ScreenHeader';
import { headerStyleCreator } from '@/components/screen/stackHeaderStyles';
import { getNewCalculationOptions } from '@/features/calculations/components/getNewCalculationOptions';
import { getPriceProfileOptions } from '@/features/prices/components/profile/getPriceProfileOptions';
import { PriceProfileNavigator } from '@/features/prices/components/profile/PriceProfileNavigator';
import type { PriceProfileParams } from '@/features/prices/components/profile/profileParams';
import type { SearchTab } from '@/features/search/keyTypes';
import { getSearchHeader } from '@/features/search/selectors';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useAppColors } from '@/hooks/useAppColors';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { type DASHBOARD_TABS, type MAIN_ROUTES, SEARCH_ROUTES } from '@/hub/names';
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

/** The Search tab of the dashboard: the search, and what is done with the prices that it has found. */
export function SearchStackNavigator() {
  const colors = useAppColors();
  const styles = useThemeStyle(headerStyleCreator);
  const [isScreenReaderEnabled, isImportantForAccessibility] = useAccessibility();
  const setting = { isScreenReaderEnabled, isImportantForAccessibility, isTab: false, colors };
  const hasHeader = useSelector(getSearchHeader);
  const title = t('search.title');

  const getSearchOptions = (): StackNavigationOptions => {
    if (!hasHeader) return { header: () => null };
    return isScreenReaderEnabled
      ? {
          headerTitle: () => <CustomHeaderTitle title={title} />,
          headerStyle: styles.header,
          headerRight: () => <SearchRightAction />,
        }
      : { header: () => <ScreenHeader headerRight={<SearchRightAction />} headerTitle={title} /> };
  };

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
        component={SearchTabNavigator}
        name={SEARCH_ROUTES.Search}
        options={getSearchOptions}
      />
      <Stack.Screen
        component={PriceProfileNavigator}
        initialParams={{ showBottomPadding: true }}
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
