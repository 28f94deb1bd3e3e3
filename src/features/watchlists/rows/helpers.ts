import { AppConstants } from '@/constants/appConstants';
import type { PriceSymbol } from '@/records/prices/types';

/** A price in a watchlist. */
export type WatchlistRow = PriceSymbol & {
  /** A series that the user has calculated, which has no price profile. */
  isCalculation?: boolean;
};

/** The rows in the order of the codes. Of two rows of one code the later counts; others are dropped. */
export function sortFetchedSymbols<Row extends PriceSymbol>(
  rows: readonly Row[],
  codes: readonly string[],
): Row[] {
  const byCode = new Map(rows.map((row) => [row.Symbol, row]));
  return [...new Set(codes)].flatMap((code) => byCode.get(code) ?? []);
}

/** Whether a code names a price, and not a calculation. */
export function getValidSymbol(code: string, categories: readonly string[] | undefined): boolean {
  const parts = code.split('_');
  const stem = parts.length > 2 ? (parts[0] ?? '') : code;
  return !/^UC_|[+\-*/()]/.test(stem) && Boolean(categories?.length);
}

/** Stands for a code of which the service knows nothing. */
export const createPlaceholderRow = (code: string): WatchlistRow => ({
  Symbol: code,
  Description: AppConstants.NO_DATA,
});

/** The search for exactly these symbols. No code can end its own quotes. */
export const toCodesQuery = (codes: readonly string[]) =>
  `Code IN (${codes.map((code) => JSON.stringify(code)).join(',')})`;
