import type { Random } from '../random';
import { encodePng } from './png';

const { floor, max, min } = Math;

const width = 520;
const height = 297;

/** The colours from far below the norm to far above it. */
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

const ease = (part: number) => part * part * (3 - 2 * part);
const mix = (from: number, to: number, part: number) => from * (1 - part) + to * part;

/** Smooth hills and hollows between -1 and 1. */
function makeField(random: Random, columns: number, rows: number) {
  const stride = columns + 2;
  const heights = Float64Array.from({ length: stride * (rows + 2) }, () => random.next() * 2 - 1);
  // Called for every point of a picture, so it creates no functions and lists.
  return (x: number, y: number) => {
    const left = floor(x * columns);
    const top = floor(y * rows);
    const across = ease(x * columns - left);
    const corner = top * stride + left;
    const upper = mix(heights[corner] ?? 0, heights[corner + 1] ?? 0, across);
    const lower = mix(heights[corner + stride] ?? 0, heights[corner + stride + 1] ?? 0, across);
    return mix(upper, lower, ease(y * rows - top));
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
      const u = x / width;
      const v = y / height;
      levels[y * width + x] = (large(u, v) * 0.78 + small(u, v) * 0.22 + 1) * 0.5 * ramp.length;
      shore[y * width + x] = land(u, v) + detail(u, v) * 0.22;
    }
  }

  return encodePng(width, height, (x, y) => {
    const place = y * width + x;
    const band = min(ramp.length - 1, max(0, floor(levels[place] ?? 0)));
    const [red, green, blue] = ramp[band] ?? ramp[4];
    const isLand = (shore[place] ?? 0) > 0;
    const isShore =
      x > 0 &&
      y > 0 &&
      (isLand !== (shore[place - 1] ?? 0) > 0 || isLand !== (shore[place - width] ?? 0) > 0);
    const isLine = x > 0 && y > 0 && floor(levels[place - 1] ?? 0) !== floor(levels[place] ?? 0);
    const isGrid = x % 65 === 0 || y % 59 === 0;
    const shade = isShore ? 0.28 : isLine ? 0.78 : isGrid ? 0.9 : isLand ? 1 : 0.94;
    return [red * shade, green * shade, blue * shade];
  });
}
