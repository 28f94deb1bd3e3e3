import { useSelector } from 'react-redux';

import { useClock } from '@/hooks/useNow';
import { getPreferences } from '@/store/user/getPreferences';
import { getUserDay } from '@/utils/dateRanges';

/** The user's present day, as midnight on this device. */
export function useToday(): number {
  const preferences = useSelector(getPreferences);
  return useClock((now) => getUserDay(now, preferences));
}
