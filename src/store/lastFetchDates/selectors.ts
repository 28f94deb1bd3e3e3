import { getOwn } from '@/utils/getOwn';

import type { RootWith } from '../slices';

export type LastFetchDatesRoot = RootWith<'lastFetchDates'>;

export const getBookmarksLastFetchDate = (state: LastFetchDatesRoot) =>
  state.lastFetchDates.bookmarks;

export const getWatchlistLastFetchDate = (state: LastFetchDatesRoot) =>
  state.lastFetchDates.watchlist;

export const getArticleLastFetchDate = (id?: string | null) => (state: LastFetchDatesRoot) =>
  id ? getOwn(state.lastFetchDates.article, id) : null;

export const getPriceProfilesLastFetchDate = (symbol: string) => (state: LastFetchDatesRoot) =>
  getOwn(state.lastFetchDates.priceProfile, symbol);

export const getNewsInfographicsLastFetchDate =
  (id?: string | null) => (state: LastFetchDatesRoot) =>
    id ? getOwn(state.lastFetchDates.newsInfographics, id) : null;
