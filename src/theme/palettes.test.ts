import { getSeriesColors } from './colors';
import { dark, light } from './palettes';

type Rows = readonly (readonly [number, number, number])[];

const multiply = (rows: Rows, [x = 0, y = 0, z = 0]: readonly number[]) =>
  rows.map(([a, b, c]) => a * x + b * y + c * z);

/** Red, green and blue as amounts of light. */
const readLight = (hex: string) =>
  [1, 3, 5]
    .map((at) => parseInt(hex.slice(at, at + 2), 16) / 255)
    .map((value) => (value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4));

const luminance = (hex: string) => multiply([[0.2126, 0.7152, 0.0722]], readLight(hex))[0] ?? 0;

function contrast(one: string, other: string) {
  const [low = 0, high = 0] = [luminance(one), luminance(other)].sort((a, b) => a - b);
  return (high + 0.05) / (low + 0.05);
}

const texts = [
  'accent',
  'link',
  'hyperLinkColor',
  'butterflyBlue',
  'headText',
  'bodyText',
  'label',
  'fadeText',
  'lightGray',
  'darkGray',
  'dimGray',
  'grey40',
  'grey33',
  'calendarText',
  'tagInfoTextUpdated',
  'tagInfoTextCorrected',
  'betaText',
  'coral',
] as const;

describe.each(Object.entries({ dark, light }))('the %s palette', (_, palette) => {
  test.each(texts)('%s can be read on panels and on the ground', (text) => {
    expect(contrast(palette[text], palette.panel)).toBeGreaterThanOrEqual(4.5);
    expect(contrast(palette[text], palette.background)).toBeGreaterThanOrEqual(4.5);
  });

  test('the text of swipe buttons can be made out on their fills', () => {
    for (const fill of [palette.link, palette.label, palette.accent, dark.snackFill2]) {
      expect(contrast(dark.headText, fill)).toBeGreaterThanOrEqual(3);
    }
  });
});

/** What is left of the light for readers who lack one of the three kinds of cones. */
const visions: Record<string, Rows> = {
  'full colour vision': [
    [1, 0, 0],
    [0, 1, 0],
    [0, 0, 1],
  ],
  'no red cones': [
    [0.152286, 1.052583, -0.204868],
    [0.114503, 0.786281, 0.099216],
    [-0.003882, -0.048116, 1.051998],
  ],
  'no green cones': [
    [0.367322, 0.860646, -0.227968],
    [0.280085, 0.672501, 0.047413],
    [-0.01182, 0.04294, 0.968881],
  ],
  'no blue cones': [
    [1.255528, -0.076749, -0.178779],
    [-0.078411, 0.930809, 0.147602],
    [0.004733, 0.691367, 0.3039],
  ],
};

/** A place in the OKLab space, in which equal distances look equally large. */
const toLab = (light: readonly number[]) =>
  multiply(
    [
      [0.2104542553, 0.793617785, -0.0040720468],
      [1.9779984951, -2.428592205, 0.4505937099],
      [0.0259040371, 0.7827717662, -0.808675766],
    ],
    multiply(
      [
        [0.4122214708, 0.5363325363, 0.0514459929],
        [0.2119034982, 0.6806995451, 0.1073969566],
        [0.0883024619, 0.2817188376, 0.6299787005],
      ],
      light.map((amount) => Math.min(1, Math.max(0, amount))),
    ).map(Math.cbrt),
  );

/** A just noticeable difference is about 0.02. */
const CLEAR = 0.06;

describe.each(['light', 'dark'] as const)('the series colours of the %s theme', (theme) => {
  const colors = getSeriesColors(theme);

  test.each(Object.entries(visions))('the first eight differ at a glance with %s', (_, vision) => {
    const places = colors.slice(0, 8).map((hex) => toLab(multiply(vision, readLight(hex))));
    const distances = places.flatMap((one, index) =>
      places
        .slice(0, index)
        .map((other) => Math.hypot(...one.map((x, at) => x - (other[at] ?? 0)))),
    );
    expect(Math.min(...distances)).toBeGreaterThan(CLEAR);
  });

  test('all are unlike, and stand out from the panel', () => {
    expect(new Set(colors).size).toBe(20);
    for (const color of colors)
      expect(contrast(color, { dark, light }[theme].panel)).toBeGreaterThanOrEqual(3);
  });
});
