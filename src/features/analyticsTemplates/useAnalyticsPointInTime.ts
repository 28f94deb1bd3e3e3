import { useSelector } from 'react-redux';

import { getFilterValue } from '@/features/analytics/rules/facets';
import { isPriceForecast, isSeries } from '@/features/analytics/rules/series';
import { getId } from '@/features/analytics/slice';
import { ANALYTICS_DATA_TYPES, FILTER_NAMES } from '@/features/analytics/templateConstants';
import type { Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';

import { useSearchRows } from './useTemplateRows';

const { PRODUCTION_COSTS, PRODUCTION_OWNERSHIP, Doe } = ANALYTICS_DATA_TYPES;

/** The publication and the year of a template's values; empty if there are none. */
export function useAnalyticsPointInTime(template: Template) {
  const { dataType } = template;
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const newest = useSelector(selector.pointInTime);
  const values = useSelector(selector.defaultFilters);
  const facets = useSelector(selector.filterData) ?? [];
  const series = useSelector(selector.apiData)?.results.at(0);
  const row = useSearchRows(template).find(isSeries);

  const getPointInTime = () => {
    if (isPriceForecast(dataType)) return newest;
    if (dataType === Doe) return series?.data.at(0)?.date;
    if (dataType === PRODUCTION_COSTS) return '';
    return values?.PointInTime?.[0] || getFilterValue(facets, FILTER_NAMES.PointInTime)[0];
  };
  const getReferenceYear = () => {
    if (dataType === PRODUCTION_COSTS) return values?.ReferenceYear;
    return dataType === PRODUCTION_OWNERSHIP ? row?.metadata.vintage : '';
  };

  return { pointInTime: getPointInTime() ?? '', referenceYear: getReferenceYear() ?? '' };
}
