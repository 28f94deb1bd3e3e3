import type { Scene } from '../markets/market';
import type { Random } from '../random';
import {
  chimney,
  column,
  height,
  lights,
  makeRidge,
  sea,
  ship,
  smoke,
  tank,
  width,
  type Light,
} from './sceneParts';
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
