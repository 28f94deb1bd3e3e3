import { mandatoryFiltersCumulativeBarChart } from '@/features/analytics/constants';
import { findItem, hasSelection } from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { CHART_FILTER_TABS } from '@/hub/names';

import type { ChartFilterOptions, ChartFilterState } from './createChartFilter';
import { isCumulative } from './visualization';

function hasRequired(
  { facetList }: ChartFilterState,
  { chartType, activeTab }: ChartFilterOptions,
) {
  if (activeTab === CHART_FILTER_TABS.Prices || !chartType || chartType === 'fcChart') {
    return facetList.some((item) => item.key !== KEYS.DataType && hasSelection(item));
  }
  const commodity =
    chartType === 'advChart'
      ? []
      : facetList.filter(({ key }) => key.toLowerCase() === 'commodity');
  return [findItem(facetList, KEYS.Sector), findItem(facetList, KEYS.DataType), ...commodity].every(
    hasSelection,
  );
}

const lacksAxis = ({ visualizationList }: ChartFilterState) =>
  isCumulative(visualizationList) &&
  visualizationList.some(
    ({ key, values }) => mandatoryFiltersCumulativeBarChart.includes(key) && values.length === 0,
  );

/** Whether enough is chosen for a search. */
export const canApply = (state: ChartFilterState, options: ChartFilterOptions) =>
  !state.isLoading && hasRequired(state, options) && !lacksAxis(state);
