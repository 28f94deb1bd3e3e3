import type { Scene } from '../markets/market';
import type { Random } from '../random';
import {
  circle,
  drawing,
  element,
  gradient,
  line,
  polygon,
  polyline,
  rect,
  type Point,
} from './svg';

const width = 960;
const height = 548;

interface Light {
  sky: string[];
  sun: string;
  /** From the far hills to what stands in front. */
  layers: [string, string, string, string];
  lamp: string;
}

const lights: Light[] = [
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
function makeRidge(random: Random, base: number, rise: number): Point[] {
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

const chimney = (x: number, ground: number, tall: number, color: string) =>
  polygon(
    [
      [x, ground],
      [x + 5, ground - tall],
      [x + 15, ground - tall],
      [x + 20, ground],
    ],
    color,
  );

const smoke = (random: Random, x: number, y: number) =>
  Array.from({ length: 7 }, (_, index) =>
    circle(
      x + index * 17 + random.next() * 10,
      y - index * 12 - random.next() * 8,
      9 + index * 4,
      '#ffffff',
      0.2 - index * 0.024,
    ),
  );

const tank = (x: number, ground: number, size: number, color: string, edge: string) => [
  rect(x, ground - size * 0.55, size, size * 0.55, color, 3),
  rect(x, ground - size * 0.55, size, 5, edge, 2),
];

const column = (x: number, ground: number, tall: number, { layers, lamp }: Light) => [
  rect(x, ground - tall, 22, tall, layers[3], 9),
  ...Array.from({ length: 4 }, (_, index) =>
    rect(x - 5, ground - tall + 26 + (index * tall) / 5, 32, 4, layers[2]),
  ),
  circle(x + 11, ground - tall - 5, 3.5, lamp),
];

type Draw = (random: Random, light: Light) => string[];

const drawRefinery: Draw = (random, light) => {
  const ground = 470;
  const { layers, lamp } = light;
  return [
    ...smoke(random, 706, 196),
    chimney(690, ground, 270, layers[3]),
    chimney(760, ground, 215, layers[3]),
    ...Array.from({ length: 7 }, (_, index) =>
      column(200 + index * 66 + random.int(0, 20), ground, random.int(110, 250), light),
    ).flat(),
    ...tank(44, ground, 120, layers[2], layers[1]),
    ...tank(830, ground, 110, layers[2], layers[1]),
    rect(150, ground - 46, 660, 8, layers[3]),
    rect(150, ground - 74, 660, 5, layers[2]),
    ...Array.from({ length: 12 }, (_, index) =>
      rect(160 + index * 58, ground - 74, 5, 74, layers[3]),
    ),
    rect(0, ground, width, height - ground, layers[3]),
    ...Array.from({ length: 26 }, () =>
      circle(random.int(160, 800), random.int(330, 462), 2.2, lamp, 0.9),
    ),
  ];
};

const sea = (random: Random, level: number, { layers, lamp }: Light) => [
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

const ship = (x: number, water: number, size: number, { layers, lamp }: Light) => [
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

const drawTanker: Draw = (random, light) => [
  ...sea(random, 372, light),
  ...ship(620, 384, 0.34, light),
  ...ship(random.int(90, 190), 446, 1.06, light),
];

const drawTerminal: Draw = (random, light) => {
  const { layers, lamp } = light;
  return [
    ...sea(random, 410, light),
    polygon(
      [
        [0, 372],
        [470, 372],
        [520, 410],
        [0, 410],
      ],
      layers[3],
    ),
    ...Array.from({ length: 3 }, (_, index) => {
      const x = 42 + index * 142;
      return [
        circle(x + 58, 318, 58, index % 2 ? '#dfe6ec' : '#eef2f5'),
        rect(x, 318, 116, 56, index % 2 ? '#dfe6ec' : '#eef2f5'),
        rect(x, 340, 116, 5, layers[1]),
      ];
    }).flat(),
    rect(470, 396, 330, 8, layers[3]),
    ...Array.from({ length: 8 }, (_, index) => rect(486 + index * 42, 400, 5, 40, layers[3])),
    ...Array.from({ length: 3 }, (_, index) => {
      const x = 600 + index * 46;
      return [
        line([x, 398], [x, 316], layers[3], 6),
        line([x, 318], [x + 46, 350], layers[3], 5),
        circle(x, 312, 3, lamp),
      ];
    }).flat(),
    ...ship(620, 448, 0.62, light),
  ];
};

const drawMine: Draw = (random, { layers, lamp }) => {
  const steps = Array.from({ length: 6 }, (_, index) => {
    const inset = index * 62;
    const y = 318 + index * 36;
    return polygon(
      [
        [60 + inset, y],
        [900 - inset, y],
        [860 - inset, y + 36],
        [100 + inset, y + 36],
      ],
      index % 2 ? layers[2] : layers[1],
    );
  });
  const truck = (x: number, y: number, size: number) => [
    polygon(
      [
        [x, y - 44 * size],
        [x + 92 * size, y - 52 * size],
        [x + 78 * size, y - 14 * size],
        [x + 8 * size, y - 14 * size],
      ],
      '#e0a21f',
    ),
    rect(x + 84 * size, y - 40 * size, 28 * size, 28 * size, '#c98b12', 3),
    circle(x + 24 * size, y - 8 * size, 15 * size, '#20242b'),
    circle(x + 90 * size, y - 8 * size, 15 * size, '#20242b'),
    circle(x + 113 * size, y - 20 * size, 3, lamp),
  ];
  return [
    rect(0, 318, width, height - 318, layers[3]),
    ...steps,
    ...truck(random.int(180, 260), 354, 0.62),
    ...truck(random.int(420, 520), 426, 0.8),
    ...truck(random.int(300, 380), 534, 1.5),
  ];
};

const drawField: Draw = (random, { layers }) => {
  const pump = (x: number, ground: number, size: number) => [
    polygon(
      [
        [x, ground],
        [x + 30 * size, ground - 92 * size],
        [x + 60 * size, ground],
        [x + 50 * size, ground],
        [x + 30 * size, ground - 66 * size],
        [x + 10 * size, ground],
      ],
      layers[3],
    ),
    polyline(
      [
        [x - 44 * size, ground - 112 * size],
        [x + 112 * size, ground - 78 * size],
      ],
      layers[3],
      11 * size,
    ),
    polygon(
      [
        [x - 64 * size, ground - 128 * size],
        [x - 38 * size, ground - 124 * size],
        [x - 46 * size, ground - 78 * size],
        [x - 64 * size, ground - 90 * size],
      ],
      layers[3],
    ),
    line([x - 56 * size, ground - 84 * size], [x - 56 * size, ground], layers[3], 3),
    circle(x + 104 * size, ground - 26 * size, 22 * size, layers[3]),
    line([x + 104 * size, ground - 76 * size], [x + 104 * size, ground - 26 * size], layers[3], 5),
  ];
  return [
    rect(0, 452, width, height - 452, layers[2]),
    ...pump(random.int(640, 700), 458, 0.6),
    ...pump(random.int(230, 310), 500, 1.5),
    rect(0, 498, width, height - 498, layers[3]),
  ];
};

const drawGrid: Draw = (random, { layers }) => {
  const turbine = (x: number, ground: number, tall: number) => {
    const turn = random.next() * 2;
    const blade = (angle: number): Point => [
      x + Math.cos(angle) * tall * 0.42,
      ground - tall + Math.sin(angle) * tall * 0.42,
    ];
    return [
      polygon(
        [
          [x - 5, ground],
          [x - 2.5, ground - tall],
          [x + 2.5, ground - tall],
          [x + 5, ground],
        ],
        '#f4f7f9',
      ),
      ...[0, 1, 2].map((index) =>
        line([x, ground - tall], blade(turn + (index * Math.PI * 2) / 3), '#f4f7f9', 6),
      ),
      circle(x, ground - tall, 6, '#dfe6ec'),
    ];
  };
  const pylon = (x: number, ground: number, tall: number) => [
    line([x - 30, ground], [x, ground - tall], layers[3], 5),
    line([x + 30, ground], [x, ground - tall], layers[3], 5),
    ...[0.62, 0.76, 0.9].map((part) =>
      line([x - 46, ground - tall * part], [x + 46, ground - tall * part], layers[3], 4),
    ),
  ];
  const sag = (from: Point, to: Point) =>
    polyline(
      Array.from({ length: 13 }, (_, index): Point => {
        const part = index / 12;
        const low = 4 * part * (1 - part) * 26;
        return [from[0] + (to[0] - from[0]) * part, from[1] + (to[1] - from[1]) * part + low];
      }),
      layers[3],
      2,
    );
  return [
    ...[90, 260, 410, 560, 840]
      .map((x) => turbine(x + random.int(-20, 20), 440, random.int(150, 250)))
      .flat(),
    ...pylon(240, 500, 250),
    ...pylon(720, 500, 250),
    ...[0.62, 0.76, 0.9].flatMap((part) => [
      sag([-240, 500 - 250 * part], [194, 500 - 250 * part]),
      sag([286, 500 - 250 * part], [674, 500 - 250 * part]),
      sag([766, 500 - 250 * part], [1200, 500 - 250 * part]),
    ]),
    rect(0, 498, width, height - 498, layers[3]),
  ];
};

const drawMill: Draw = (random, { layers, lamp }) => {
  const ground = 476;
  const hall = (x: number, wide: number, tall: number) => [
    rect(x, ground - tall, wide, tall, layers[3]),
    ...Array.from({ length: Math.floor(wide / 60) }, (_, index) =>
      polygon(
        [
          [x + index * 60, ground - tall],
          [x + index * 60 + 44, ground - tall - 30],
          [x + index * 60 + 60, ground - tall],
        ],
        layers[2],
      ),
    ),
    ...Array.from({ length: Math.floor(wide / 34) }, (_, index) =>
      rect(x + 10 + index * 34, ground - tall * 0.5, 18, 12, lamp),
    ),
  ];
  return [
    ...smoke(random, 250, 176),
    chimney(238, ground, 290, layers[3]),
    chimney(300, ground, 240, layers[3]),
    polygon(
      [
        [590, ground],
        [612, 250],
        [690, 250],
        [712, ground],
      ],
      layers[2],
    ),
    line([500, ground - 40], [640, 252], layers[3], 14),
    rect(604, 236, 94, 20, layers[3]),
    ...hall(40, 180, 110),
    ...hall(360, 240, 140),
    ...hall(720, 240, 96),
    circle(651, 420, 26, '#ff9d3c', 0.9),
    circle(651, 420, 46, '#ff9d3c', 0.3),
    rect(0, ground, width, height - ground, layers[3]),
  ];
};

const draws: Record<Scene, Draw> = {
  refinery: drawRefinery,
  tanker: drawTanker,
  terminal: drawTerminal,
  mine: drawMine,
  field: drawField,
  grid: drawGrid,
  mill: drawMill,
};

export const isScene = (kind: string): kind is Scene => kind in draws;

/** A picture of a place where commodities are made or moved, at one hour of the day. */
export function drawScene(kind: Scene, random: Random) {
  const light = random.pick(lights);
  const sunX = random.int(120, width - 120);
  return drawing(width, height, [
    element('defs', {}, gradient('sky', light.sky)),
    rect(0, 0, width, height, 'url(#sky)'),
    circle(sunX, 230, 92, light.sun, 0.2),
    circle(sunX, 230, 44, light.sun, 0.92),
    polygon(makeRidge(random, 400, 130), light.layers[0]),
    polygon(makeRidge(random, 440, 90), light.layers[1]),
    ...draws[kind](random, light),
  ]);
}
