import { createTransform } from 'redux-persist';

import { AppConstants } from '@/constants/appConstants';

import type { LastFetchDatesState } from '../lastFetchDates/lastFetchDatesState';

type Times = Record<string, number>;

function keepLatest(times: Times, limit: number): Times {
  const entries = Object.entries(times);
  if (entries.length <= limit) return times;
  return Object.fromEntries(entries.sort(([, a], [, b]) => b - a).slice(0, limit));
}

/** Only the articles and price profiles fetched last survive a restart. */
export const lastFetchDatesTransform = createTransform<LastFetchDatesState, LastFetchDatesState>(
  (dates) => ({
    ...dates,
    article: keepLatest(dates.article, AppConstants.ARTICLES_LIMIT),
    priceProfile: keepLatest(dates.priceProfile, AppConstants.SYMBOLS_LIMIT),
  }),
  (dates) => dates,
  { whitelist: ['lastFetchDates'] },
);
