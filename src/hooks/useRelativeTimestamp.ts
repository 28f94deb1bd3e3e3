import { useSelector } from 'react-redux';

import { getPreferences } from '@/store/user/getPreferences';
import { type DateFormatOptions, getRelativeTimestamp } from '@/utils/dates';
import type { DateInput } from '@/utils/readDate';

import { useClock } from './useNow';

/** "3 hours ago", or the date as the signed-in user's culture writes it. */
export function useRelativeTimestamp(
  date: DateInput | null | undefined,
  options?: DateFormatOptions,
): string {
  const preferences = useSelector(getPreferences);
  return useClock((now) => getRelativeTimestamp(date, preferences, now, options));
}
