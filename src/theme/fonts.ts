import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular';
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold';
import type { TextStyle } from 'react-native';

/** Family names of the app's type. */
export const fonts = {
  regular: 'Inter-Regular',
  bold: 'Inter-SemiBold',
} as const;

/** Digits of one width, so that columns of numbers stand in line and live prices do not jump. */
export const tabularFigures: Pick<TextStyle, 'fontVariant'> = { fontVariant: ['tabular-nums'] };

/** By family name, all that must be loaded before the first text or icon is drawn. */
export const fontFiles = {
  [fonts.regular]: Inter_400Regular,
  [fonts.bold]: Inter_600SemiBold,
  IcoMoon: require('../../assets/fonts/icomoon.ttf'),
};
