import { StyleSheet, View } from 'react-native';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { Text } from '@/components/text/Text';
import { ANALYTICS_TYPE } from '@/features/workspace/constants';
import { metrics } from '@/theme/metrics';

import { DEFAULT_DECIMALS } from '../conversions';
import { findOption, getDiplayListData, readDecimalPlaces } from '../datasets';
import type { AnalyticsWidgetData, SaveData } from '../types';
import { useAnalyticsWidget } from '../useAnalyticsWidget';
import { AnalyticsDataGrid } from './AnalyticsDataGrid';
import { DatasetFilterButton } from './DatasetFilterButton';
import { DatasetStatus } from './DatasetStatus';

type AnalyticsDataGridWidgetProps = {
  filterIndex: number;
  saved: AnalyticsWidgetData;
  saveData: SaveData;
  onFilterClick: (target: { filterIndex: number; title?: string }) => void;
  onBack: () => void;
};

/** One data set of the data widget, under its title. */
export function AnalyticsDataGridWidget({
  filterIndex,
  saved,
  saveData,
  onFilterClick,
  onBack,
}: AnalyticsDataGridWidgetProps) {
  const { filters, options, columnsSettings } = saved;
  const filter = filters.at(filterIndex);
  const title = getDiplayListData(filters)[filterIndex];
  const { data, isLoading, retry } = useAnalyticsWidget({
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
      <View style={styles.header}>
        <HeaderBackButton canGoBack onPress={onBack} />
        <Text isBold isHeaderView brandColor="link" numberOfLines={1} style={styles.title}>
          {title}
        </Text>
      </View>
      {filter && hasGrid && !isLoading ? (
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

const styles = StyleSheet.create({
  fill: { flex: 1 },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingHorizontal: metrics.gridStep,
  },
  title: { flexShrink: 1, marginLeft: metrics.gridStep, fontSize: 16, lineHeight: 22 },
});
