import type { Random } from '../random';
import { encodePng } from './png';

const width = 520;
const height = 297;

/** From far below the norm to far above it. */
const ramp = [
  [38, 52, 122],
  [62, 104, 178],
  [116, 168, 214],
  [188, 217, 235],
  [244, 244, 240],
  [250, 217, 168],
  [240, 160, 96],
  [214, 92, 62],
  [150, 32, 46],
] as const;

/** Smooth hills and hollows between -1 and 1. */
function makeField(random: Random, columns: number, rows: number) {
  const heights = Float64Array.from(
    { length: (columns + 2) * (rows + 2) },
    () => random.next() * 2 - 1,
  );
  const ease = (part: number) => part * part * (3 - 2 * part);
  return (x: number, y: number) => {
    const [left, top] = [Math.floor(x * columns), Math.floor(y * rows)];
    const [across, down] = [ease(x * columns - left), ease(y * rows - top)];
    const at = (column: number, row: number) => heights[row * (columns + 2) + column] ?? 0;
    const upper = at(left, top) * (1 - across) + at(left + 1, top) * across;
    const lower = at(left, top + 1) * (1 - across) + at(left + 1, top + 1) * across;
    return upper * (1 - down) + lower * down;
  };
}

/** How far temperatures are expected from the norm, in bands with lines between them. */
export function drawWeatherMap(random: Random) {
  const large = makeField(random, 4, 3);
  const small = makeField(random, 11, 7);
  const land = makeField(random, 7, 5);
  const detail = makeField(random, 40, 24);
  const levels = new Float32Array(width * height);
  const shore = new Float32Array(width * height);
  for (let y = 0; y < height; y += 1) {
    for (let x = 0; x < width; x += 1) {
      const [u, v] = [x / width, y / height];
      levels[y * width + x] = (large(u, v) * 0.78 + small(u, v) * 0.22 + 1) * 0.5 * ramp.length;
      shore[y * width + x] = land(u, v) + detail(u, v) * 0.22;
    }
  }

  return encodePng(width, height, (x, y) => {
    const place = y * width + x;
    const band = Math.min(ramp.length - 1, Math.max(0, Math.floor(levels[place] ?? 0)));
    const [red, green, blue] = ramp[band] ?? ramp[4];
    const isLand = (shore[place] ?? 0) > 0;
    const isShore =
      x > 0 &&
      y > 0 &&
      (isLand !== (shore[place - 1] ?? 0) > 0 || isLand !== (shore[place - width] ?? 0) > 0);
    const isLine =
      x > 0 && y > 0 && Math.floor(levels[place - 1] ?? 0) !== Math.floor(levels[place] ?? 0);
    const isGrid = x % 65 === 0 || y % 59 === 0;
    const shade = isShore ? 0.28 : isLine ? 0.78 : isGrid ? 0.9 : isLand ? 1 : 0.94;
    return [red * shade, green * shade, blue * shade];
  });
}
