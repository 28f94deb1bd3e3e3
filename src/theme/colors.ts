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
  /** Price series. */
  charts: [
    '#FAB81A',
    '#5B5E5E',
    '#008794',
    '#9C3B33',
    '#3D6DAC',
    '#E68136',
    '#69752E',
    '#4B3F57',
    '#A68029',
    '#61BAC3',
    '#DF6257',
    '#878787',
  ],
  /** Series of analytics, curve, calculation and workspace charts. */
  darkThemeColors: [
    '#24829a',
    '#f1a649',
    '#b92051',
    '#b280b6',
    '#b6d5dd',
    '#DC7900',
    '#54baa0',
    '#c94100',
    '#cd6083',
    '#9dcea6',
    '#125e1f',
    '#782080',
    '#aab5df',
    '#1d3baa',
    '#501555',
    '#6cabbb',
    '#9d5700',
    '#e8ae92',
    '#6b0f01',
    '#566cbf',
  ],
  lightThemeColors: [
    '#006d89',
    '#AC640C',
    '#b92051',
    '#501555',
    '#00495b',
    '#B36200',
    '#348371',
    '#c94100',
    '#C54970',
    '#125e1f',
    '#438453',
    '#782080',
    '#5C71C1',
    '#1d3baa',
    '#9C5DA2',
    '#407D8C',
    '#9d5700',
    '#BD5A28',
    '#6b0f01',
    '#566cbf',
  ],
} as const;

export type ThemeName = 'dark' | 'light';
/** The colours of one theme. */
export type Palette = (typeof colors)['dark'];
/** A key of the palettes that names a plain colour. */
export type ColorKey = Exclude<keyof Palette, 'highchart'>;
