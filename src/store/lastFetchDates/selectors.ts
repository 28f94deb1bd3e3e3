import { getOwn } from '@/utils/getOwn';

import type { LastFetchDatesState } from './lastFetchDatesState';

export type LastFetchDatesRoot = { lastFetchDates: LastFetchDatesState };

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
