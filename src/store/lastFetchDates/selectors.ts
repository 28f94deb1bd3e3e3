import type { LastFetchDatesState } from './lastFetchDatesState';

export type LastFetchDatesRoot = { lastFetchDates: LastFetchDatesState };

export const getBookmarksLastFetchDate = (state: LastFetchDatesRoot) =>
  state.lastFetchDates.bookmarks;

export const getArticleLastFetchDate = (id?: string | null) => (state: LastFetchDatesRoot) =>
  id ? state.lastFetchDates.article[id] : null;

export const getPriceProfilesLastFetchDate = (symbol: string) => (state: LastFetchDatesRoot) =>
  state.lastFetchDates.priceProfile[symbol];

export const getNewsInfographicsLastFetchDate =
  (id?: string | null) => (state: LastFetchDatesRoot) =>
    id ? state.lastFetchDates.newsInfographics[id] : null;
