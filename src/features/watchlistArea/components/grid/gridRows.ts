import type { GridHandle } from '@/components/grid/AGGridWebView';
import type { UserPreferences } from '@/constants/userPreferences';
import { formatAssessedDay } from '@/features/prices/rowTexts';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import type { PriceSymbol } from '@/records/prices/types';
import { formatDateByCulture } from '@/utils/dates';

/** The fields of a price that a table needs; its other fields are sent to the page unchanged. */
export type GridSymbol = PriceSymbol & { PublishedDate?: string | null; isCalculation?: boolean };

/** The row of a price for the page, with its dates as texts. */
export type SymbolGridRow = GridSymbol & {
  IsAlerted: boolean;
  /** The row stands for a code without a price. */
  HasNoData: boolean;
};

export type GridPreferences = Pick<
  UserPreferences,
  'culture' | 'utcOffset' | 'timeZoneAbbreviation'
>;

export const formatPublishedDate = (
  date: GridSymbol['PublishedDate'],
  preferences: GridPreferences,
) => formatDateByCulture(date, preferences, { useTimezone: true, useUtsOffset: true });

/** An unchanged price gets the same row object again, by which changes are found. */
export function createRowMaker(preferences: GridPreferences) {
  const made = new WeakMap<GridSymbol, SymbolGridRow>();

  return (item: GridSymbol, IsAlerted: boolean): SymbolGridRow => {
    const known = made.get(item);
    if (known?.IsAlerted === IsAlerted) return known;
    const row = {
      ...item,
      PublishedDate: formatPublishedDate(item.PublishedDate, preferences),
      AssessmentDate: formatAssessedDay(item.AssessmentDate, preferences.culture),
      IsAlerted,
      HasNoData: isPlaceholderRow(item),
    };
    made.set(item, row);
    return row;
  };
}

/** Sends a page that shows `before` only the changes that it needs to show `after`. */
export function sendRows(
  page: Pick<GridHandle, 'setData' | 'addItems' | 'updateItems'>,
  before: readonly SymbolGridRow[],
  after: readonly SymbolGridRow[],
) {
  if (before.some((row, index) => row.Symbol !== after[index]?.Symbol)) {
    page.setData(after);
    return;
  }
  const changed = after.slice(0, before.length).filter((row, index) => row !== before[index]);
  if (changed.length > 0) page.updateItems(changed);
  if (after.length > before.length) page.addItems(after.slice(before.length), before.length);
}
