import { AppConstants } from '@/constants/appConstants';
import { type DatePreferences, formatDateByCulture } from '@/utils/dates';
import { formatPattern } from '@/utils/formatPattern';
import { getDeviceOffset, readDate } from '@/utils/readDate';
import { getUserOffset } from '@/utils/zoneOffsets';

import type { MOCMetadata } from './types';

/**
 * The day whose window a market shows at that moment, as order dates are written: the earlier one of
 * the market's and the reader's. In the evening of London a new day begins in Singapore, whose
 * window is still far away. A market counts as one in UTC while its time zone is not known.
 */
export function getMarketDay(now: number, timeZone: string | undefined) {
  const offset = Math.min(getUserOffset({ timeZone }, now), getDeviceOffset(now));
  return formatPattern(now, AppConstants.MOC_DATE_FORMAT, offset);
}

/** A day as the user's culture writes it. */
export const formatDay = (date: string, preferences: DatePreferences) =>
  formatDateByCulture(date, preferences, { postfixFormat: '' });

/** The instant of a time in an answer. */
export const readUpdateTime = (time: string) => readDate(time, { inUTC: true });

export type MOCWindowView = ReturnType<typeof toWindowView>;

function toWindowView(metadata: MOCMetadata) {
  const [StartHour = 0, StartMinutes = 0] = metadata.StartTime.split(':').map(Number);
  const [EndHour = 0, EndMinutes = 0] = metadata.EndTime.split(':').map(Number);
  return {
    ...metadata,
    StartHour,
    StartMinutes,
    EndHour,
    EndMinutes,
    StartTimeDisplay: metadata.StartTime.slice(0, 5),
    // They stand beside the name of a city, whose clocks may show another time.
    EndTimeDisplay: `${metadata.EndTime.slice(0, 5)} UTC`,
  };
}

/** A closing window, ready to be shown. */
export const getHeaderMetadata = (metadata: MOCMetadata | undefined) =>
  metadata ? toWindowView(metadata) : null;
