import { readDate } from '@/utils/readDate';

import { toOptions } from './facets';
import { toUTCText } from './periodValues';
import type { FilterOption } from './types';

export type MOCFilterPayload = {
  /** Midnight in UTC. */
  selectedDate: string;
  filters: { market: { label: string; value: FilterOption[] } };
};

/** The form in which a market-on-close widget saves its market and its day, "MM/DD/YYYY". */
export const formatMOCFilterToAPIPayload = (filter: {
  marketMOC: string;
  datePicker: string;
}): MOCFilterPayload => ({
  selectedDate: toUTCText(readDate(filter.datePicker, { inUTC: true })),
  filters: { market: { label: 'Market', value: toOptions([filter.marketMOC]) } },
});
