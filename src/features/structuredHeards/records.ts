import { readHeardText } from '@/features/heards/heardText';
import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import { tName } from '@/i18n/t';
import { type DatePreferences, formatDateByCulture } from '@/utils/dates';
import { isRecord } from '@/utils/shape';
import { convertToPascal } from '@/utils/texts';

/** Live items of all kinds arrive in the same channel, so this checks the kind. */
export const isHeardOfMarket = (item: unknown, market: string): item is StructuredHeardRecord =>
  isRecord(item) && typeof item.id === 'string' && item.market === market && 'heard_type' in item;

function formatRecord(record: StructuredHeardRecord, preferences: DatePreferences) {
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

/**
 * Makes copies of records, with their texts and times formatted. A record always gets the same copy,
 * by which the table finds the new ones.
 */
export function createRecordFormatter(preferences: DatePreferences) {
  const made = new WeakMap<StructuredHeardRecord, StructuredHeardRecord>();

  return (record: StructuredHeardRecord): StructuredHeardRecord => {
    const shown = made.get(record) ?? formatRecord(record, preferences);
    made.set(record, shown);
    return shown;
  };
}

/**
 * "updatedDate" is headed "UPDATED DATE", and "price_qualifier_1" "PRICE QUALIFIER 1", or by their
 * names in the reader's language.
 */
export const toHeaderName = (field: string) => {
  const words = convertToPascal(field.replace(/([a-z])([A-Z\d])/g, '$1 $2'));
  return tName(words.replace('Uom', 'UOM')).toUpperCase();
};
