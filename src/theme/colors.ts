import { dark, light } from './palettes';

/** Both palettes, and the colours that do not change with the theme. */
export const colors = {
  dark,
  light,
  black: '#000000',
  white: '#ffffff',
  /** Dims what lies behind sheets. */
  scrimFade: '#00000096',
  trueBlue: '#0d71c6',
  /**
   * The lines, columns and areas of every chart. Any two of the first eight differ at a glance, also
   * for colour-blind readers.
   */
  darkThemeColors: [
    '#24829a',
    '#ffc600',
    '#aa71e3',
    '#55aa1c',
    '#00c6ff',
    '#aa5539',
    '#e38e8e',
    '#aae3c6',
    '#c6ff71',
    '#00e38e',
    '#ffc6ff',
    '#ffffc6',
    '#7155c6',
    '#ff8ee3',
    '#8e8e55',
    '#558eff',
    '#c6aa55',
    '#c63971',
    '#557100',
    '#8eaac6',
  ],
  lightThemeColors: [
    '#006d89',
    '#aa0039',
    '#391caa',
    '#398eff',
    '#558e00',
    '#aa39c6',
    '#c67171',
    '#005500',
    '#551c55',
    '#718eaa',
    '#8e5500',
    '#003971',
    '#71398e',
    '#7155e3',
    '#e355c6',
    '#aa71e3',
    '#e31c55',
    '#c61c8e',
    '#8e5571',
    '#005555',
  ],
} as const;

export type ThemeName = 'dark' | 'light';

export const getSeriesColors = (theme: ThemeName): readonly string[] =>
  theme === 'dark' ? colors.darkThemeColors : colors.lightThemeColors;

/** The colours of one theme. */
export type Palette = (typeof colors)['dark'];
/** A key of the palettes that names a plain colour. */
export type ColorKey = Exclude<keyof Palette, 'highchart'>;
