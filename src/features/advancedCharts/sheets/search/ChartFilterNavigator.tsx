import { createStackNavigator } from '@react-navigation/stack';

import { guardScreen } from '@/components/screen/guardScreen';
import { getSheetStackOptions, SheetNavigation } from '@/components/sheets/SheetNavigation';
import {
  CalculationFilterSelection,
  type ChoiceRequest,
} from '@/features/calculations/components/CalculationFilterSelection';
import { searchFilterType } from '@/features/charts/calculationKinds';
import { useAppColors } from '@/hooks/useAppColors';
import { CHART_FILTER } from '@/hub/names';
import { t, tName } from '@/i18n/t';

import { ChartFacetFilter } from './ChartFacetFilter';
import { ChartFacetFilterSelection } from './ChartFacetFilterSelection';
import { ChartFilterSymbol } from './ChartFilterSymbol';
import type { SearchInputs, SearchNavigation, SearchRoutes } from './searchParams';

const Stack = createStackNavigator<SearchRoutes>();

const openChoice = (navigation: SearchNavigation, { onPick, ...choice }: ChoiceRequest) =>
  navigation.navigate(CHART_FILTER.FacetsSelection, {
    ...choice,
    showSelection: false,
    updateSelectedValues: ([value = '']) => onPick(value),
  });

/** Leads from the filters to the matching series, and on to a calculation with them. */
export function ChartFilterNavigator(inputs: SearchInputs) {
  const colors = useAppColors();
  const { title = '', setTitle, initRouteName = CHART_FILTER.Facets } = inputs;

  const updateTitle = (name: string) =>
    setTitle(
      name === searchFilterType.calculations
        ? t('contextMenuOptions.advancedChart.calculations')
        : title,
    );

  return (
    <SheetNavigation>
      <Stack.Navigator
        initialRouteName={initRouteName}
        screenLayout={guardScreen}
        screenOptions={getSheetStackOptions(colors)}
      >
        <Stack.Screen name={CHART_FILTER.Facets} options={{ headerShown: false }}>
          {({ navigation }) => <ChartFacetFilter {...inputs} navigation={navigation} />}
        </Stack.Screen>
        <Stack.Screen
          name={CHART_FILTER.FacetsSelection}
          options={({ route: { params } }) => ({ title: tName(params.placeholder ?? params.name) })}
        >
          {({ navigation, route }) => (
            <ChartFacetFilterSelection {...route.params} navigation={navigation} />
          )}
        </Stack.Screen>
        <Stack.Screen name={CHART_FILTER.ChartFilterSymbol}>
          {({ navigation, route }) => (
            <ChartFilterSymbol {...inputs} {...route.params} navigation={navigation} />
          )}
        </Stack.Screen>
        <Stack.Screen
          listeners={{ beforeRemove: () => setTitle(title) }}
          name={CHART_FILTER.CalculationOnChart}
        >
          {({ navigation, route }) => (
            <CalculationFilterSelection
              {...inputs}
              {...route.params}
              openChoice={(request) => openChoice(navigation, request)}
              updateTitleCallback={updateTitle}
            />
          )}
        </Stack.Screen>
      </Stack.Navigator>
    </SheetNavigation>
  );
}
