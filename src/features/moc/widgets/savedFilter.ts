import { formatMOCFilterToAPIPayload } from '@/features/workspace/filters/mocPayload';
import { defaultMOCPriceData } from '@/features/workspace/constants';
import { readFirstLabel } from '@/features/workspace/filters/savedValues';
import type { WidgetData } from '@/features/workspace/types';
import { isRecord, text } from '@/utils/shape';

import type { MOCMarketKind } from '../types';

export type MOCWidgetFilter = {
  marketMOC: string;
  /** "MM/DD/YYYY"; empty for the present day, whichever that is. */
  datePicker: string;
  isCumulative: boolean;
};

const readMarket = (filters: unknown) =>
  isRecord(filters) && isRecord(filters.market) ? readFirstLabel(filters.market.value) : undefined;

/** The day is saved as a point in time, whose date in UTC is meant. */
function readDay(instant: unknown) {
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(text.read(instant) ?? '') ?? [];
  return year && `${month}/${day}/${year}`;
}

/** The saved filter of a tab. Each kind of widget uses different names. */
export function readSavedFilter(kind: MOCMarketKind, data: WidgetData): Partial<MOCWidgetFilter> {
  if (kind === 'MOCPositionChart') {
    return {
      marketMOC: readMarket(data.selFilters),
      datePicker: readDay(data.selDate),
      isCumulative: data.selCumulativePOS === true,
    };
  }
  const filters = kind === 'All' ? data.filters : data.selectedFilters;
  return { marketMOC: readMarket(filters), datePicker: readDay(data.selectedDate) };
}

function formatMOCPositionFilterToAPIPayload(filter: MOCWidgetFilter) {
  const saved = formatMOCFilterToAPIPayload(filter);
  return {
    ...saved,
    selDate: saved.selectedDate,
    selFilters: saved.filters,
    selCumulativePOS: filter.isCumulative,
  };
}

export function toSavedFilter(kind: MOCMarketKind, filter: MOCWidgetFilter): Partial<WidgetData> {
  const { selectedDate, filters } = formatMOCFilterToAPIPayload(filter);
  switch (kind) {
    case 'All':
      return { selectedDate, filters };
    case 'MOCPositionChart':
      return formatMOCPositionFilterToAPIPayload(filter);
    case 'MOCConvergenceChart': {
      const value = filters.market.value.map((market) => ({ ...market, ...defaultMOCPriceData }));
      return { selectedDate, selectedFilters: { market: { ...filters.market, value } } };
    }
  }
}
