import { AppConstants } from '@/constants/appConstants';

import type { PriceSymbol } from './types';

export type PriceText = string | number | null | undefined;

const signs: Record<string, string> = { USD: '$', EUR: '€', JPY: '￥' };

/**
 * The price cut, never rounded up, to three decimals. A text whose decimals are all zeros keeps
 * them.
 */
export function getMathFormatePrice(price: PriceText): string | number {
  const [, decimals] = String(price).split('.');
  if (decimals !== undefined && Number(decimals) === 0) return String(price);
  return Math.floor(Number(price ?? Number.NaN) * 1000) / 1000;
}

export const currencyNameToCode = (name: string): string =>
  Object.hasOwn(signs, name) ? (signs[name] ?? name) : name;

export const formatPrice = (currencyName: string, value: PriceText): string =>
  `${value}${currencyNameToCode(currencyName)}`;

type PriceValues = {
  /** Shown first. */
  priceValue: PriceText;
  /** With all its digits. */
  priceOriginalValue: PriceText;
};

/** Both texts of a price. `decorate` finishes those that do not carry their unit themselves. */
export function getPriceValues(
  { Price, Currency = '', UOM = '' }: Pick<PriceSymbol, 'Price' | 'Currency' | 'UOM'>,
  decorate: (value: PriceText) => PriceText,
): PriceValues {
  const [amount = '', unit] = String(Price ?? '').split('/');
  if (unit === undefined) {
    return {
      priceValue: decorate(getMathFormatePrice(Price)),
      priceOriginalValue: decorate(Price),
    };
  }
  const digits = amount.replace(/[^\d.-]/g, '');
  return {
    priceValue: `${Currency}${getMathFormatePrice(digits)}/${UOM}`,
    priceOriginalValue: `${Currency}${digits}/${UOM}`,
  };
}

/** Whether there is a value to show; 0 is one. */
export const hasValue = (value: unknown): boolean =>
  !(AppConstants.FALSY_VALUES as readonly unknown[]).includes(value);

export const isNotAccounted = (value: unknown): boolean =>
  value === AppConstants.NOT_ACCOUNTED_TEXT;

function formatAbsolute(value: PriceText, decimals: number): string {
  if (isNotAccounted(value)) return AppConstants.NOT_ACCOUNTED_TEXT;
  return Math.abs(Number.parseFloat(String(value))).toFixed(decimals);
}

/** The size of a change; its direction is shown by other means. */
export const valueFormatted = (value: PriceText): string => formatAbsolute(value, 3);

export const percentFormatted = (percent: PriceText): string =>
  isNotAccounted(percent) ? AppConstants.NOT_ACCOUNTED_TEXT : `${formatAbsolute(percent, 2)}%`;
