import {
  type AnalyticsComponentType,
  analyticsIgnoreColumns,
} from '@/features/analytics/constants';
import { AGGREGATION } from '@/features/analytics/dataSetRules';
import {
  type AnalyticsFilterItem,
  sanitizePriceFacetList,
  getSearchFacetList,
} from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { type ChosenFacet, chartingApi } from '@/features/charts/service';
import { CHART_FILTER_TABS } from '@/hub/names';
import { searchApi } from '@/records/search/service';
import type { FacetField, SeriesRow } from '@/records/series/types';

export type SeriesSearch = {
  facetList: readonly AnalyticsFilterItem[];
  customColsFacetFields: readonly FacetField[];
  chartType?: AnalyticsComponentType;
  activeTab?: string;
};

const PRICE_MEMBERS =
  'Assessment_Frequency,AssessmentDate,Currency,UOM,Price,Commodity,PublishedDate,DeltaPrice';

const quote = (text: string) => JSON.stringify(text);

function getAggregateRequest(facets: readonly ChosenFacet[], columns: readonly FacetField[]) {
  const join = (key: string, separator = ',') =>
    facets.find((facet) => facet.key === key)?.values.join(separator) ?? '';
  const clauses = facets
    .filter(
      ({ key }) =>
        columns.some(({ Name }) => Name === key) && !analyticsIgnoreColumns.includes(key),
    )
    .map(({ key, values }) => ` and ${key} IN (${values.map(quote).join(',')})`);
  return {
    query: `provider: ${quote(join(KEYS.Provider))}  and sector: ${quote(join(KEYS.Sector))}${clauses.join('')}`,
    groupBy: join(AGGREGATION, ''),
    isAggregate: true,
  };
}

/** One page of the series that the filters describe, and how many there are in all. */
export async function searchSeries(
  { facetList, customColsFacetFields, chartType, activeTab }: SeriesSearch,
  page: number,
): Promise<{ rows: SeriesRow[]; count: number }> {
  if (activeTab === CHART_FILTER_TABS.Prices) {
    const { Items, TotalRecordCount } = await searchApi.getSymbols({
      searchText: '*',
      appendAstericks: true,
      metadata: PRICE_MEMBERS,
      pageSize: 40,
      page,
      facetFilters: sanitizePriceFacetList(facetList),
      isFacetFilterMap: false,
    });
    return {
      rows: Items.map((item) => ({ key: item.Symbol, shortDescription: item.Description })),
      count: TotalRecordCount,
    };
  }

  const facetFilters = getSearchFacetList(facetList, chartType);
  if (chartType === 'advChart' && facetFilters.some(({ key }) => key === AGGREGATION)) {
    const { results } = await chartingApi.getTimeSeriesSearch(
      getAggregateRequest(facetFilters, customColsFacetFields),
    );
    return { rows: results, count: results.length };
  }
  const request = { page, pageSize: 20, facetFilters };
  const { results, metadata } = await (chartType === 'advChart'
    ? searchApi.getSearchAnalyticsData({ ...request, searchText: '' }, false)
    : chartingApi.getFcFilterResult(request));
  return { rows: results, count: metadata.count };
}

type KeyRequest = {
  selectedData: readonly SeriesRow[];
  sector: string;
  dataType: string;
  aggregation: readonly string[];
};

/** Saves an aggregated series at the service, so that a chart can request it by a key. */
export const getSymbolKey = ({ selectedData, sector, dataType, aggregation }: KeyRequest) =>
  chartingApi.getCalculationPersistKeys({
    Payload: [
      { Key: 'query', Values: [`provider: ${quote(dataType)} and sector: ${quote(sector)}`] },
      {
        Key: 'request',
        KeyValues: selectedData.map(({ key, groupByVal }) => ({
          Key: key,
          KeyValues: [
            { Key: 'GroupBy', Values: aggregation },
            { Key: 'GroupByVal', Values: [groupByVal] },
          ],
        })),
      },
    ],
  });
