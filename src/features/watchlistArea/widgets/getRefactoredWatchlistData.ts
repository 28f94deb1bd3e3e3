import { formatAssessedDay } from '@/features/prices/rowTexts';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import type { ClosePrices, PriceSymbol } from '@/records/prices/types';
import { DAY } from '@/utils/durations';
import { getCalendarDay, readDay } from '@/utils/readDate';
import { figure, text } from '@/utils/shape';

import {
  formatPublishedDate,
  type GridPreferences,
  type SymbolGridRow,
} from '../components/grid/gridRows';

export type WidgetRow = SymbolGridRow & {
  /** The day of a price that is not of the reader's present day, as a text. */
  OtherDay: string;
} & Readonly<Record<string, unknown>>;

function getDayPrices({ Price, AssessmentDate }: PriceSymbol, record: ClosePrices | undefined) {
  // The day's price has moved on since the closing prices were read.
  const latest = `Price${AssessmentDate?.slice(0, 10).replaceAll('-', '')}`;
  const prices = Object.entries(record ?? {})
    .filter(([field]) => field !== 'Code' && field !== 'historyStatus')
    .map(([field, close]): [string, unknown] => {
      const price = (field === latest && Price) || figure.read(close);
      return [field, price === '' ? 'NA' : price];
    });
  return Object.fromEntries(prices);
}

/**
 * The rows of a widget: their dates as texts, and the closing prices of the chosen days. `today` is
 * any time of the reader's present day.
 */
export const getRefactoredWatchlistData = (
  rows: readonly (PriceSymbol & { ModifiedDateTime?: unknown })[],
  closePrices: readonly ClosePrices[],
  preferences: GridPreferences,
  today: number,
): WidgetRow[] => {
  const present = getCalendarDay(today) / DAY;
  return rows.map((row) => {
    const day = formatAssessedDay(row.AssessmentDate, preferences.culture);
    return {
      ...row,
      ModifiedDateTime: formatPublishedDate(text.read(row.ModifiedDateTime), preferences),
      AssessmentDate: day,
      OtherDay: readDay(row.AssessmentDate) === present ? '' : day,
      IsAlerted: false,
      HasNoData: isPlaceholderRow(row),
      ...getDayPrices(
        row,
        closePrices.find(({ Code }) => Code === row.Symbol),
      ),
    };
  });
};
