import { createTransform } from 'redux-persist';

import { AppConstants } from '@/constants/appConstants';
import { isRecord } from '@/utils/shape';

import { type LastFetchDatesState, noFetchDates } from '../lastFetchDates/lastFetchDatesState';
import type { SliceName } from '../slices';
import { fitToInitial } from './fitToInitial';

type Times = Record<string, number>;

function keepLatest(times: Times, limit: number, saved: readonly string[] = []): Times {
  if (!isRecord(times)) return {};
  const entries = Object.entries(times);
  if (entries.length <= limit) return times;
  const rank = (id: string) => Number(saved.includes(id));
  return Object.fromEntries(
    entries.sort(([idA, a], [idB, b]) => rank(idB) - rank(idA) || b - a).slice(0, limit),
  );
}

/** Only the newest saved articles, and what was fetched last, survive a restart. */
export const lastFetchDatesTransform = createTransform<LastFetchDatesState, LastFetchDatesState>(
  // Until its reducer has been loaded, the slice is whatever was stored.
  (dates) => ({
    ...dates,
    article: keepLatest(dates?.article, AppConstants.ARTICLES_LIMIT, dates?.savedArticles),
    priceProfile: keepLatest(dates?.priceProfile, AppConstants.SYMBOLS_LIMIT),
  }),
  // The slice may be written again before its reducer has been loaded and has checked it.
  (dates) => fitToInitial(noFetchDates, dates),
  { whitelist: ['lastFetchDates'] satisfies SliceName[] },
);
