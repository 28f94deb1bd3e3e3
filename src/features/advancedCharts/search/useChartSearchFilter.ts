import { useEffect, useState, useSyncExternalStore } from 'react';
import { useSelector } from 'react-redux';

import { getUserFlags } from '@/store/user/selectors';

import { type ChartFilterOptions, createChartFilter } from './createChartFilter';

/**
 * The filters of a chart search, for as long as their screen is there. Tab 1 is the visualization.
 */
export function useChartSearchFilter({
  tabIndex = 0,
  ...options
}: ChartFilterOptions & { tabIndex?: number }) {
  const { hasAccess } = useSelector(getUserFlags);
  const [filter] = useState(() => createChartFilter(options, hasAccess));
  const state = useSyncExternalStore(filter.subscribe, filter.getState);

  useEffect(() => {
    void filter.start();
    return filter.stop;
  }, [filter]);

  return {
    ...state,
    retry: filter.retry,
    updateFacetList: filter.updateFacetList,
    resetFilter: () => filter.resetFilter(tabIndex === 1),
    getFormatFacetData: filter.getFormatFacetData,
  };
}
