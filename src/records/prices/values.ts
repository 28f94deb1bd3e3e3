import { AppConstants } from '@/constants/appConstants';
import { floorDecimal, formatDecimal, readDecimal } from '@/utils/decimals';

import type { PriceSymbol } from './types';

export type PriceText = string | number | null | undefined;

const signs: Record<string, string> = { USD: '$', EUR: '€', JPY: '￥' };

/** Three, or as many as show three digits of a small figure. More would be noise. */
const countDecimals = (figure: number): number => {
  const exponent = Number(figure.toExponential().split('e')[1]);
  return Math.min(Math.max(3, 2 - exponent), 6);
};

/**
 * The price with at most three decimals, rounded down; with three digits below 0.1. A text whose
 * decimals are all zeros keeps them, and anything that is not a number gives "NA".
 */
export function getMathFormatePrice(price: PriceText): string | number {
  return formatDecimal(price, (number) =>
    /\.0*$/.test(String(price)) ? String(price) : floorDecimal(number, countDecimals(number)),
  );
}

export const currencyNameToCode = (name: string): string =>
  Object.hasOwn(signs, name) ? (signs[name] ?? name) : name;

export const formatPrice = (currencyName: string, value: PriceText): string =>
  formatDecimal(value, () => `${value}${currencyNameToCode(currencyName)}`);

/** What is left of "81.25 USD/BBL" without its currency and its unit. */
const getAmount = (price: PriceText) => String(price).replace(/\/.*|[^\d.-]/g, '');

/** A price as the service wrote it, with whatever unit; "NA" when it holds no number. */
export const getWrittenPrice = (price: PriceText): string =>
  formatDecimal(readDecimal(price) ?? getAmount(price), () => String(price));

type PriceValues = {
  /** Shown first. */
  priceValue: PriceText;
  /** With all its digits. */
  priceOriginalValue: PriceText;
};

/**
 * Both texts of a price. `decorate` adds the unit to a text that has none yet; "NA" gets neither
 * currency nor unit.
 */
export function getPriceValues(
  { Price, Currency, UOM }: Pick<PriceSymbol, 'Price' | 'Currency' | 'UOM'>,
  decorate: (value: PriceText) => PriceText,
): PriceValues {
  const [, unit] = String(Price).split('/');
  const amount = unit === undefined ? Price : getAmount(Price);
  const finish = (value: PriceText) =>
    formatDecimal(amount, () =>
      unit === undefined ? decorate(value) : `${Currency ?? ''}${value}/${UOM || unit}`,
    );
  return { priceValue: finish(getMathFormatePrice(amount)), priceOriginalValue: finish(amount) };
}

/** Whether there is a value to show; 0 is one. */
export const hasValue = (value: unknown): boolean =>
  !(AppConstants.FALSY_VALUES as readonly unknown[]).includes(value);

export const isNotAccounted = (value: unknown): boolean =>
  value === AppConstants.NOT_ACCOUNTED_TEXT;

/** Whatever follows the number is left out. */
const formatAbsolute = (value: PriceText, write: (size: number) => string): string =>
  formatDecimal(Number.parseFloat(String(value)), (number) => write(Math.abs(number)));

/** A change without its sign: the screen shows the direction by other means. */
export const valueFormatted = (value: PriceText): string =>
  formatAbsolute(value, (size) =>
    size.toFixed(countDecimals(size)).replace(/(\.\d{3}\d*?)0+$/, '$1'),
  );

export const percentFormatted = (percent: PriceText): string =>
  formatAbsolute(percent, (size) => `${size.toFixed(2)}%`);

/** Whether a written figure can have a sign: "-0.00%" would say less than "0.00%". */
export const isSigned = (written: string): boolean => /[1-9]/.test(written);
