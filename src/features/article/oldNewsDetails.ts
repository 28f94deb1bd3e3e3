import { createAction, createReducer } from '@reduxjs/toolkit';

import { logout } from '@/store/user/slice';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import { LoadType } from './types';

/** An article of the former web site, to which old bookmarks lead. It has no content. */
export type OldNewsDetailsItem = { loadType: LoadType; error: unknown; data: null };

/** By the number of the article. */
export type OldNewsDetailsState = Record<number, OldNewsDetailsItem>;

declare module '@/store/slices' {
  interface Slices {
    oldNewsDetails: OldNewsDetailsState;
  }
}

export const initialOldNewsDetails: OldNewsDetailsItem = {
  loadType: LoadType.Idle,
  error: null,
  data: null,
};

export const fetchOldArticle = createAction<{ articleId: number; refresh: boolean }>(
  'old-news-details/fetch-article',
);
export const fetchOldArticleFail = createAction<{ articleId: number; error: unknown }>(
  'old-news-details/fetch-article-fail',
);

const initialState: OldNewsDetailsState = {};

export const oldNewsDetailsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchOldArticle, (state, { payload: { articleId, refresh } }) => {
      const isRefreshed = refresh && articleId in state;
      const loadType = isRefreshed ? LoadType.Refresh : LoadType.Load;
      state[articleId] = { ...initialOldNewsDetails, loadType };
    })
    .addCase(fetchOldArticleFail, (state, { payload: { articleId, error } }) => {
      const entry = getOwn(state, articleId);
      if (entry) write(entry, { loadType: LoadType.Idle, error });
    })
    .addCase(logout, () => initialState);
});
