import type { Point, TimeSeries } from './timeSeries';

export type SeriesGroup = TimeSeries & { item: { groupByVal: string; members: string[] } };

export function groupBy<Item, Kind>(items: readonly Item[], getKind: (item: Item) => Kind) {
  const groups = new Map<Kind, [Item, ...Item[]]>();
  for (const item of items) {
    const kind = getKind(item);
    if (!groups.get(kind)?.push(item)) groups.set(kind, [item]);
  }
  return groups;
}

/** Combines all points of the same time into one. Those without a value do not count. */
export const combine = (
  points: readonly Point[],
  isAverage: boolean,
  getTime = (time: number) => time,
): Point[] =>
  Array.from(
    groupBy(points, ({ time }) => getTime(time)),
    ([time, own]) => {
      const known = own.filter(({ value }) => !Number.isNaN(value));
      const total = known.reduce((sum, { value }) => sum + value, 0);
      if (known.length === 0) return { time, value: NaN };
      return { time, value: isAverage ? total / known.length : total };
    },
  ).sort((one, other) => one.time - other.time);

/**
 * One series for each value of the fields, which are separated by commas. Amounts are added, prices
 * averaged.
 */
export function groupSeries(series: readonly TimeSeries[], fields: string): SeriesGroup[] {
  const names = fields.split(',');
  const valueOf = (one: TimeSeries, name: string) => [...one.values(name)].at(-1) ?? '';
  const groups = groupBy(series, (one) => names.map((name) => valueOf(one, name)).join(', '));
  groups.delete('');

  return Array.from(groups, ([groupByVal, members]) => {
    const [first] = members;
    const key = `${fields}:${groupByVal}`;
    const isPrice = Boolean(first.item.currency);
    const shared = Object.entries(first.item.metadata).filter(([name, value]) =>
      members.every(({ item }) => item.metadata[name] === value),
    );
    return {
      ...first,
      item: {
        ...first.item,
        key,
        hashKey: key,
        groupByVal,
        shortDescription: groupByVal,
        mediumDescription: `${groupByVal}, ${isPrice ? 'average' : 'total'} of ${members.length} series`,
        geography: first.item.geography.filter((place) =>
          members.every(({ item }) => item.geography.includes(place)),
        ),
        metadata: { ...Object.fromEntries(shared), [fields]: groupByVal },
        members: members.map(({ item }) => item.key),
      },
      getPoints: (choice) =>
        combine(
          members.flatMap((one) => one.getPoints(choice)),
          isPrice,
        ),
    };
  });
}
