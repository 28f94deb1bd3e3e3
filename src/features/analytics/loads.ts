import { AppConstants } from '@/constants/appConstants';
import { nextTask } from '@/platform/device/nextTask';
import { searchApi } from '@/records/search/service';
import { compareValues } from '@/utils/compare';

import { inSlices } from './inSlices';
import { mergeFilterResponse, toList } from './rules/facets';
import { getFormattedDate } from './rules/formats';
import { mergeRows } from './rules/mergePages';
import { getAnalyticsSymbolsDoeQuery, getFiltersQuery } from './rules/queries';
import {
  getFlatPriceName,
  getTimeSeriesPriceDataFormat,
  isPriceForecast,
  isSeries,
  isTradeFlowGroup,
  toDoeSeries,
} from './rules/series';
import { findSeries } from './rules/seriesIndex';
import { getGroupedSearchData } from './rules/tradeFlows';
import { readPointInTime } from './selectors';
import { timeSeriesApi } from './service';
import {
  ANALYTICS_DATA_TYPES as TYPES,
  DOE_SYMBOLS_CONSTANT,
  FILTER_NAMES,
} from './templateConstants';
import type {
  AnalyticsFacet,
  AnalyticsSeries,
  AnalyticsTemplateState,
  ApiData,
  DataAnswer,
  DataSeries,
  Paging,
  SearchRow,
  Template,
} from './types';

/** A template with its state at the start of a load. */
export type OpenTemplate = Template & AnalyticsTemplateState;

const SYMBOL_HISTORY = 'SymbolHistory';

/** The data types of the service that a template is made of. */
function getDataSets(dataType: string) {
  if (dataType === TYPES.Doe) return [TYPES.Inventory, TYPES.DoeOilInventory];
  return dataType === TYPES.PRICE_FORECAST_ALTVIEW
    ? [TYPES.ALTVIEW_PRICE_FORECAST, TYPES.PRICE_FORECAST]
    : [dataType];
}

async function findDoeSymbols({ dataType, defaultFilters, filters }: OpenTemplate) {
  if (dataType !== TYPES.Doe) return [];
  const { Items } = await searchApi.getSymbols({
    searchText: getAnalyticsSymbolsDoeQuery(defaultFilters, filters),
    page: 1,
    pageSize: DOE_SYMBOLS_CONSTANT.length,
    appendAstericks: false,
    metadata: 'Symbol,Description,Commodity',
  });
  return Items;
}

const symbolFacets = [
  [FILTER_NAMES.UOM, 'UOM'],
  [FILTER_NAMES.Commodity, 'Commodity'],
  [FILTER_NAMES.Geography, 'Delivery_Region'],
] as const;

export async function loadFacets(template: OpenTemplate): Promise<AnalyticsFacet[]> {
  const { sector, dataType } = template;
  const [answers, symbols] = await Promise.all([
    Promise.all(
      getDataSets(dataType).map((dataSet) =>
        timeSeriesApi.getFiltersData({ sector, dataType: dataSet }, dataType),
      ),
    ),
    // All of them, because the choice must not change what is offered.
    findDoeSymbols({ ...template, defaultFilters: {} }),
  ]);
  if (dataType === TYPES.Doe) {
    const ofSymbols = symbolFacets.map(([Name, member]) => ({
      Name,
      Values: symbols.map((symbol) => ({ Count: 0, Value: symbol[member] ?? '' })),
    }));
    return mergeFilterResponse(...answers, ofSymbols);
  }
  if (answers.some((facets) => facets.length === 0)) return [];
  return answers.length > 1 ? mergeFilterResponse(...answers) : answers.flat();
}

const typesWithVintages: readonly string[] = [
  TYPES.FlowVolume,
  TYPES.DEMAND,
  TYPES.SUPPLY,
  TYPES.PRODUCTION_COSTS,
];

const RUN_LENGTH = 1000;

const byName = (one: AnalyticsSeries, other: AnalyticsSeries) =>
  compareValues(one.flatPriceName, other.flatPriceName);

function* nameInRuns(found: readonly AnalyticsSeries[], dataType: string) {
  for (let start = 0; start < found.length; start += RUN_LENGTH) {
    yield found
      .slice(start, start + RUN_LENGTH)
      .map((series) => ({ ...series, flatPriceName: getFlatPriceName(series, dataType) }))
      .sort(byName);
  }
}

/** Merges two sorted lists in one pass. */
function* joinPairs(runs: readonly AnalyticsSeries[][]) {
  for (let place = 0; place < runs.length; place += 2) {
    yield runs
      .slice(place, place + 2)
      .flat()
      .sort(byName);
  }
}

/** The series that fit the filters, named and in the order of their names. */
export async function loadSeries(template: OpenTemplate): Promise<AnalyticsSeries[]> {
  const { sector, dataType, defaultFilters, filters } = template;
  const PointInTime = typesWithVintages.includes(dataType)
    ? defaultFilters.ReferenceYear || readPointInTime(defaultFilters)
    : '';
  const [[first, second], symbols] = await Promise.all([
    Promise.all(
      getDataSets(dataType).map((dataSet) =>
        timeSeriesApi.getTimeSeriesSearchData({
          sector,
          dataType: dataSet,
          filterQuery: getFiltersQuery(defaultFilters, dataType, filters, dataSet),
          PointInTime,
        }),
      ),
    ),
    findDoeSymbols(template),
  ]);
  const found = (first?.results ?? []).concat(symbols.map(toDoeSeries), second?.results ?? []);
  let runs: AnalyticsSeries[][] = await inSlices(nameInRuns(found, dataType));
  while (runs.length > 1) runs = await inSlices(joinPairs(runs));
  return runs.flat();
}

/** The rows of the list: trade flows are listed by flow, and everything else by series. */
export const toSearchRows = (series: AnalyticsSeries[], dataType: string) =>
  dataType === TYPES.FlowVolume ? getGroupedSearchData(series) : series;

/** A page of the weekly prices, those of all symbols unless some are named. */
export async function readHistory(
  { From, To }: { From: string; To?: string },
  page: number,
  symbols?: readonly string[],
): Promise<DataAnswer> {
  const { Results, Metadata } = await timeSeriesApi.getSymbolHistory({
    fromDate: From,
    toDate: To,
    pageNumber: page,
    symbols,
  });
  return {
    results: getTimeSeriesPriceDataFormat(Results),
    metadata: Metadata && {
      count: Metadata.Count,
      pageSize: Metadata.PageSize,
      totalPages: Metadata.TotalPages,
      page,
    },
  };
}

function readSource(template: OpenTemplate, source: string, pageNumber: number, pageSize: number) {
  const { sector, dataType, defaultFilters: chosen, filters, selectedConversion } = template;
  const [From = '', To] = (chosen.Period ?? []).map(getFormattedDate);
  if (source === SYMBOL_HISTORY) return readHistory({ From, To }, pageNumber);
  return timeSeriesApi.getTimeSeriesPricesData({
    sector,
    dataType: source,
    filterQuery: getFiltersQuery(chosen, dataType, filters, source),
    period: dataType === TYPES.PRODUCTION_COSTS ? undefined : { From, To },
    pageNumber,
    pageSize,
    pointInTime: readPointInTime(chosen),
    load: chosen.Load,
    frequency: chosen.Frequency,
    commodity: toList(chosen.Commodity),
    filterData: filters,
    ReferenceYear: chosen.ReferenceYear,
    TimePeriod: chosen['Time Period'],
    ...(isPriceForecast(dataType) && {
      targetUOM: selectedConversion.uom,
      targetCurrency: selectedConversion.currency,
    }),
  });
}

export const countPages = (paging: Paging | undefined) =>
  paging?.pageSize ? Math.ceil(paging.count / paging.pageSize) : 0;

const getSources = (dataType: string) => [
  ...getDataSets(dataType).reverse(),
  ...(dataType === TYPES.Doe ? [SYMBOL_HISTORY] : []),
];

function* mergeInRuns(rows: readonly DataSeries[], dataType: string) {
  let merged: DataSeries[] = [];
  for (let start = 0; start < rows.length; start += RUN_LENGTH) {
    merged = mergeRows(merged, rows.slice(start, start + RUN_LENGTH), dataType);
    yield merged;
  }
}

/** The answers as one list, in which each series stands once. */
async function mergeAll(answers: readonly DataAnswer[], dataType: string) {
  const rows = answers.flatMap(({ results }) => results);
  return (await inSlices(mergeInRuns(rows, dataType))).at(-1) ?? [];
}

/** The first page of every source. The template has as many pages as the longest of them. */
export async function loadFirstPage(template: OpenTemplate): Promise<ApiData> {
  const sources = getSources(template.dataType);
  const answers = await Promise.all(
    sources.map((source) => readSource(template, source, 1, AppConstants.ANALYTICS_PAGING_COUNT)),
  );
  const pagings = answers.map(({ metadata }) => metadata);
  return {
    results: await mergeAll(answers, template.dataType),
    metadata: pagings.reduce((one, other) => (countPages(other) > countPages(one) ? other : one)),
    sources: Object.fromEntries(sources.map((source, place) => [source, pagings[place]])),
  };
}

function* keepInRuns(rows: readonly SearchRow[], values: readonly DataSeries[]) {
  const hasValues = (key: string) => findSeries(values, key) !== undefined;
  for (let start = 0; start < rows.length; start += RUN_LENGTH) {
    yield rows
      .slice(start, start + RUN_LENGTH)
      .filter(isSeries)
      .filter((row) =>
        isTradeFlowGroup(row) ? row.groupedKeys.some(hasValues) : hasValues(row.hashKey),
      );
  }
}

/** The series and flows that have values. */
export const findRowsWithValues = async (
  rows: readonly SearchRow[],
  values: readonly DataSeries[],
) => (await inSlices(keepInRuns(rows, values))).flat();

/** Asks each source that has this page, in the size by which that source pages. */
export async function loadFurtherPage(template: OpenTemplate, page: number): Promise<ApiData> {
  const answers = await Promise.all(
    Object.entries(template.apiData.sources ?? {}).flatMap(([source, paging]) =>
      paging && page <= countPages(paging)
        ? [readSource(template, source, page, paging.pageSize)]
        : [],
    ),
  );
  return { results: answers.flatMap(({ results }) => results) };
}

/** More pages at once would make everything else on the connection wait. */
const PAGES_AT_ONCE = 4;

type Pages = {
  from?: number;
  to?: number;
  /** Called after each page. What it throws ends the load. */
  onPage?: () => void;
};

/** Adds the further pages to the values that are held, all of them unless told otherwise. */
export async function loadRemainingPages(
  template: OpenTemplate,
  held: ApiData,
  { from = 2, to = countPages(held.metadata), onPage }: Pages = {},
): Promise<ApiData> {
  const further: ApiData[] = [];
  let next = from;

  async function readOn() {
    while (next <= to) {
      const page = next;
      next += 1;
      await nextTask();
      further[page - from] = await loadFurtherPage({ ...template, apiData: held }, page);
      onPage?.();
    }
  }
  try {
    await Promise.all(Array.from({ length: PAGES_AT_ONCE }, readOn));
  } finally {
    // After a failure nobody needs the pages that are left.
    next = Infinity;
  }
  return { results: await mergeAll([held, ...further], template.dataType) };
}
