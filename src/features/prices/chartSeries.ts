import type { SymbolMetadata } from '@/records/prices/types';
import { readDecimal } from '@/utils/decimals';
import { readDay } from '@/utils/readDate';

import type { ChartSeries } from './selectors';

/** About six months. */
const PREVIEW_DAYS = 183;

/**
 * The histories as they are drawn beside their price: a price is read more often than its history,
 * whose last day moves with it.
 */
export const withLastPrice = (
  series: readonly ChartSeries[],
  price: SymbolMetadata | null | undefined,
): readonly ChartSeries[] =>
  series.map((one) => {
    const value = readDecimal(price?.Price);
    const last = one.data.at(-1);
    // The history of a code for a single value, such as the day's high, has other prices.
    if (!last || value === undefined || one.id !== price?.Symbol) return one;
    if (value === last.value || readDay(last.time) !== readDay(price.AssessedDatetime)) return one;
    return { ...one, data: [...one.data.slice(0, -1), { ...last, value }] };
  });

/** The end of the histories, which can be longer if the profile of the price has been open. */
export const getPreviewSeries = (series: readonly ChartSeries[]): readonly ChartSeries[] =>
  series.map(({ id, data }) => {
    const first = readDay(data.at(-1)?.time) - PREVIEW_DAYS;
    return { id, data: data.filter(({ time }) => readDay(time) >= first) };
  });
