import { useSelector } from 'react-redux';

import { getPreferences } from '@/store/user/getPreferences';
import { type DateFormatOptions, getRelativeTimestamp } from '@/utils/dates';
import type { DateInput } from '@/utils/readDate';

/** "3 hours ago", or the date as the signed-in user's culture writes it. */
export const useRelativeTimestamp = (
  date: DateInput | null | undefined,
  options?: DateFormatOptions,
): string => getRelativeTimestamp(date, useSelector(getPreferences), options);
