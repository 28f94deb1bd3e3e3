const { abs, log, max, min, PI, tan } = Math;

/** In Web Mercator metres, unless a comment says degrees. */
export type Point = readonly [x: number, y: number];
export type Line = readonly Point[];
export type Box = readonly [xmin: number, ymin: number, xmax: number, ymax: number];
export type Geometry = { x: number; y: number } | { paths: Line[] } | { rings: Line[] };

const RADIUS = 6_378_137;
export const HALF_WORLD = PI * RADIUS;
const LAST_LATITUDE = 85.06;

export function project([longitude, latitude]: Point): Point {
  const angle = (max(-LAST_LATITUDE, min(LAST_LATITUDE, latitude)) * PI) / 180;
  return [(longitude * HALF_WORLD) / 180, RADIUS * log(tan(PI / 4 + angle / 2))];
}

export function getLines(geometry: Geometry): Line[] {
  if ('x' in geometry) return [[[geometry.x, geometry.y]]];
  return 'paths' in geometry ? geometry.paths : geometry.rings;
}

export function getBox(lines: readonly Line[]): Box {
  let [xmin, ymin, xmax, ymax] = [Infinity, Infinity, -Infinity, -Infinity];
  for (const line of lines) {
    for (const [x, y] of line) {
      xmin = min(xmin, x);
      ymin = min(ymin, y);
      xmax = max(xmax, x);
      ymax = max(ymax, y);
    }
  }
  return [xmin, ymin, xmax, ymax];
}

export const overlap = (one: Box, other: Box) =>
  one[0] <= other[2] && other[0] <= one[2] && one[1] <= other[3] && other[1] <= one[3];

export const widen = ([xmin, ymin, xmax, ymax]: Box, by: number): Box => [
  xmin - by,
  ymin - by,
  xmax + by,
  ymax + by,
];

export const toRing = ([xmin, ymin, xmax, ymax]: Box): Line => [
  [xmin, ymin],
  [xmin, ymax],
  [xmax, ymax],
  [xmax, ymin],
  [xmin, ymin],
];

function someSegment(lines: readonly Line[], test: (from: Point, to: Point) => boolean) {
  return lines.some((line) => line.some((to, index) => index > 0 && test(line[index - 1]!, to)));
}

/** Rings are closed, and one inside another is a hole. */
export function isInside([x, y]: Point, rings: readonly Line[]): boolean {
  let isIn = false;
  for (const ring of rings) {
    for (let index = 1; index < ring.length; index += 1) {
      const from = ring[index - 1]!;
      const to = ring[index]!;
      if (from[1] > y === to[1] > y) continue;
      if (x < from[0] + ((y - from[1]) * (to[0] - from[0])) / (to[1] - from[1])) isIn = !isIn;
    }
  }
  return isIn;
}

const isLeft = (from: Point, to: Point, [x, y]: Point) =>
  (to[0] - from[0]) * (y - from[1]) > (to[1] - from[1]) * (x - from[0]);

/** Whether any part of the geometry lies in the area. */
export function intersects(geometry: Geometry, area: readonly Line[]): boolean {
  const lines = getLines(geometry);
  const startsIn = (inner: readonly Line[], outer: readonly Line[]) =>
    inner.some(([first]) => first !== undefined && isInside(first, outer));
  return (
    startsIn(lines, area) ||
    ('rings' in geometry && startsIn(area, lines)) ||
    someSegment(lines, (a, b) =>
      someSegment(
        area,
        (c, d) => isLeft(a, b, c) !== isLeft(a, b, d) && isLeft(c, d, a) !== isLeft(c, d, b),
      ),
    )
  );
}

/** Makes a ring in degrees continue across the date line. A ring round a pole is closed there. */
export function unwrap(ring: Line): Line {
  let last = ring[0]?.[0] ?? 0;
  const points = ring.map(([longitude, latitude]): Point => {
    last = longitude + 360 * Math.round((last - longitude) / 360);
    return [last, latitude];
  });
  const [first] = points;
  if (!first || abs(last - first[0]) < 180) return points;
  return [...points, [last, -90], [first[0], -90], first];
}
