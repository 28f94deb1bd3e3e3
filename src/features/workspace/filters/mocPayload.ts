import { readDate } from '@/utils/readDate';

import { toOptions } from './facets';
import { toUTCText } from './periodValues';
import type { FilterOption } from './types';

export type MOCFilterPayload = {
  /** Midnight in UTC; empty for the present day. */
  selectedDate: string;
  filters: { market: { label: string; value: FilterOption[] } };
};

/**
 * The form in which a market-on-close widget saves its market and its day: "MM/DD/YYYY", or empty
 * for the present one.
 */
export const formatMOCFilterToAPIPayload = (filter: {
  marketMOC: string;
  datePicker: string;
}): MOCFilterPayload => ({
  selectedDate: filter.datePicker && toUTCText(readDate(filter.datePicker, { inUTC: true })),
  filters: { market: { label: 'Market', value: toOptions([filter.marketMOC]) } },
});
