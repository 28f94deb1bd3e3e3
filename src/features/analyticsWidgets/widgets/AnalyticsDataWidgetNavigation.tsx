import { createStackNavigator } from '@react-navigation/stack';
import { useRef } from 'react';

import { guardScreen } from '@/components/screen/guardScreen';
import { SheetNavigation } from '@/components/sheets/SheetNavigation';
import { useWidget } from '@/features/workspace/useWidget';
import type { WidgetProps } from '@/features/workspace/widgetProps';
import { useAppColors } from '@/hooks/useAppColors';
import { WS_NAV } from '@/hub/names';
import type { RootNavigation } from '@/hub/NavigationService';

import { useAnalyticsWidgetFilters } from '../useAnalyticsWidgetFilters';
import { useDatasetCommands } from '../useDatasetCommands';
import { useSavedData } from '../useSavedData';
import { AnalyticsDataGridWidget } from './AnalyticsDataGridWidget';
import { AnalyticsDataWidget } from './AnalyticsDataWidget';

const Stack = createStackNavigator<{
  [WS_NAV.AnalyticsDataWidgetList]: undefined;
  [WS_NAV.AnalyticsDataWidgetGrid]: { filterIndex: number };
}>();

/** The full view of the data widget: the list of its data sets, and over it the grid of one. */
export function AnalyticsDataWidgetNavigation(props: WidgetProps) {
  const colors = useAppColors();
  const container = useRef<RootNavigation | null>(null);
  const { isActive, saveData } = useWidget(props);
  const saved = useSavedData(props.widgetTabData);
  const { onFilterClick, updateCalculationFilter } = useAnalyticsWidgetFilters(
    saved,
    'analyticsData',
    saveData,
  );

  const showList = () => {
    if (container.current?.canGoBack()) container.current.goBack();
  };
  const addDataSet = () =>
    onFilterClick({ filterIndex: saved.filters.length, onSubmitCallback: showList });
  useDatasetCommands(
    {
      addDataSet,
      addCalculations(shortKeys) {
        updateCalculationFilter(shortKeys);
        showList();
      },
    },
    isActive,
  );

  return (
    <SheetNavigation
      isInFront={isActive}
      ref={(navigation) => {
        container.current = navigation;
      }}
    >
      <Stack.Navigator
        screenLayout={guardScreen}
        screenOptions={{
          headerShown: false,
          cardStyle: { flex: 1, backgroundColor: colors.background },
          cardShadowEnabled: false,
          cardOverlayEnabled: false,
        }}
      >
        <Stack.Screen name={WS_NAV.AnalyticsDataWidgetList}>
          {({ navigation }) => (
            <AnalyticsDataWidget
              {...props}
              onItemPress={({ filterIndex }) =>
                navigation.navigate(WS_NAV.AnalyticsDataWidgetGrid, { filterIndex })
              }
            />
          )}
        </Stack.Screen>
        <Stack.Screen name={WS_NAV.AnalyticsDataWidgetGrid}>
          {({ route }) => (
            <AnalyticsDataGridWidget
              {...route.params}
              onAddDataSet={addDataSet}
              onBack={showList}
              onFilterClick={onFilterClick}
              saveData={saveData}
              saved={saved}
            />
          )}
        </Stack.Screen>
      </Stack.Navigator>
    </SheetNavigation>
  );
}
