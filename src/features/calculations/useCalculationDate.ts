import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import type { Calculation } from '@/records/series/types';
import { readDate } from '@/utils/readDate';

/** When a calculation was last changed, in the user's time zone. */
export function useCalculationDate({ updatedDate, createdDate }: Calculation) {
  const time = readDate(updatedDate || createdDate || '', { inUTC: true });
  return useDateFormatByCulture(time || '', { useUtsOffset: true, useTimezone: true });
}
