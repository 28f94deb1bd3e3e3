import { AppConstants } from '@/constants/appConstants';
import { isPlaceholderRow } from '@/records/prices/placeholderRow';
import type { PriceSymbol } from '@/records/prices/types';
import {
  getWrittenPrice,
  isNotAccounted,
  isSigned,
  percentFormatted,
} from '@/records/prices/values';
import { getDatePattern } from '@/utils/dates';
import { DAY } from '@/utils/durations';
import { formatPattern } from '@/utils/formatPattern';
import { readDay } from '@/utils/readDate';

import { DirectionPrice } from './usePriceDirection';

/** The day of an assessment as it is written, which is the same for readers in all time zones. */
export function formatAssessedDay(date: string | null | undefined, culture: string): string {
  const day = readDay(date);
  return Number.isNaN(day) ? '' : formatPattern(day * DAY, getDatePattern(culture), 0);
}

const joinUnit = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('/');

/** "USD/bbl"; one of them alone where the other is missing. */
export const getUnitText = ({ Currency, UOM }: Pick<PriceSymbol, 'Currency' | 'UOM'>) =>
  joinUnit(Currency, UOM?.toLowerCase());

/** "PCA123 - 3/5/2024 - USD/bbl", without what is missing. */
export const joinDetails = (...parts: (string | undefined)[]) => parts.filter(Boolean).join(' - ');

type RowOptions = { culture: string; showAssessedDateinContextMenu: boolean };

/** The day of a row's price, and the row's second line: "PCA123 - 5/1/2024 - USD/bbl". */
export function getRowTexts(
  item: PriceSymbol,
  { culture, showAssessedDateinContextMenu }: RowOptions,
) {
  const assessed = item.MetadataRows?.['Assessed Date'];
  const date = formatAssessedDay(item.AssessmentDate || assessed, culture);
  const hasDate = Boolean(item.AssessmentDate || (showAssessedDateinContextMenu && assessed));
  return {
    date,
    details: hasDate ? joinDetails(item.Symbol, date, getUnitText(item)) : item.Symbol,
  };
}

type LabelOptions = {
  date: string;
  direction: DirectionPrice | null;
  /** The price is marked as one of an earlier day. */
  isOld: boolean;
  /** The lowest and the highest price of the day are shown, too. */
  hasRange?: boolean;
};

const signWords: Partial<Record<DirectionPrice, string>> = {
  [DirectionPrice.UP]: 'plus',
  [DirectionPrice.DOWN]: 'minus',
};

/** The price with all its digits, behind its currency. */
function getSpokenPrice({ Price, Currency }: PriceSymbol): string {
  const price = getWrittenPrice(Price);
  return Currency && !isNotAccounted(price) ? `${Currency}${price.replace(Currency, '')}` : price;
}

/** What a screen reader says of a whole row. What is missing is not spoken of. */
export function getRowLabel(
  item: PriceSymbol,
  { date, direction, isOld, hasRange = false }: LabelOptions,
): string {
  const { Symbol, Description = '', Currency, UOM, High, Low, DeltaPrice, DeltaPercent } = item;
  if (isPlaceholderRow(item)) return `${Symbol}, ${AppConstants.NO_DATA}`;

  const price = getSpokenPrice(item);
  const indicator = isOld && !isNotAccounted(price) ? ',Y icon,' : ',';
  const percent = DeltaPercent ? percentFormatted(DeltaPercent) : '';
  const sign = direction && isSigned(percent) ? (signWords[direction] ?? '') : '';
  const change = `${sign}${percent}, ${DeltaPrice ?? ''}, ${DeltaPrice ? (direction ?? '') : ''}`;
  const unit = item.CurrencyAndUOM || joinUnit(Currency, UOM);
  const range = hasRange && High && Low ? `High ${High}, Low ${Low}, ` : '';
  return `${Description}, ${price} ${indicator} ${Symbol}, ${date}, ${unit}, ${range}${change}`;
}
