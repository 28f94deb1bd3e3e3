import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold';
import type { TextStyle } from 'react-native';

import { platformName } from '@/platform/device/device';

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
        regular: { fontFamily: fonts.regular, fontWeight: '400' },
        bold: { fontFamily: fonts.bold, fontWeight: '600' },
      }
    : { regular: { fontFamily: fonts.regular }, bold: { fontFamily: fonts.bold } };

/** Digits of one width, so that columns of numbers stand in line and live prices do not jump. */
export const tabularFigures: Pick<TextStyle, 'fontVariant'> = { fontVariant: ['tabular-nums'] };

/** For sentences, in which hyphens as wide as digits would look like gaps. */
export const runningFigures: Pick<TextStyle, 'fontVariant'> = {
  fontVariant: ['proportional-nums'],
};

/** By family name, all that must be loaded before the first text or icon is drawn. */
export const fontFiles = {
  [fonts.regular]: Inter_400Regular,
  [fonts.bold]: Inter_600SemiBold,
  IcoMoon: require('../../assets/fonts/icomoon.ttf'),
};
