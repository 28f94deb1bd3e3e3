import { useMemo } from 'react';

import type { WidgetData } from '@/features/workspace/types';

import type { AnalyticsWidgetData } from './types';
import { chartDataViewShape, columnsSettingsShape, filtersShape, optionsShape } from './widgetData';

/**
 * The saved data of a tab. Each member is memoised separately, so that a change of one does not
 * affect the others.
 */
export function useSavedData(data: WidgetData): AnalyticsWidgetData {
  return {
    filters: useMemo(() => filtersShape.read(data.filters) ?? [], [data.filters]),
    options: useMemo(() => optionsShape.read(data.options) ?? [], [data.options]),
    columnsSettings: useMemo(
      () => columnsSettingsShape.read(data.columnsSettings) ?? [],
      [data.columnsSettings],
    ),
    chartDataView: useMemo(
      () => chartDataViewShape.read(data.chartDataView) ?? [],
      [data.chartDataView],
    ),
  };
}
