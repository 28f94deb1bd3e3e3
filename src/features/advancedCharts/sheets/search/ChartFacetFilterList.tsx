import { ScrollView } from 'react-native';

import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import type { AnalyticsComponentType } from '@/features/analytics/constants';
import { type AnalyticsFilterItem, findItem } from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP, SINGLE_SELECTED_FILTERS } from '@/features/charts/filterKeys';
import { CHART_FILTER } from '@/hub/names';
import { t } from '@/i18n/t';

import { ChartFacetFilterItem } from './ChartFacetFilterItem';
import type { SearchNavigation, SelectionParams } from './searchParams';
import { styles } from './styles';

type ChartFacetFilterListProps = {
  facetList: readonly AnalyticsFilterItem[];
  /** More rows are being loaded; the list cannot be touched meanwhile. */
  isLoading: boolean;
  /** Why there are no more rows. */
  error: unknown;
  onRetry: () => void;
  chartType?: AnalyticsComponentType;
  resetFilter: () => void;
  updateSelectedValuesCallback: SelectionParams['updateSelectedValues'];
  navigation: SearchNavigation;
};

export function ChartFacetFilterList({
  facetList,
  isLoading,
  error,
  onRetry,
  chartType,
  resetFilter,
  updateSelectedValuesCallback: updateSelectedValues,
  navigation,
}: ChartFacetFilterListProps) {
  const open = ({ key, displayName, values, allValues }: AnalyticsFilterItem) =>
    navigation.navigate(CHART_FILTER.FacetsSelection, {
      name: key,
      placeholder: displayName,
      values,
      listData: allValues,
      showSelection: !SINGLE_SELECTED_FILTERS.includes(key),
      updateSelectedValues,
    });

  return (
    <ScrollView pointerEvents={isLoading ? 'none' : 'auto'} style={styles.fill}>
      <ResetFilterItem onPress={resetFilter} title={t('filtersCommon.resetAll')} />
      {facetList.map((item) => (
        <ChartFacetFilterItem
          key={item.key}
          chartType={chartType}
          customDateData={findItem(facetList, CHART_FILTER_MAP.DateRange)}
          item={item}
          onItemPress={open}
          updateSelectedValues={updateSelectedValues}
        />
      ))}
      {isLoading && <Loader style={styles.padded} />}
      {Boolean(error) && <Error error={error} onRetry={onRetry} />}
    </ScrollView>
  );
}
