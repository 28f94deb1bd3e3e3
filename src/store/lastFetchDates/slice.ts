import { createAction, createSlice } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { RehydrateAction } from '../persistence/rehydrate';
import type { LastFetchDatesState } from './lastFetchDatesState';

export const KeyType = {
  Bookmarks: 'bookmarks',
  Article: 'article',
  Watchlist: 'watchlist',
  PriceProfile: 'priceProfile',
  NewsInfographics: 'newsInfographics',
} as const;

const initialState: LastFetchDatesState = {
  bookmarks: 0,
  watchlist: 0,
  article: {},
  priceProfile: {},
  newsInfographics: {},
};

// The actions belong to features, which stand above the store, so their types are named here.
const bookmarksFetched = createAction('bookmarks/fetch-success');
const articleFetched = createAction<{ articleId: string }>('news-details/fetch-article-success');
const infographicStored = createAction<{ articleId: string }>(
  'newsInfographicsDetails/set-news-infographics-details',
);
const priceProfileFetched = createAction<{ symbolMetadata: { Symbol: string } }>(
  'priceProfiles/fetch-success',
);
const watchlistLoads = [
  'watchLists/setWatchLists',
  'watchlist/no-need-to-update-watchlists',
  'watchlist/fetch-symbols-success',
];

const lastFetchDatesSlice = createSlice({
  name: 'lastFetchDates',
  initialState,
  reducers: {},
  extraReducers: (builder) => {
    builder
      .addCase(bookmarksFetched, (state) => {
        state[KeyType.Bookmarks] = Date.now();
      })
      .addCase(articleFetched, (state, { payload }) => {
        state[KeyType.Article][payload.articleId] = Date.now();
      })
      .addCase(infographicStored, (state, { payload }) => {
        state[KeyType.NewsInfographics][payload.articleId] = Date.now();
      })
      .addCase(priceProfileFetched, (state, { payload }) => {
        state[KeyType.PriceProfile][payload.symbolMetadata.Symbol] = Date.now();
      })
      .addCase(REHYDRATE, (_state, { payload }: RehydrateAction) => ({
        ...initialState,
        ...payload?.lastFetchDates,
      }))
      .addMatcher(
        ({ type }) => watchlistLoads.includes(type),
        (state) => {
          state[KeyType.Watchlist] = Date.now();
        },
      );
  },
});

export const lastFetchDatesReducer = lastFetchDatesSlice.reducer;
