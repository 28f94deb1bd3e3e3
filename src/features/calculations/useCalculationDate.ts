import type { Calculation } from '@/features/charts/types';
import { useDateFormatByCulture } from '@/hooks/useDateFormatByCulture';
import { readDate } from '@/utils/readDate';

/** When a calculation was last changed, in the user's time zone. */
export function useCalculationDate({ updatedDate, createdDate }: Calculation) {
  const time = readDate(updatedDate || createdDate || '', { inUTC: true });
  return useDateFormatByCulture(time || '', { useUtsOffset: true, useTimezone: true });
}
