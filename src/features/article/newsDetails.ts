import { createAction, createReducer, original } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { NewsTab } from '@/constants/contentEnums';
import type { ArticleResponse } from '@/records/articles/types';
import { getRehydratedArticles, type RehydrateAction } from '@/store/persistence/rehydrate';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';

import { validateAuthor, withAuthorEntries } from './authorEntries';
import { type ArticleData, LoadType, type NewsDetailsItem } from './types';

/**
 * What the user does with the article, as usage events name it. With 'sync' the app keeps a copy by
 * itself, which is no event.
 */
type Interaction = 'view' | 'download' | 'sync';

/** By article id. */
export type NewsDetailsState = Record<string, NewsDetailsItem>;

declare module '@/store/slices' {
  interface Slices {
    newsDetails: NewsDetailsState;
  }
}

export const initialNewsDetailsItem: NewsDetailsItem = {
  loadType: LoadType.Idle,
  error: null,
  data: null,
  relatedArticles: [],
};

type ArticleRequest = {
  articleId: string;
  newsTab?: NewsTab;
  location?: string;
  location_name?: string;
  interaction_type?: Interaction;
};

export type FetchArticle = ArticleRequest & { refresh: boolean; needToUploadImages: boolean };

/** `isUrgent`: the reader has opened this very article, and is not leafing through a list. */
type FetchMeta = { isUrgent: boolean };

export const fetchArticle = createAction(
  'news-details/fetch-article',
  (
    articleId: string,
    newsTab?: NewsTab,
    location?: string,
    location_name?: string,
    refresh = false,
    needToUploadImages = false,
    interaction_type: Interaction = 'view',
    isUrgent = refresh || interaction_type !== 'view',
  ): { payload: FetchArticle; meta: FetchMeta } => ({
    payload: {
      articleId,
      newsTab,
      location,
      location_name,
      refresh,
      needToUploadImages,
      interaction_type,
    },
    meta: { isUrgent },
  }),
);

export const fetchArticleSuccess = createAction(
  'news-details/fetch-article-success',
  (
    articleId: string,
    newsTab: NewsTab,
    location: string,
    location_name: string,
    articleResponse: ArticleResponse,
    interaction_type: Interaction = 'view',
    isOvertaken = false,
  ) => ({
    payload: { articleId, newsTab, location, location_name, articleResponse, interaction_type },
    /** A newer answer is known already, but the article has been read all the same. */
    meta: { isOvertaken },
  }),
);

export const fetchArticleFail = createAction(
  'news-details/fetch-article-fail',
  (articleId: string, error: unknown) => ({ payload: { articleId, error } }),
);

function getLoadType(refresh: boolean, data: ArticleData | null | undefined): LoadType {
  if (refresh) return LoadType.Refresh;
  return data ? LoadType.LoadInBackground : LoadType.Load;
}

export const newsDetailsReducer = createReducer<NewsDetailsState>({}, (builder) => {
  builder
    .addCase(fetchArticle, (state, { payload: { articleId, refresh } }) => {
      const entry = getOwn(original(state), articleId) ?? initialNewsDetailsItem;
      const loadType = getLoadType(refresh, entry.data);
      write(state, { [articleId]: { ...entry, loadType, error: null } });
    })
    .addCase(fetchArticleSuccess, (state, { payload: { articleId, articleResponse }, meta }) => {
      if (meta.isOvertaken) return;
      const { RelatedArticles = [], ...data } = articleResponse;
      const held = original(state) ?? {};
      const related = RelatedArticles.map((article): [string, NewsDetailsItem] => {
        const entry = getOwn(held, article.Id) ?? initialNewsDetailsItem;
        const Author = article.Author ? validateAuthor(article.Author) : entry.data?.Author;
        return [article.Id, { ...entry, data: { ...entry.data, ...article, Author } }];
      });
      write(state, {
        ...Object.fromEntries(related),
        [articleId]: {
          loadType: LoadType.Idle,
          error: null,
          data: withAuthorEntries(data),
          relatedArticles: RelatedArticles.map(({ Id }) => Id),
        },
      });
    })
    .addCase(fetchArticleFail, (state, { payload: { articleId, error } }) => {
      const entry = getOwn(original(state), articleId);
      if (!entry) return;
      write(state, { [articleId]: { ...entry, loadType: LoadType.Idle, error } });
    })
    .addCase(REHYDRATE, (_state, action: RehydrateAction) =>
      getRehydratedArticles(action, initialNewsDetailsItem),
    );
});
