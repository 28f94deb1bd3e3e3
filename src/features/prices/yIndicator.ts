import type { PriceSymbol } from '@/records/prices/types';
import { DAY, HOUR, MINUTE } from '@/utils/durations';
import { readDay } from '@/utils/readDate';

const SECOND = 1000;
const DEFAULT_TIMESTAMP = '16:30 UK';

/** Hours ahead of GMT at the places of assessment, the same all year. */
const offsets: Record<string, number> = { UK: 1, Singapore: 8, US: -4, Mexico: -5, GMT: 0 };

/** An assessment counts for a day, less a second. */
const lifetime = 24 * HOUR - SECOND;

/** The time during which an assessment is valid, in milliseconds; NaN when it cannot be read. */
function dateRangeForYSymbol(assessmentDate: string, timestamp: string) {
  const [, hours = '', minutes = '', region = ''] =
    /(\d\d):(\d\d)\s(\w+)/.exec(timestamp || DEFAULT_TIMESTAMP) ?? [];
  const offset = Object.hasOwn(offsets, region) ? (offsets[region] ?? Number.NaN) : Number.NaN;
  const day = readDay(assessmentDate) * DAY;
  const beforeTime = day + (Number(hours) - offset) * HOUR + Number(minutes) * MINUTE;
  return { beforeTime, afterTime: beforeTime + lifetime };
}

/** Finds prices that are from yesterday or older, and so get a "y". */
export const symbolYIndicator = {
  dateRangeForYSymbol,

  /**
   * A price whose date cannot be read must not look new. One that is out before its usual time, as
   * on a day with an early close, is today's.
   */
  isShowYIndicatorForSymbol(
    { AssessmentDate, Timestamp = '' }: Pick<PriceSymbol, 'AssessmentDate' | 'Timestamp'>,
    now: number,
  ): boolean {
    return !(now < dateRangeForYSymbol(AssessmentDate ?? '', Timestamp).afterTime);
  },
};
