import { StyleSheet, View } from 'react-native';

import { ANALYTICS_TYPE } from '@/features/workspace/constants';

import { DEFAULT_DECIMALS } from '../conversions';
import { findOption, getDiplayListData, readDecimalPlaces } from '../datasets';
import type { AnalyticsWidgetData, SaveData } from '../types';
import { useAnalyticsWidget } from '../useAnalyticsWidget';
import { AnalyticsDataGrid } from './AnalyticsDataGrid';
import { AnalyticsDataWidgetEmpty } from './AnalyticsDataWidgetEmpty';
import { AnalyticsWidgetBackButton } from './AnalyticsWidgetBackButton';
import { DatasetFilterButton } from './DatasetFilterButton';
import { DatasetStatus } from './DatasetStatus';

type AnalyticsDataGridWidgetProps = {
  filterIndex: number;
  saved: AnalyticsWidgetData;
  saveData: SaveData;
  onFilterClick: (target: { filterIndex: number; title?: string }) => void;
  onAddDataSet: () => void;
  onBack: () => void;
};

/** One data set of the data widget, under its title. */
export function AnalyticsDataGridWidget({
  filterIndex,
  saved,
  saveData,
  onFilterClick,
  onAddDataSet,
  onBack,
}: AnalyticsDataGridWidgetProps) {
  const { filters, options, columnsSettings } = saved;
  const filter = filters.at(filterIndex);
  const title = getDiplayListData(filters)[filterIndex];
  const { data, isLoading, isDeleted, retry } = useAnalyticsWidget({
    chartType: 'analyticsData',
    filterList: filter ? [filter] : [],
    options,
  });
  const [result] = data;
  const decimals =
    readDecimalPlaces(filter && findOption(options, filter)?.decimalPlaces) ?? DEFAULT_DECIMALS;
  const hasGrid =
    result && result.type !== 'error' && result.type !== ANALYTICS_TYPE.cumulativeChart;

  return (
    <View style={styles.fill}>
      <AnalyticsWidgetBackButton onPress={onBack} title={title} />
      {isDeleted ? (
        <AnalyticsDataWidgetEmpty isDeleted onAddDataSetClick={onAddDataSet} />
      ) : filter && hasGrid && !isLoading ? (
        <AnalyticsDataGrid
          key={decimals}
          columnsSettings={columnsSettings}
          decimals={decimals}
          filterItem={filter}
          result={result}
          saveData={saveData}
        />
      ) : (
        <DatasetStatus
          error={result?.type === 'error' ? result : undefined}
          isLoading={isLoading}
          onRetry={retry}
          testId="fundamental-data-grid-empty"
        />
      )}
      {filter && (
        <DatasetFilterButton
          filter={filter}
          onPress={() => onFilterClick({ filterIndex, title })}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
