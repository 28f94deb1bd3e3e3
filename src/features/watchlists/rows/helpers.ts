import { AppConstants } from '@/constants/appConstants';
import type { PriceSymbol } from '@/records/prices/types';

/** A price in a watchlist. */
export type WatchlistRow = PriceSymbol & {
  /** A calculated series of the user, which has no price profile. */
  isCalculation?: boolean;
};

/** The loaded rows of a list, and the codes for which they were requested. */
export type KeptRows = { data: WatchlistRow[]; symbolCodes?: string[] };

const hasNoData = ({ Description }: PriceSymbol) => Description === AppConstants.NO_DATA;

/**
 * The rows in the order of the codes, those without data last, and without those of other symbols.
 * If a code has two rows, the later one is used.
 */
export function sortFetchedSymbols<Row extends PriceSymbol>(
  rows: readonly Row[],
  codes: readonly string[],
): Row[] {
  const byCode = new Map(rows.map((row) => [row.Symbol, row]));
  const sorted = [...new Set(codes)].flatMap((code) => byCode.get(code) ?? []);
  return [...sorted.filter((row) => !hasNoData(row)), ...sorted.filter(hasNoData)];
}

/** Whether a code names a price, and not a calculation. */
export function getValidSymbol(code: string, categories: readonly string[] | undefined): boolean {
  const parts = code.split('_');
  const stem = parts.length > 2 ? (parts[0] ?? '') : code;
  return !/^UC_|[+\-*/()]/.test(stem) && Boolean(categories?.length);
}

/** All rows of a list, with one for each code that the service does not know, or no longer. */
export function withMissingRows(
  rows: readonly WatchlistRow[],
  codes: readonly string[],
): WatchlistRow[] {
  const found = new Set(rows.map((row) => row.Symbol));
  const missing = codes.filter((code) => !found.has(code));
  return [...rows, ...missing.map((code) => ({ Symbol: code, Description: AppConstants.NO_DATA }))];
}

/** The search for exactly these symbols. Quotes in a code are escaped. */
export const toCodesQuery = (codes: readonly string[]) =>
  `Code IN (${codes.map((code) => JSON.stringify(code)).join(',')})`;
