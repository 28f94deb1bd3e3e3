import {
  analyticsWidgetExportedFields,
  defaultDataTypeFcChart,
  facetPriceTitleMap,
} from '@/features/analytics/constants';
import { findSectorRule } from '@/features/analytics/dataSetRules';
import {
  type FormattedFacetData,
  getNonTSDataConfig,
  sanitizeFieldsParams,
  sanitizeFilterResponse,
  sanitizeNonTSFilterResponse,
  updateFilterNamesOrder,
} from '@/features/analytics/filterItems';
import { CHART_FILTER_MAP as KEYS } from '@/features/charts/filterKeys';
import { chartingApi } from '@/features/charts/service';
import { getListLifetime } from '@/features/workspace/filters/useFilterList';
import { toSavedDay } from '@/features/workspace/helpers/savedDays';
import { searchApi } from '@/records/search/service';
import type { FacetField, FacetValues, NonTimeSeriesDataSet } from '@/records/series/types';
import { queryClient } from '@/store/queryClient';
import { compareLocal } from '@/utils/compare';
import { dayjs } from '@/utils/dayjs';

const getValues = ([facet]: readonly FacetValues[]) =>
  facet?.Values.map(({ Value }) => Value) ?? [];

/** The filters of a widget, apart from those of its data set. */
export type Extras = { facets: FacetValues[]; fields: FacetField[]; filter?: FormattedFacetData };

export function getExtras(isWidget: boolean): Extras {
  if (!isWidget) return { facets: [], fields: [] };
  const range = [-5, 5].map((years) => toSavedDay(dayjs().add(years, 'year').format()));
  const toFacet = (Name: string, values: string[]) => ({
    Name,
    Values: values.map((Value) => ({ Value })),
  });
  return {
    facets: [
      toFacet(KEYS.Period, ['1Y', '3Y', 'Custom']),
      { ...toFacet(KEYS.DateRange, range), isHidden: true },
    ],
    fields: [
      { Name: KEYS.Period, Description: 'Period' },
      { Name: KEYS.DateRange, Description: 'Date Range' },
    ],
    filter: {
      [KEYS.Period]: { label: 'Period', value: ['Custom Range'] },
      [KEYS.DateRange]: { label: 'Date Range', value: range },
    },
  };
}

export const loadSectors = async () =>
  getValues(await chartingApi.getAdvChartFacetData({ name: KEYS.Sector }));

/** The data sets that are no time series. Without them the others are still offered. */
export const fetchAnalyticsNonTSConfig = (): Promise<NonTimeSeriesDataSet[]> =>
  queryClient
    .fetchQuery({
      queryKey: ['getAnalyticsNonTSConfig'],
      queryFn: () =>
        chartingApi.getPublicConfigData({ configType: 'nonTimeSeries', page: 1, pageSize: 800 }),
      ...getListLifetime(),
    })
    .then(
      ({ results }) => results.map(({ payload }) => payload),
      () => [],
    );

/** `tables` are those that the user may read. */
export async function loadDataTypes(
  sector: string,
  tables: readonly NonTimeSeriesDataSet[],
  isWidget: boolean,
) {
  const providers = getValues(
    await chartingApi.getAdvChartFacetData({ Query: `sector:${sector}`, name: KEYS.Provider }),
  );
  const excluded = findSectorRule(sector)?.excludedDataTypes ?? [];
  const offered = new Set([
    ...providers.filter((name) => !excluded.includes(name)),
    ...getNonTSDataConfig(tables, sector).map(({ dataType }) => dataType),
  ]);
  return [...offered]
    .filter((name) => !isWidget || !analyticsWidgetExportedFields.includes(name))
    .sort(compareLocal);
}

export async function loadSeriesFilters(
  sector: string,
  dataType: string,
  extras: Extras,
  filter: FormattedFacetData | undefined,
) {
  const Query = `sector:${sector} and provider:${dataType}`;
  const fields = [
    ...(await chartingApi.getAdvChartFacetFieldsData({ Query })).FacetFields,
    ...extras.fields,
  ];
  const { dataTypeCols } = sanitizeFieldsParams(
    fields.filter(({ IsFilterable }) => IsFilterable),
    sector,
    dataType,
  );
  const facets = await chartingApi.getAdvChartFacetData({ Query, name: dataTypeCols.join(',') });
  const items = sanitizeFilterResponse([...facets, ...extras.facets], fields, filter).map((item) =>
    item.key === KEYS.Provider && item.values.length === 0 && item.allValues.includes(dataType)
      ? { ...item, values: [dataType] }
      : item,
  );
  return { items, columns: sanitizeFieldsParams(fields, sector, dataType).customCols };
}

export async function loadTableFilters(
  { metadataUrl, dataUrl, facetFields }: NonTimeSeriesDataSet,
  extras: Extras,
  filter: FormattedFacetData | undefined,
) {
  const known = (await chartingApi.getNonTimeSeriesMetaData(metadataUrl)).map(({ field }) =>
    field.toLowerCase(),
  );
  const fields = facetFields.filter(({ Name }) => known.includes(Name.toLowerCase()));
  const answers = await Promise.all(
    fields.map(({ Name }) =>
      chartingApi.getNonTimeSeriesFilterData({ dataUrl, groupBy: Name.toLowerCase() }),
    ),
  );
  return {
    items: sanitizeNonTSFilterResponse(
      answers,
      [...fields, ...extras.fields],
      filter,
      extras.facets,
    ),
    columns: facetFields,
  };
}

export async function loadPriceFilters(filter: FormattedFacetData | undefined) {
  const facets = await searchApi.getFacets({ searchText: '*' });
  return sanitizeFilterResponse(updateFilterNamesOrder(facets), [], filter).map((item) => ({
    ...item,
    displayName: facetPriceTitleMap[item.key.toLowerCase()],
  }));
}

export async function loadCurveFilters() {
  const { FacetFields } = await chartingApi.getFcFacetFields();
  const { dataTypeCols } = sanitizeFieldsParams(FacetFields, '', defaultDataTypeFcChart.join());
  return sanitizeFilterResponse(
    await chartingApi.getFcFacetFilters({ name: dataTypeCols.join(',') }),
    FacetFields,
  );
}
