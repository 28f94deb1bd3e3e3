import { PixelRatio, type TextStyle } from 'react-native';

import { isIOS, platformName } from '@/platform/device/device';

/** Family names of the app's type. */
export const fonts = {
  regular: 'Inter-Regular',
  bold: 'Inter-SemiBold',
} as const;

type Typeface = Pick<TextStyle, 'fontFamily' | 'fontWeight'>;

/**
 * The type with its weight. Chinese and Japanese letters are not in it: a browser takes them from a
 * font of the system, by the weight.
 */
export const typefaces: Record<keyof typeof fonts, Typeface> =
  platformName === 'web'
    ? {
        regular: { fontFamily: `${fonts.regular}, sans-serif`, fontWeight: '400' },
        bold: { fontFamily: `${fonts.bold}, sans-serif`, fontWeight: '600' },
      }
    : { regular: { fontFamily: fonts.regular }, bold: { fontFamily: fonts.bold } };

/** Letters of one width, for text that is laid out with blanks. */
export const evenLetters: Pick<TextStyle, 'fontFamily'> = {
  fontFamily: isIOS ? 'Menlo' : 'monospace',
};

/** Digits of one width, so that columns of numbers stand in line and live prices do not jump. */
export const tabularFigures: Pick<TextStyle, 'fontVariant'> = { fontVariant: ['tabular-nums'] };

/**
 * The width that a figure needs in the user's text size. Columns of figures are at least this wide,
 * because a price that is cut off would look like a different one.
 */
export const getFigureWidth = (figure: string | number, fontSize: number): number =>
  Math.ceil(String(figure).length * 0.65 * fontSize * PixelRatio.getFontScale());

/** What holds text and has a fixed size grows with the user's text size, or text would be cut off. */
export const scaleToText = (length: number) => length * Math.max(1, PixelRatio.getFontScale());

/** For sentences, in which hyphens as wide as digits would look like gaps. */
export const runningFigures: Pick<TextStyle, 'fontVariant'> = {
  fontVariant: ['proportional-nums'],
};
