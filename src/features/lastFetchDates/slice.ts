import { createSlice, isAnyOf } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { setNewsInfographicsDetails } from '@/features/article/images/imageSlices';
import { fetchArticleSuccess } from '@/features/article/newsDetails';
import { fetchBookmarksSuccess, reserveCopies } from '@/features/bookmarks/slice';
import { fetchPriceProfileSuccess, renewPriceProfileSuccess } from '@/features/prices/actions';
import { fetchSymbolsSuccess } from '@/features/watchlists/rows/actions';
import { noNeedToUpdateWatchlists, setWatchLists } from '@/features/watchlists/slice';
import { noFetchDates } from '@/store/lastFetchDates/lastFetchDatesState';
import type { RehydrateAction } from '@/store/persistence/rehydrate';

export const KeyType = {
  Bookmarks: 'bookmarks',
  Article: 'article',
  Watchlist: 'watchlist',
  PriceProfile: 'priceProfile',
  NewsInfographics: 'newsInfographics',
} as const;

// A feature because it listens to actions of other features; the store, which they build on, only
// reads the dates.
const lastFetchDatesSlice = createSlice({
  name: 'lastFetchDates',
  initialState: noFetchDates,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(fetchBookmarksSuccess, (state) => {
        state[KeyType.Bookmarks] = Date.now();
      })
      .addCase(fetchArticleSuccess, (state, { payload }) => {
        state[KeyType.Article][payload.articleId] = Date.now();
      })
      .addCase(reserveCopies, (state, { payload }) => {
        state.savedArticles = payload;
      })
      .addCase(setNewsInfographicsDetails, (state, { payload }) => {
        state[KeyType.NewsInfographics][payload.articleId] = Date.now();
      })
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction) => ({
        ...noFetchDates,
        ...payload?.lastFetchDates,
      }))
      .addMatcher(
        isAnyOf(fetchPriceProfileSuccess, renewPriceProfileSuccess),
        (state, { payload }) => {
          state[KeyType.PriceProfile][payload.symbolMetadata.Symbol] = Date.now();
        },
      )
      .addMatcher(
        isAnyOf(setWatchLists, noNeedToUpdateWatchlists, fetchSymbolsSuccess),
        (state) => {
          state[KeyType.Watchlist] = Date.now();
        },
      );
  },
});

export const lastFetchDatesReducer = lastFetchDatesSlice.reducer;
