import { compareValues, groupBy, uniqueBy } from '@/utils/compare';

import { ANALYTICS_DATA_TYPES as TYPES } from '../templateConstants';
import type { DataPoint, DataSeries } from '../types';
import { copyToExtend } from './seriesIndex';

/** 1 from the oldest, -1 from the newest, 0 as the service sends them. */
type Direction = 1 | 0 | -1;
type Span = { first: string; last: string };

function getDirection(dataType: string): Direction {
  if (dataType === TYPES.ELECTRICITY_DEMAND) return 1;
  return dataType === TYPES.Doe ? -1 : 0;
}

/**
 * The first and last date of a series, cached so that a page outside of them need not be compared.
 */
const spans = new WeakMap<readonly DataPoint[], Span>();

function widen(span: Span | undefined, points: readonly DataPoint[]) {
  let { first, last } = span ?? { first: points[0]?.date ?? '', last: '' };
  for (const { date } of points) {
    if (date < first) first = date;
    if (date > last) last = date;
  }
  return { first, last };
}

function tidy(points: readonly DataPoint[], direction: Direction) {
  if (points.length < 2) return [...points];
  const unique = uniqueBy(points, ({ date }) => date);
  return direction
    ? unique.sort((one, other) => direction * compareValues(one.date, other.date))
    : unique;
}

function addPoints(held: DataPoint[], page: readonly DataPoint[], direction: Direction) {
  if (held.length === 0) return tidy(page, direction);
  const span = spans.get(held) ?? widen(undefined, held);
  if (page.some(({ date }) => date >= span.first && date <= span.last)) {
    return tidy([...held, ...page], direction);
  }
  const fresh = tidy(page, direction);
  const before = fresh.filter(({ date }) => direction * compareValues(date, span.first) < 0);
  const points = before.concat(held, fresh.slice(before.length));
  spans.set(points, widen(span, fresh));
  return points;
}

/**
 * Adds the values of a page to the loaded series; of two values with the same date the first one
 * stays. Only looks at the series in the page.
 */
export function mergeRows(
  held: readonly DataSeries[],
  page: readonly DataSeries[],
  dataType: string,
): DataSeries[] {
  const direction = getDirection(dataType);
  const { rows, change } = copyToExtend(held);
  for (const [key, parts] of groupBy(page, (part) => part.key)) {
    const points = parts.length > 1 ? parts.flatMap(({ data }) => data) : parts[0].data;
    change(key, (series) => ({
      ...(series ?? parts[0]),
      data: addPoints(series?.data ?? [], points, direction),
    }));
  }
  return rows;
}
