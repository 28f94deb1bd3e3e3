import { readDecimal } from '@/utils/decimals';
import { getOwn } from '@/utils/getOwn';
import { readDate } from '@/utils/readDate';

import { NET_IMPORTS, TRADE_FLOW_VIEWS } from '../templateConstants';
import type {
  AnalyticsSeries,
  DataAnswer,
  DataSeries,
  DetailRow,
  GridRow,
  NetImportsRow,
  TradeFlowGroup,
} from '../types';
import { compareLocal, groupBy, uniqueBy } from './compare';
import { addUp, formatAsOfDate } from './formats';
import { indexByKey } from './series';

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
        categories: [flowName],
      };
    },
  );

const byLabel = (one: DetailRow, other: DetailRow) => compareLocal(one.date, other.date);

/** Totals of this view count each value without its fraction. */
const getWholeTotal = (series: DataSeries | undefined) =>
  (series?.data ?? []).reduce((sum, { value }) => sum + Math.trunc(readDecimal(value) ?? 0), 0);

/** The as-of date, then what flowed into each region over the period, and from where. */
export function getOTFDefaultViewData(group: TradeFlowGroup, { results }: DataAnswer): DetailRow[] {
  const byKey = indexByKey(results);
  const members = group.groupedKeys.flatMap((key) => byKey.get(key) ?? []);
  if (members.length === 0) return [];
  const hasOrigins = Object.keys(group.regionNameFromList).length > 0;

  const regions = Array.from(
    groupBy(members, ({ key }) => getOwn(group.groupedGeography, key) ?? ''),
    ([region, inflows]) => {
      const keys = hasOrigins ? (getOwn(group.regionNameToKeys, region) ?? []) : [];
      // With several products chosen an origin has a series for each.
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

/** The label of a row of a grouped table, with all that it stands under. */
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
        toGridRow(isCsv ? toPath(flow, date) : date, subTotalData),
      );
    if (isCsv && subRows.length === 0) subRows.push(toGridRow(`${toPath(flow)} ->`, cells));
    return [toGridRow(isCsv ? toPath(flow) : flow, cells), ...subRows];
  });
}

type Route = { flow: string; region: string; origin: string };
type Shipment = { value: number | string; route?: Route };

/** The route of each key that ends in one of the regions. */
function getRoutes(groups: readonly TradeFlowGroup[], regions: readonly string[]) {
  const routes = new Map<string, Route>();
  for (const region of regions) {
    for (const { categories, regionNameToKeys, regionNameFromList } of groups) {
      for (const key of getOwn(regionNameToKeys, region) ?? []) {
        const origin = getOwn(regionNameFromList, key) ?? '';
        routes.set(key, { flow: categories[0] ?? '', region, origin });
      }
    }
  }
  return routes;
}

const getTotal = (shipments: readonly Shipment[] = []) =>
  addUp(shipments.map(({ value }) => value));

const split = (shipments: readonly Shipment[], part: keyof Route) =>
  groupBy(shipments, ({ route }) => route?.[part] ?? '');

const listOrigins = (shipments: readonly Shipment[]): DetailRow[] =>
  Array.from(split(shipments, 'origin'), ([date, own]) => ({ date, value: getTotal(own) }));

/** One row for each date, oldest first. The regions are those of the first flow. */
export function getOTFNetImportsData(
  results: readonly DataSeries[],
  groups: readonly TradeFlowGroup[],
  viewName: string,
): NetImportsRow[] {
  const regionNameToList = [...(groups[0]?.regionNameToList ?? [])].sort();
  const categories = groups.map((group) => ({ date: group.categories[0] ?? '' }));
  const routes = getRoutes(groups, regionNameToList);

  const byKey = indexByKey(results);
  const byDate = new Map<string, Shipment[]>();
  for (const key of uniqueBy([...routes.keys(), ...byKey.keys()], String)) {
    const route = routes.get(key);
    for (const { date, value } of byKey.get(key)?.data ?? []) {
      const shipments = byDate.get(date);
      if (shipments) shipments.push({ value, route });
      else byDate.set(date, [{ value, route }]);
    }
  }

  const toRow = (date: string, shipments: readonly Shipment[]): NetImportsRow => {
    const routed = shipments.filter(({ route }) => route);
    const flows = Array.from(
      split(routed, 'flow'),
      ([flow, own]) => [flow, split(own, 'region')] as const,
    );
    const flowValues = toRecord(flows, (regions) => toRecord(regions, getTotal));
    const ofFlows = Object.values(flowValues);
    return {
      date,
      value: getTotal(shipments),
      asOfDate: results[0]?.asOfDate,
      regionNameToList,
      categories,
      flowValues,
      regionTotals: Object.fromEntries(
        regionNameToList.map((region) => [
          region,
          addUp(ofFlows.map((values) => getOwn(values, region))),
        ]),
      ),
      ...(viewName === NET_IMPORTS && {
        subTotalData: toRecord(flows, (regions) => toRecord(regions, listOrigins)),
      }),
    };
  };

  return Array.from(byDate, ([date, shipments]) => ({ time: readDate(date), date, shipments }))
    .sort((one, other) => one.time - other.time)
    .map(({ date, shipments }) => toRow(date, shipments));
}
