import { compareLocal, groupBy } from '@/utils/compare';
import { readDecimal } from '@/utils/decimals';
import { getOwn } from '@/utils/getOwn';
import { GROUP_END } from '@/utils/highchartProperties';
import { readDate } from '@/utils/readDate';

import { NET_IMPORTS, TRADE_FLOW_VIEWS } from '../templateConstants';
import type {
  AnalyticsSeries,
  DataAnswer,
  DataPoint,
  DataSeries,
  DetailRow,
  GridRow,
  NetImportsRow,
  TradeFlowGroup,
} from '../types';
import { addUp, formatAsOfDate, roundSum } from './formats';
import { getFlowTitle, indexByKey } from './series';

export const AS_OF = 'As Of';

export const isNetImportsView = (viewName: string | undefined) =>
  TRADE_FLOW_VIEWS.some(({ name, value }) => name === viewName && value === NET_IMPORTS);

const toRecord = <Entry, Value>(
  entries: Iterable<readonly [string, Entry]>,
  toValue: (entry: Entry) => Value,
) => Object.fromEntries(Array.from(entries, ([name, entry]) => [name, toValue(entry)]));

/** One row for each flow. */
export const getGroupedSearchData = (results: readonly AnalyticsSeries[]): TradeFlowGroup[] =>
  Array.from(
    groupBy(results, ({ metadata }) => metadata.flowName ?? ''),
    ([flowName, members]) => {
      const byDestination = groupBy(members, ({ metadata }) => metadata.regionNameTo ?? '');
      byDestination.delete('');
      return {
        ...members[0],
        groupedKeys: members.map(({ hashKey }) => hashKey),
        groupedGeography: Object.fromEntries(
          members.map(({ hashKey, geography }) => [hashKey, geography[0] ?? '']),
        ),
        regionNameFromList: Object.fromEntries(
          members.flatMap(({ hashKey, metadata: { regionNameFrom } }) =>
            regionNameFrom ? [[hashKey, regionNameFrom]] : [],
          ),
        ),
        regionNameToKeys: toRecord(byDestination, (all) => all.map(({ hashKey }) => hashKey)),
        regionNameToList: [...byDestination.keys()],
        categories: [getFlowTitle(flowName)],
        productNames: members.flatMap(({ metadata }) => metadata.productName || []),
      };
    },
  );

const byLabel = (one: DetailRow, other: DetailRow) => compareLocal(one.date, other.date);

/** The totals of this view only add up whole numbers. */
const getWholeTotal = (series: DataSeries | undefined) =>
  (series?.data ?? []).reduce((sum, { value }) => sum + Math.trunc(readDecimal(value) ?? 0), 0);

/** The as-of date, and then the inflow of each region over the period with its origins. */
export function getOTFDefaultViewData(group: TradeFlowGroup, { results }: DataAnswer): DetailRow[] {
  const byKey = indexByKey(results);
  const members = group.groupedKeys.flatMap((key) => byKey.get(key) ?? []);
  if (members.length === 0) return [];
  const hasOrigins = Object.keys(group.regionNameFromList).length > 0;

  const regions = Array.from(
    groupBy(members, ({ key }) => getOwn(group.groupedGeography, key) ?? ''),
    ([region, inflows]) => {
      const keys = hasOrigins ? (getOwn(group.regionNameToKeys, region) ?? []) : [];
      // If several products are chosen, an origin has a series for each.
      const subTotalData = Array.from(
        groupBy(keys, (key) => getOwn(group.regionNameFromList, key) ?? ''),
        ([date, own]) => ({ date, value: addUp(own.map((key) => getWholeTotal(byKey.get(key)))) }),
      ).sort(byLabel);
      const value = addUp(inflows.map(getWholeTotal));
      return { date: region, value, subTotalData, hasSubTotal: subTotalData.length > 0 };
    },
  );
  const asOf = formatAsOfDate(members.at(-1)?.asOfDate);
  return [
    { date: AS_OF, value: asOf, subTotalData: [], hasSubTotal: false },
    ...regions.sort(byLabel),
  ];
}

export const toGridRow = (label: string, cells: readonly DetailRow[]): GridRow =>
  Object.fromEntries([['', label], ...cells.map(({ date, value }) => [date, value])]);

/** The label of a row in a grouped table, including those of its parents. */
export const toPath = (...names: string[]) => `-> ${names.join(' -> ')}`;

/** For each flow a row of its regions' totals, and under it a row of origins for each region. */
export function getAllOTFDefaultViewData(
  groups: readonly TradeFlowGroup[],
  apiData: DataAnswer,
  mode: 'CsvData' | 'chartData',
): GridRow[] {
  const isCsv = mode === 'CsvData';
  return groups.flatMap((group) => {
    const flow = group.flatPriceName ?? '';
    const cells = getOTFDefaultViewData(group, apiData);
    if (cells.length === 0) return [];
    const subRows = cells
      .filter(({ hasSubTotal }) => hasSubTotal)
      .map(({ date, subTotalData = [] }) =>
        toGridRow(isCsv ? toPath(flow, date) : flow + GROUP_END + date, subTotalData),
      );
    if (isCsv && subRows.length === 0) subRows.push(toGridRow(`${toPath(flow)} ->`, cells));
    return [toGridRow(isCsv ? toPath(flow) : flow, cells), ...subRows];
  });
}

/** The values of a series, by date. */
type Values = ReadonlyMap<string, DataPoint['value']>;

/** Regions with their origins, and each origin with its series. */
type Inflows = { region: string; origins: { origin: string; series: Values[] }[] }[];

/** Undefined if no series has a value at the date. */
function getTotal(series: readonly Values[], date: string) {
  let total: number | undefined;
  for (const values of series) {
    const value = values.get(date);
    if (value !== undefined) total = (total ?? 0) + (readDecimal(value) ?? 0);
  }
  return total === undefined ? total : roundSum(total);
}

/** The origins that have a value at the date, by region. */
function readInflows(inflows: Inflows, date: string) {
  const regions: [string, DetailRow[]][] = [];
  for (const { region, origins } of inflows) {
    const rows: DetailRow[] = [];
    for (const { origin, series } of origins) {
      const value = getTotal(series, date);
      if (value !== undefined) rows.push({ date: origin, value });
    }
    if (rows.length > 0) regions.push([region, rows]);
  }
  return regions;
}

const addRows = (rows: readonly DetailRow[]) => addUp(rows.map(({ value }) => value));

/**
 * The flows whose values make up a total. Net imports are made of the exports and imports beside
 * them, which would count them again.
 */
function findTotalled(groups: readonly TradeFlowGroup[]) {
  const net = groups.filter(({ categories }) => categories.includes(NET_IMPORTS));
  return net.length > 0 ? net : groups;
}

/** Calculated at the first call. */
function once<Value>(make: () => Value) {
  let made: Value | undefined;
  return () => (made ??= make());
}

/**
 * One row for each date, oldest first, with the regions of all flows. The details of a row are
 * calculated only when they are needed, since a list of many years only shows the dates.
 */
export function getOTFNetImportsData(
  results: readonly DataSeries[],
  groups: readonly TradeFlowGroup[],
  viewName: string,
): NetImportsRow[] {
  const regionNameToList = [...new Set(groups.flatMap((group) => group.regionNameToList))].sort();
  const categories = groups.map((group) => ({ date: group.categories[0] ?? '' }));

  const getFlows = once(() => {
    const byKey = indexByKey(results);
    const toValues = (key: string): Values => {
      const values = new Map<string, DataPoint['value']>();
      for (const { date, value } of byKey.get(key)?.data ?? []) values.set(date, value);
      return values;
    };
    return groups.map(({ categories: [flow = ''], regionNameToKeys, regionNameFromList }) => ({
      flow,
      inflows: regionNameToList.map((region) => ({
        region,
        origins: Array.from(
          groupBy(
            getOwn(regionNameToKeys, region) ?? [],
            (key) => getOwn(regionNameFromList, key) ?? '',
          ),
          ([origin, keys]) => ({ origin, series: keys.map(toValues) }),
        ),
      })),
    }));
  });

  function breakDown(date: string) {
    const flows = getFlows()
      .map(({ flow, inflows }) => [flow, readInflows(inflows, date)] as const)
      .filter(([, regions]) => regions.length > 0);
    return { flows, flowValues: toRecord(flows, (regions) => toRecord(regions, addRows)) };
  }

  /** The sums of all regions by date, calculated at once, because a chart needs every date. */
  const getRegionSums = once(() => {
    const places = new Map(
      findTotalled(groups).flatMap(({ regionNameToKeys }) =>
        regionNameToList.flatMap((region, place) =>
          (getOwn(regionNameToKeys, region) ?? []).map((key) => [key, place] as const),
        ),
      ),
    );
    const sums = new Map<string, number[]>();
    for (const { key, data } of results) {
      const place = places.get(key);
      if (place === undefined) continue;
      for (const { date, value } of data) {
        const ofDate = sums.get(date) ?? regionNameToList.map(() => 0);
        ofDate[place] += readDecimal(value) ?? 0;
        sums.set(date, ofDate);
      }
    }
    return sums;
  });
  const getRegionTotals = (date: string) => {
    const sums = getRegionSums().get(date) ?? [];
    return Object.fromEntries(sums.map((sum, place) => [regionNameToList[place], roundSum(sum)]));
  };

  const dates = new Set<string>();
  for (const { data } of results) for (const { date } of data) dates.add(date);

  return Array.from(dates, (date) => ({ time: readDate(date), date }))
    .sort((one, other) => one.time - other.time)
    .map(({ date }) => {
      const getParts = once(() => breakDown(date));
      const getOrigins = once(() => toRecord(getParts().flows, (all) => Object.fromEntries(all)));
      const getTotals = once(() => getRegionTotals(date));
      return {
        date,
        asOfDate: results[0]?.asOfDate,
        regionNameToList,
        categories,
        get value() {
          return addUp(Object.values(getTotals()));
        },
        get flowValues() {
          return getParts().flowValues;
        },
        get regionTotals() {
          return getTotals();
        },
        get subTotalData() {
          return viewName === NET_IMPORTS ? getOrigins() : undefined;
        },
      };
    });
}
