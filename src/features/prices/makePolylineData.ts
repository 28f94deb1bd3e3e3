import type { HistoryPoint } from '@/records/prices/symbolHistory';

type Polyline = {
  /** Points of the line, for a vector drawing. */
  polyline: string;
  /** The same with the corners that close the area under it. */
  polygon: string;
  isTrendUp: boolean;
};

/** Scales a price history to a drawing of that size. */
export function makePolylineData(
  points: readonly HistoryPoint[],
  width: number,
  height: number,
): Polyline | undefined {
  const [first, last] = [points[0], points.at(-1)];
  if (!first || !last || points.length < 2) return undefined;

  let [min, max] = [99_999_999, -99_999_999];
  for (const [, value] of points) {
    min = Math.min(min, value);
    max = Math.max(max, value);
  }
  // Points of one moment stand below each other at the left edge.
  const xScale = width / (last[0] - first[0] || Infinity);
  const yScale = max === min ? height / 2 : height / (max - min);
  const toY = (value: number) => Math.round(height - (value - min) * yScale);

  let polyline = '';
  for (const [time, value] of points) {
    polyline += `${Math.round((time - first[0]) * xScale)} ${toY(value)},`;
  }
  return {
    polyline,
    polygon: `${polyline}${width} ${height},  0 ${height}, 0 ${toY(first[1])}`,
    isTrendUp: last[1] > first[1],
  };
}
