import type { HistoryPoint } from '@/records/prices/symbolHistory';

type Polyline = {
  /** Points of the line, for a vector drawing. */
  polyline: string;
  /** The same with the corners that close the area under it. */
  polygon: string;
  isTrendUp: boolean;
};

/**
 * Scales a price history to a drawing of that size. It fills the width, unless that stands for a
 * time of its own: then a price that is new or has ended fills its part of it.
 */
export function makePolylineData(
  points: readonly HistoryPoint[],
  width: number,
  height: number,
  period?: { from: number; to: number },
): Polyline | undefined {
  const [first, last] = [points[0], points.at(-1)];
  if (!first || !last || points.length < 2) return undefined;

  let [min, max] = [99_999_999, -99_999_999];
  for (const [, value] of points) {
    min = Math.min(min, value);
    max = Math.max(max, value);
  }
  const from = period?.from ?? first[0];
  // In some time zones, the newest price is already of tomorrow.
  const to = Math.max(period?.to ?? last[0], last[0]);
  // Points of one moment stand below each other at the left edge.
  const xScale = width / (to - from || Infinity);
  const toX = (time: number) => Math.round((time - from) * xScale);
  const yScale = max === min ? height / 2 : height / (max - min);
  const toY = (value: number) => Math.round(height - (value - min) * yScale);

  let polyline = '';
  for (const [time, value] of points) {
    polyline += `${toX(time)} ${toY(value)},`;
  }
  const [left, right] = [toX(first[0]), last[0] < to ? toX(last[0]) : width];
  return {
    polyline,
    polygon: `${polyline}${right} ${height},  ${left} ${height}, ${left} ${toY(first[1])}`,
    isTrendUp: last[1] > first[1],
  };
}
