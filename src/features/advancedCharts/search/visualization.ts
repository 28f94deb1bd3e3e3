import { visualizationType } from '@/features/analytics/constants';
import { findExactRule } from '@/features/analytics/dataSetRules';
import {
  type AnalyticsFilterItem,
  type FormattedFacetData,
  findItem,
  getFilterValues,
} from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { capitalizeEachWord } from '@/utils/texts';

type Items = readonly AnalyticsFilterItem[];

const { cumulative, ...usualTypes } = visualizationType;

const getRule = (facets: Items) =>
  findExactRule(
    findItem(facets, KEYS.Sector)?.values[0] ?? '',
    findItem(facets, KEYS.DataType)?.values[0] ?? '',
  );

export const createChartTypeItem = (chosen: string = usualTypes.line): AnalyticsFilterItem => ({
  key: KEYS.ChartType,
  displayName: 'Chart Type',
  values: [chosen],
  allValues: Object.values(usualTypes),
  isVisible: true,
});

export const isCumulative = (list: Items) =>
  findItem(list, KEYS.ChartType)?.values[0] === cumulative;

/** The chart types that a newly loaded data set allows. */
export function offerChartTypes(list: Items, facets: Items): Items {
  const item = createChartTypeItem(findItem(list, KEYS.ChartType)?.values[0]);
  if (getRule(facets)?.cumulativeBarChartEnabled)
    return [{ ...item, allValues: Object.values(visualizationType) }];
  return [isCumulative(list) ? createChartTypeItem() : item];
}

/** Adds the axes of a cumulative bar chart. They offer the values that the facets leave. */
export function withCumulativeFilters(
  list: Items,
  facets: Items,
  filter: FormattedFacetData | undefined,
): Items {
  const rule = getRule(facets);
  if (!isCumulative(list) || !rule?.cumulativeBarChartEnabled) return list;

  const added = (rule.cumulativeChartFilters ?? []).map(
    ({ Name, label, value, facetFilterName }) => {
      const facet = findItem(
        facets,
        facetFilterName || capitalizeEachWord(rule.defaultLookUp ?? ''),
      );
      const ofFacet = facet?.values.length ? facet.values : (facet?.allValues ?? []);
      const allValues =
        !facetFilterName && value.length > 0 ? value.map((one) => one.value) : ofFacet;
      const known = findItem(list, Name);
      if (!known)
        return {
          key: Name,
          displayName: label,
          values: getFilterValues(Name, filter, 'value'),
          allValues,
          isVisible: true,
        };
      return {
        ...known,
        allValues,
        values: allValues.includes(known.values[0] ?? '') ? known.values : [],
      };
    },
  );
  return [...list.slice(0, 1), ...added];
}
