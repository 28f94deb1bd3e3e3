import type { Random } from '../random';
import { circle, element, line, polygon, rect, type Point } from './svg';

export const width = 960;
export const height = 548;

export type Light = {
  sky: string[];
  sun: string;
  /** From the hills in the distance to the foreground. */
  layers: [string, string, string, string];
  lamp: string;
};

export const lights: Light[] = [
  {
    sky: ['#2b3a67', '#b56576', '#f3b27a'],
    sun: '#ffe3b3',
    layers: ['#7d5a78', '#4f4267', '#2d2a4a', '#191a33'],
    lamp: '#ffd68a',
  },
  {
    sky: ['#6fa8d6', '#b9d8ec', '#eef5f7'],
    sun: '#ffffff',
    layers: ['#9db9c9', '#6c8ea3', '#3e6078', '#1f3d52'],
    lamp: '#f4f7f9',
  },
  {
    sky: ['#0d1b33', '#1d3557', '#456990'],
    sun: '#f1f4f8',
    layers: ['#2b4566', '#1c3150', '#11213a', '#081427'],
    lamp: '#ffcf70',
  },
  {
    sky: ['#e8a15b', '#f4c886', '#fbe9c6'],
    sun: '#fff6de',
    layers: ['#d8a878', '#a97652', '#6c4a3c', '#3a2a28'],
    lamp: '#fff1c9',
  },
];

/** A ridge from edge to edge. */
export function makeRidge(random: Random, base: number, rise: number): Point[] {
  const phases = [random.next() * 6, random.next() * 6, random.next() * 6];
  const tops = Array.from({ length: 49 }, (_, index): Point => {
    const x = (index / 48) * width;
    const wave = phases.reduce(
      (sum, phase, octave) => sum + Math.sin(x * 0.006 * 2 ** octave + phase) / 2 ** octave,
      0,
    );
    return [x, base - rise * (0.5 + wave / 3.2)];
  });
  return [...tops, [width, height], [0, height]];
}

export const chimney = (x: number, ground: number, tall: number, color: string) =>
  polygon(
    [
      [x, ground],
      [x + 5, ground - tall],
      [x + 15, ground - tall],
      [x + 20, ground],
    ],
    color,
  );

export const smoke = (random: Random, x: number, y: number) =>
  Array.from({ length: 7 }, (_, index) =>
    circle(
      x + index * 17 + random.next() * 10,
      y - index * 12 - random.next() * 8,
      9 + index * 4,
      '#ffffff',
      0.2 - index * 0.024,
    ),
  );

export const tank = (x: number, ground: number, size: number, color: string, edge: string) => [
  rect(x, ground - size * 0.55, size, size * 0.55, color, 3),
  rect(x, ground - size * 0.55, size, 5, edge, 2),
];

export const column = (x: number, ground: number, tall: number, { layers, lamp }: Light) => [
  rect(x, ground - tall, 22, tall, layers[3], 9),
  ...Array.from({ length: 4 }, (_, index) =>
    rect(x - 5, ground - tall + 26 + (index * tall) / 5, 32, 4, layers[2]),
  ),
  circle(x + 11, ground - tall - 5, 3.5, lamp),
];

export const sea = (random: Random, level: number, { layers, lamp }: Light) => [
  rect(0, level, width, height - level, layers[1]),
  ...Array.from({ length: 34 }, () => {
    const y = random.int(level + 8, height - 6);
    const x = random.int(0, width);
    const length = 20 + (y - level) * 0.6;
    return element('rect', {
      x,
      y,
      width: length,
      height: 2,
      fill: lamp,
      opacity: 0.08 + random.next() * 0.18,
    });
  }),
];

export const ship = (x: number, water: number, size: number, { layers, lamp }: Light) => [
  polygon(
    [
      [x, water - 52 * size],
      [x + 26 * size, water + 14 * size],
      [x + 520 * size, water + 14 * size],
      [x + 566 * size, water - 62 * size],
      [x + 528 * size, water - 46 * size],
    ],
    layers[3],
  ),
  polygon(
    [
      [x + 18 * size, water - 6 * size],
      [x + 26 * size, water + 14 * size],
      [x + 520 * size, water + 14 * size],
      [x + 532 * size, water - 6 * size],
    ],
    '#a33b33',
  ),
  rect(x + 34 * size, water - 128 * size, 62 * size, 78 * size, '#e9edf1', 2),
  rect(x + 28 * size, water - 146 * size, 76 * size, 20 * size, '#cfd8e0', 2),
  rect(x + 48 * size, water - 172 * size, 26 * size, 28 * size, '#e07a1f'),
  ...Array.from({ length: 5 }, (_, index) =>
    rect(x + 42 * size, water - (118 - index * 13) * size, 46 * size, 4 * size, layers[1]),
  ),
  ...Array.from({ length: 6 }, (_, index) =>
    rect(x + (140 + index * 62) * size, water - 64 * size, 44 * size, 14 * size, layers[2], 3),
  ),
  line([x + 330 * size, water - 50 * size], [x + 330 * size, water - 122 * size], layers[3], 5),
  line([x + 330 * size, water - 118 * size], [x + 392 * size, water - 74 * size], layers[3], 4),
  circle(x + 330 * size, water - 126 * size, 4, lamp),
];
