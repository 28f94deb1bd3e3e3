import { useSelector } from 'react-redux';

import { getPreferences } from '@/store/user/getPreferences';
import { type DateFormatOptions, formatDateByCulture } from '@/utils/dates';
import type { DateInput } from '@/utils/readDate';

/** The date and time as the signed-in user's culture writes them. */
export const useDateFormatByCulture = (
  date: DateInput | null = '',
  options: DateFormatOptions = {},
): string => formatDateByCulture(date, useSelector(getPreferences), options);
