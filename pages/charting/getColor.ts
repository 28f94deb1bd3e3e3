/** The colour of a series, by its index. */
export const getColor = (palette: readonly string[], hue: number) =>
  palette[hue % palette.length] ?? '#808080';
