import { dark, light } from './palettes';

const channels = (hex: string) => [1, 3, 5].map((at) => parseInt(hex.slice(at, at + 2), 16) / 255);

function luminance(hex: string) {
  const [red = 0, green = 0, blue = 0] = channels(hex).map((value) =>
    value <= 0.04045 ? value / 12.92 : ((value + 0.055) / 1.055) ** 2.4,
  );
  return 0.2126 * red + 0.7152 * green + 0.0722 * blue;
}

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
