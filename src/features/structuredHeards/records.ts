import { readHeardText } from '@/features/heards/heardText';
import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import { type DatePreferences, formatDateByCulture } from '@/utils/dates';
import { isRecord } from '@/utils/shape';

/** Live items of all kinds arrive in the same channel, so this checks the kind. */
export const isHeardOfMarket = (item: unknown, market: string): item is StructuredHeardRecord =>
  isRecord(item) && typeof item.id === 'string' && item.market === market && 'heard_type' in item;

/** A copy of the record, with its text and times formatted. */
export function formatRecord(record: StructuredHeardRecord, preferences: DatePreferences) {
  const shown = { ...record };
  if (typeof record.body === 'string') shown.body = readHeardText(record.body);
  for (const field of ['updatedDate', 'rtpTimestamp']) {
    const time = record[field];
    if (typeof time !== 'string') continue;
    shown[field] = formatDateByCulture(time, preferences, {
      useTimezone: true,
      useUtsOffset: true,
    });
  }
  return shown;
}

/** "updatedDate" is headed "UPDATED DATE", and "price_qualifier_1" "PRICE QUALIFIER 1". */
export const toHeaderName = (field: string) =>
  field
    .replace(/([a-z])([A-Z\d])/g, '$1 $2')
    .replace(/_+/g, ' ')
    .trim()
    .toUpperCase();
