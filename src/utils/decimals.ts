import { AppConstants } from '@/constants/appConstants';

const DECIMAL = /^\s*[+-]?(\d+\.?\d*|\.\d+)(e[+-]?\d+)?\s*$/i;

/** The finite number that a value is or spells. `Number` would read null and "" as 0. */
export function readDecimal(value: unknown): number | undefined {
  const isNumeric = typeof value === 'number' || (typeof value === 'string' && DECIMAL.test(value));
  return isNumeric && Number.isFinite(Number(value)) ? Number(value) : undefined;
}

/** With this many decimals. A figure that they round to zero has no sign: "-0.00" is no value. */
export const writeDecimals = (number: number, places?: number) =>
  number.toFixed(places).replace(/^-(?=[0.]+$)/, '');

/** Formats a number with `write`. Anything that is not a finite number gives "NA". */
export function formatDecimal<Written>(
  value: unknown,
  write: (number: number) => Written,
): Written | string {
  const number = readDecimal(value);
  return number === undefined ? AppConstants.NOT_ACCOUNTED_TEXT : write(number);
}

/** Rounds down on the decimal digits: in floating point, 64.1 × 1000 is less than 64100. */
export function floorDecimal(number: number, places: number): number {
  const [digits, exponent] = number.toExponential().split('e');
  return Math.floor(Number(`${digits}e${Number(exponent) + places}`)) / 10 ** places;
}
