import { writeDecimals } from '@/utils/decimals';

/**
 * A figure for the legend, the axes and the files, so that all of them say the same. In floating
 * point 74.505 is a little less than that, and would be rounded down.
 */
export const writeFigure = (value: number, decimals?: number) =>
  writeDecimals(value * (1 + 1e-14), decimals);

/** Makes the axis write the same figures as the legend. */
export const getFigureFormat = (decimals: number, unit = '') => ({
  type: 'custom' as const,
  formatter: (value: number) => writeFigure(value, decimals) + unit,
  minMove: 10 ** -decimals,
});
