import { createAction, createReducer } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { NewsTab } from '@/constants/contentEnums';
import type { ArticleResponse, NewsSearchItem } from '@/records/articles/types';
import { getRehydratedImages, type RehydrateAction } from '@/store/persistence/rehydrate';
import { write } from '@/store/write';

import { LoadType } from '../types';

export type SavedImages = Record<string, true>;

/** The pictures that are kept on the device, by article id. */
export type NewsDetailsImagesState = Record<string, SavedImages>;

/** Asks for the pictures of an article that is kept for reading offline. */
export const saveImages = createAction(
  'newsDetailsImages/save-images',
  (articleId: string, newsTab: NewsTab, articleResponse: ArticleResponse) => ({
    payload: { articleId, newsTab, articleResponse },
  }),
);
export const saveImagesSuccess = createAction(
  'newsDetailsImages/save-images-success',
  (articleId: string, images: SavedImages) => ({ payload: { articleId, images } }),
);
/** Some of the pictures could not be kept. */
export const saveImagesFail = createAction(
  'newsDetailsImages/save-images-fail',
  (articleId: string, error: unknown) => ({ payload: { articleId, error } }),
);

const noImages: NewsDetailsImagesState = {};

export const newsDetailsImagesReducer = createReducer(noImages, (builder) => {
  builder
    .addCase(saveImagesSuccess, (state, { payload: { articleId, images } }) => {
      state[articleId] = { ...state[articleId], ...images };
    })
    .addCase(REHYDRATE, (state, action: RehydrateAction) => getRehydratedImages(state, action));
});

type ViewedInfographic = {
  articleId: string;
  /** As the list of infographics had it; absent for a picture of an article. */
  newsInfographicsResponse?: NewsSearchItem;
};

export type NewsInfographicsDetailsItem = {
  loadType: LoadType;
  error: unknown;
  data: ViewedInfographic | null;
};

/** Infographics that were viewed and can be viewed offline, by id. */
export type NewsInfographicsDetailsState = Record<string, NewsInfographicsDetailsItem>;

declare module '@/store/slices' {
  interface Slices {
    newsDetailsImages: NewsDetailsImagesState;
    newsInfographicsDetails: NewsInfographicsDetailsState;
  }
}

export const initialNewsInfographicsDetailsItem: NewsInfographicsDetailsItem = {
  loadType: LoadType.Idle,
  error: null,
  data: null,
};

export const setNewsInfographicsDetails = createAction(
  'newsInfographicsDetails/set-news-infographics-details',
  (articleId: string, newsInfographicsResponse: ViewedInfographic) => ({
    payload: { articleId, newsInfographicsResponse },
  }),
);

const noInfographics: NewsInfographicsDetailsState = {};

export const newsInfographicsDetailsReducer = createReducer(noInfographics, (builder) => {
  builder.addCase(setNewsInfographicsDetails, (state, { payload }) => {
    const data = { ...payload.newsInfographicsResponse };
    write(state, { [payload.articleId]: { ...initialNewsInfographicsDetailsItem, data } });
  });
});
