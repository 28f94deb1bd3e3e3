/**
 * A figure for the legend, the axes and the files, so that all of them say the same. In floating
 * point 74.505 is a little less than that, and would be rounded down.
 */
export const writeFigure = (value: number, decimals?: number) =>
  (value * (1 + 1e-14)).toFixed(decimals);
