/** Colours of one theme. Both themes hold the same keys. */
export type Palette = {
  /** The brand: primary buttons, active tabs, marks; a fall in price; the bid side. */
  accent: string;
  /** A rise in price; the offer side. */
  long: string;
  /** A price without change. */
  orange: string;
  error: string;
  mute: string;

  link: string;
  /** Links inside article texts. */
  hyperLinkColor: string;
  /** Links that open a fuller view. */
  butterflyBlue: string;

  /** Cards, headers, sheets and menus. Six hex digits: gradients append their own alpha. */
  panel: string;
  /** The ground under the panels. */
  background: string;

  headText: string;
  bodyText: string;
  /** Secondary text and icons; also filled, under the light text of swipe buttons. */
  label: string;
  /** Faint and disabled text, placeholders. */
  fadeText: string;
  lightGray: string;
  darkGray: string;
  dimGray: string;
  grey40: string;
  grey33: string;

  /** Hairlines; the fill of an active button. */
  fadeLine: string;
  border2: string;
  pressed: string;
  fill: string;
  filterFill: string;
  greyMercury: string;
  /** Under white text. */
  snackFill: string;
  snackFill2: string;
  snackFill3: string;
  oceanBlue: string;

  calendarText: string;
  /** Text on a fill of `accent`, `long` or `orange`. */
  flashTagText: string;
  tagInfoTextUpdated: string;
  tagInfoTextCorrected: string;
  betaText: string;
  coral: string;

  /** Light in both themes: charts in articles are often dark lines on nothing. */
  imgBackground: string;
  /** `shadow1` without its opacity, so that a fade between the two keeps its hue. */
  shadow0: string;
  shadow1: string;
  shadow2: string;

  highchart: { colorText: string; colorBorderSecondary: string };
  chartBackground: string;
  gridLines: string;
  advacedChartTextColor: string;
  fadeImage: string;
  info: string;
  bottomSheet: string;
};

export const dark: Palette = {
  accent: '#e04747',
  long: '#82ad1a',
  orange: 'rgb(255,159, 10)',
  error: '#c40067',
  mute: '#e04747',

  link: '#4a8ee6',
  hyperLinkColor: '#5b9bf0',
  butterflyBlue: '#5fb0e8',

  panel: '#10141a',
  background: '#07090c',

  headText: '#f2f5f8',
  bodyText: '#cdd4dc',
  label: '#838e9c',
  fadeText: '#7b8692',
  lightGray: '#98a3b0',
  darkGray: '#a9b3bf',
  dimGray: '#8d97a4',
  grey40: '#9ca6b2',
  grey33: '#b4bdc8',

  fadeLine: '#232a34',
  border2: '#2b333e',
  pressed: '#5b6878',
  fill: '#151a21',
  filterFill: '#1a2029',
  greyMercury: '#262e39',
  snackFill: '#1f5a9e',
  snackFill2: '#1c232d',
  snackFill3: '#1a2738',
  oceanBlue: '#1b3a5c',

  calendarText: '#dfe5eb',
  flashTagText: '#0a0d11',
  tagInfoTextUpdated: '#4fb3a5',
  tagInfoTextCorrected: '#d9a441',
  betaText: '#d9a441',
  coral: '#f07f73',

  imgBackground: '#eef1f4',
  shadow0: 'rgba(0,0,0,0)',
  shadow1: 'rgba(0,0,0,0.5)',
  shadow2: 'rgba(0,0,0,0.64)',

  highchart: { colorText: '#cdd4dc', colorBorderSecondary: '#2b333e' },
  chartBackground: '#10141a',
  gridLines: '#1e252e',
  advacedChartTextColor: '#98a3b0',
  fadeImage: 'rgba(7,9,12,0.5)',
  info: '#7b8692',
  bottomSheet: '#10141a',
};

export const light: Palette = {
  accent: '#d6002a',
  // Dark enough to be read as small figures, on a panel and under white.
  long: '#007f00',
  orange: 'rgb(168,90,0)',
  error: '#c40067',
  mute: '#e04747',

  link: '#0a62c2',
  hyperLinkColor: '#0b5cb5',
  butterflyBlue: '#0a6ea3',

  panel: '#ffffff',
  background: '#f3f5f7',

  headText: '#10161d',
  bodyText: '#333d49',
  label: '#566270',
  fadeText: '#65707d',
  lightGray: '#5f6b79',
  darkGray: '#46515e',
  dimGray: '#5c6775',
  grey40: '#515c69',
  grey33: '#3a4552',

  fadeLine: '#e1e6eb',
  border2: '#d3d9e0',
  pressed: '#8b97a5',
  fill: '#f6f8fa',
  filterFill: '#ffffff',
  greyMercury: '#e4e9ee',
  snackFill: '#1c5fa8',
  snackFill2: '#e9eef3',
  snackFill3: '#e3eefa',
  oceanBlue: '#d6e6f7',

  calendarText: '#1f2933',
  flashTagText: '#ffffff',
  tagInfoTextUpdated: '#0b7468',
  tagInfoTextCorrected: '#8f5b00',
  betaText: '#8f5b00',
  coral: '#c8372b',

  imgBackground: '#ffffff',
  shadow0: 'rgba(22,34,51,0)',
  shadow1: 'rgba(22,34,51,0.12)',
  shadow2: 'rgba(0,0,0,0.64)',

  highchart: { colorText: '#333d49', colorBorderSecondary: '#d3d9e0' },
  chartBackground: '#ffffff',
  gridLines: '#e9edf1',
  advacedChartTextColor: '#5f6b79',
  fadeImage: 'rgba(243,245,247,0.5)',
  info: '#7b8692',
  bottomSheet: '#ffffff',
};
