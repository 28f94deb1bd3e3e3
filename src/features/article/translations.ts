import { createAction, createReducer } from '@reduxjs/toolkit';

import { getOwn } from '@/utils/getOwn';

import { getLanguageShortCode } from './getLanguageShortCode';
import type { ArticleVersion } from './types';

type Translation = {
  /** The article id of the version. */
  key: string;
  UpdatedDate?: string;
  /** Short code of its language. */
  label: string;
};

export type NewsDetailsTranslationItem = {
  error: unknown;
  /** The version that the reader has chosen. */
  activeTranslation: string | null;
  data: Translation[] | null;
};

/** By the id of the article to which the versions belong; never stored. */
export type NewsDetailsTranslationsState = Record<string, NewsDetailsTranslationItem>;

declare module '@/store/slices' {
  interface Slices {
    newsDetailsTranslations: NewsDetailsTranslationsState;
  }
}

export const initialNewsDetailsTranslationItem: NewsDetailsTranslationItem = {
  error: null,
  activeTranslation: null,
  data: null,
};

export const fetchArticleTranslationsSuccess = createAction(
  'news-details-translations/fetch-translations-success',
  (parentArticleId: string, data: readonly ArticleVersion[]) => ({
    payload: { parentArticleId, data },
  }),
);
export const fetchArticleTranslationsFail = createAction(
  'news-details-translations/fetch-translations-fail',
  (parentArticleId: string, error: unknown) => ({ payload: { parentArticleId, error } }),
);
export const setActiveTranslation = createAction<{
  parentArticleId: string;
  translationId: string;
}>('news-details-translations/set-active-translation');

const initialState: NewsDetailsTranslationsState = {};

const getEntry = (state: NewsDetailsTranslationsState, id: string) =>
  getOwn(state, id) ?? (state[id] = { ...initialNewsDetailsTranslationItem });

export const newsDetailsTranslationsReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchArticleTranslationsSuccess, (state, { payload: { parentArticleId, data } }) => {
      const entry = getEntry(state, parentArticleId);
      entry.data = data.map(({ Id, UpdatedDate, Properties }): Translation => ({
        key: Id,
        UpdatedDate,
        label: getLanguageShortCode(Properties?.Language),
      }));
    })
    .addCase(fetchArticleTranslationsFail, (state, { payload: { parentArticleId, error } }) => {
      const entry = getEntry(state, parentArticleId);
      entry.error = error;
    })
    .addCase(setActiveTranslation, (state, { payload: { parentArticleId, translationId } }) => {
      const entry = getOwn(state, parentArticleId);
      if (entry) entry.activeTranslation = translationId;
    });
});
