import { formatDecimal, writeDecimals } from '@/utils/decimals';
import { readDate } from '@/utils/readDate';

import { inSlices, mapInSlices } from '../inSlices';
import { formatAsOfDate, formatDate } from '../rules/formats';
import { AS_OF } from '../rules/tradeFlows';
import { ANALYTICS_DATA_TYPES as TYPES } from '../templateConstants';
import type { AnalyticsSeries, Conversion, DataPoint, DataSeries } from '../types';
import type { MetadataLine } from './metadataLines';

type Cells = (string | number | undefined)[];

/** The names of the columns, and the lines below them, which are made one by one. */
export type Table = { columns: string[]; lines: Iterable<Cells> };

type Source = {
  /** In the order of their names, as they are loaded. */
  series: readonly AnalyticsSeries[];
  values: readonly DataSeries[];
};

/** The values by the `hashKey` of their series. */
async function indexInSlices(values: readonly DataSeries[]) {
  const byKey = new Map<string, DataSeries>();
  await mapInSlices(values, (own) => {
    if (!byKey.has(own.key)) byKey.set(own.key, own);
  });
  return byKey;
}

/** Every date that any series has, oldest first. */
async function listDates(values: readonly (DataSeries | undefined)[]) {
  const dates = new Set<string>();
  await mapInSlices(values, (own) => {
    for (const { date } of own?.data ?? []) dates.add(date);
  });
  return Array.from(dates, (date) => ({ date, time: readDate(date) }))
    .sort((one, other) => one.time - other.time)
    .map(({ date }) => date);
}

const indexByDate = ({ data }: DataSeries) => new Map(data.map(({ date, value }) => [date, value]));

function* matchValues(series: readonly AnalyticsSeries[], byKey: ReadonlyMap<string, DataSeries>) {
  for (const one of series) {
    const own = byKey.get(one.hashKey);
    if (own) yield { one, own };
  }
}

/** A column for each series, a line for each date. */
export async function getRowData(
  { series, values }: Source,
  dateFormat: string,
  metadataLines: readonly MetadataLine[],
  conversion?: Conversion,
): Promise<Table> {
  const byKey = await indexInSlices(values);
  const matched = await inSlices(matchValues(series, byKey));
  if (matched.length === 0) return { columns: [], lines: [] };
  const columns = await mapInSlices(matched, ({ own }) => indexByDate(own));
  const dates = await listDates(values);

  function* writeLines(): Generator<Cells> {
    for (const { Title, read } of metadataLines) {
      yield [Title, ...matched.map(({ one, own }) => read(one, own, conversion))];
    }
    for (const date of dates) {
      yield [formatDate(date, dateFormat), ...columns.map((byDate) => byDate.get(date))];
    }
  }
  return {
    columns: ['', ...matched.map(({ one }) => (one.flatPriceName ?? '').replaceAll(',', ''))],
    lines: writeLines(),
  };
}

type Column = [title: string, read: (series: AnalyticsSeries) => string | undefined];

const { DEMAND, SUPPLY, PRODUCTION_COSTS: COSTS, PRODUCTION_OWNERSHIP: OWNERSHIP } = TYPES;
const production = [SUPPLY, COSTS, OWNERSHIP];
const all = [DEMAND, ...production];

const metadataColumns: readonly [title: string, member: string, dataTypes: readonly string[]][] = [
  ['', 'countryName', all],
  ['Description', 'countryName', all],
  ['Region', 'regionName', all],
  ['Country', 'countryName', all],
  ['PADD', 'paddName', [SUPPLY, OWNERSHIP]],
  ['State', 'stateName', [SUPPLY, OWNERSHIP]],
  ['Supply Type', 'productionTypeName', [SUPPLY]],
  ['Type', 'supplyTypeName', production],
  ['Sub Type', 'supplySubTypeName', production],
  ['Un/Conventional', 'reserveTypeName', production],
  ['Terrain', 'reserveLocationName', production],
  ['Crude Grade', 'gradeName', [SUPPLY]],
  ['Supply Cost Type', 'costOfSuppliesTypeName', [COSTS]],
  ['Supply Element', 'productionElementName', production],
  ['Supply Type Element', 'costProductionElementName', [COSTS]],
  ['Company Name', 'companyName', [OWNERSHIP]],
  ['Company Type', 'companyTypeName', [OWNERSHIP]],
  ['Ownership Type', 'ownershipTypeName', [OWNERSHIP]],
  ['API', 'api', [SUPPLY]],
  ['Sulfur (%)', 'sulfurPct', [SUPPLY]],
  ['TAN', 'tan', [SUPPLY]],
  ['650 Plus (%)', 'content650PlusPct', [SUPPLY]],
  ['Crude Grade Element', 'gradeElementName', [SUPPLY]],
  ['Member OPEC', 'memberOpec', production],
  ['Product Type', 'productName', [DEMAND]],
];

const uomColumn: Column = ['UOM', ({ uom }) => uom];
const currencyColumn: Column = ['Currency', ({ currency }) => currency];

const doeColumns: readonly Column[] = [
  ['Description', ({ shortDescription }) => shortDescription],
  uomColumn,
  ['PADD', ({ metadata }) => metadata.padd],
];

const getColumns = (dataType: string): readonly Column[] =>
  dataType === TYPES.Doe
    ? doeColumns
    : [
        ...metadataColumns
          .filter(([, , dataTypes]) => dataTypes.includes(dataType))
          .map(([title, member]): Column => [title, ({ metadata }) => metadata[member]]),
        ...(dataType === COSTS ? [currencyColumn] : []),
        uomColumn,
      ];

/** A line for each series, a column for each date. */
export async function getRowDataForDemand(
  { series, values }: Source,
  dateFormat: string,
  dataType: string,
): Promise<Table> {
  const described = getColumns(dataType);
  const byKey = await indexInSlices(values);
  const dates = await listDates(await mapInSlices(series, ({ hashKey }) => byKey.get(hashKey)));
  const titles = new Map(
    await mapInSlices(dates, (date) => [date, formatDate(date, dateFormat)] as const),
  );
  // Sources write the same day in different ways; it gets a single column.
  const dateColumns = [...new Set(titles.values())];
  const write = (value: DataPoint['value']) =>
    dataType === TYPES.Doe ? formatDecimal(value, (figure) => writeDecimals(figure, 2)) : value;

  function* writeLines(): Generator<Cells> {
    for (const one of series) {
      const own = byKey.get(one.hashKey);
      const cells = new Map(own?.data.map(({ date, value }) => [titles.get(date), write(value)]));
      yield [
        ...described.map(([, read]) => read(one)),
        formatAsOfDate(own?.asOfDate, dataType),
        ...dateColumns.map((title) => cells.get(title)),
      ];
    }
  }
  return {
    columns: [...described.map(([title]) => title), AS_OF, ...dateColumns],
    lines: writeLines(),
  };
}
