import { createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters, SearchFilters } from '@/constants/filters';
import { setDefaultAlertOptions } from '@/features/alerts/slice';
import type { AlertId, WrittenContentTab } from '@/features/alerts/types';
import type { AppliedFilters } from '@/features/news/slice';
import { getArticleId, type NewsList } from '@/records/articles/listSteps';
import type { NewsSearchPage } from '@/records/articles/types';
import { failLoad, startLoad } from '@/store/createPagingReducerHandler';
import { addPage } from '@/store/listRows';
import { createUpdateFiltersFail } from '@/store/updateFiltersFail';
import { write } from '@/store/write';

type ChosenFilters = { filters: SearchFilters; facetFilters: FacetFilters };

/** The working copy of an alert's filters, with the articles that fit them. */
export type EditorState = NewsList & {
  /** The user has chosen filters: no load replaces them. Without that, an alert keeps its own. */
  isEditMode: boolean;
  filters: SearchFilters;
  facets: Facet[];
  facetFilters: FacetFilters;
  /** Those of the alert, from before the user has chosen any. */
  ownFilters: ChosenFilters;
};

declare module '@/store/slices' {
  interface Slices {
    newsFilterEditor: EditorState;
  }
}

/** The alert that is being edited; a new one has no id and starts from the news feed's filters. */
export type EditedAlert = { id?: AlertId; tab?: WrittenContentTab };

type PreviewLoad = EditedAlert & {
  loadType: LoadType;
  /** Loads the facets first, and resets the filters to those of the alert or the feed. */
  isStart?: boolean;
};

const noPreview: NewsList = {
  data: [],
  nextPage: -1,
  loadType: LoadType.Idle,
  error: null,
  errorFrom: null,
};

const initialState: EditorState = {
  ...noPreview,
  isEditMode: false,
  filters: { region: [] },
  facets: [],
  facetFilters: {},
  ownFilters: { filters: {}, facetFilters: {} },
};

const toFields = ({ filters = initialState.filters, facets = {} }: AppliedFilters) => ({
  filters,
  facetFilters: facets,
});

const editorSlice = createSlice({
  name: 'newsFilterEditor',
  initialState,
  reducers: {
    'fetch-alerts-news'(state, { payload }: PayloadAction<PreviewLoad>) {
      write(state, startLoad(state, payload.loadType));
    },
    'fetch-alerts-news-success'(state, { payload }: PayloadAction<NewsSearchPage>) {
      write(state, addPage(state, payload, getArticleId));
    },
    'fetch-alerts-news-fail'(state, { payload }: PayloadAction<unknown>) {
      write(state, failLoad(state, payload));
    },

    /** Filters that the user has chosen, and the articles that fit them. */
    'set-filters'(state, { payload }: PayloadAction<EditedAlert & { values: AppliedFilters }>) {
      const list = { ...noPreview, data: null, loadType: LoadType.Load };
      write(state, { ...list, ...toFields(payload.values), isEditMode: true });
    },
    'set-manage-filters'(state, { payload }: PayloadAction<AppliedFilters>) {
      const chosen = toFields(payload);
      write(state, { ...chosen, ...(!state.isEditMode && { ownFilters: chosen }) });
    },

    'update-filters'(_state, _action: PayloadAction<EditedAlert>) {},
    'update-filters-success'(state, { payload }: PayloadAction<Facet[]>) {
      write(state, { facets: payload });
    },

    /** Goes on with the filters of an alert that was being edited before another one. */
    'resume-filters': (_state, { payload }: PayloadAction<EditorState>) => payload,

    'set-default-state': () => initialState,
    'set-empty-data'(state) {
      write(state, noPreview);
    },
    'set-edit-type'(state, { payload }: PayloadAction<boolean>) {
      state.isEditMode = payload;
    },
  },
  extraReducers: (builder) => {
    builder.addCase(setDefaultAlertOptions, () => initialState);
  },
});

export const {
  'fetch-alerts-news': fetchAlertNews,
  'fetch-alerts-news-success': fetchAlertNewsSuccess,
  'fetch-alerts-news-fail': fetchAlertNewsFail,
  'set-filters': setFilters,
  'set-manage-filters': setManageFilters,
  'update-filters': updateFilters,
  'update-filters-success': updateFiltersSuccess,
  'resume-filters': resumeFilters,
  'set-default-state': setDefaultState,
  'set-empty-data': setEmptyData,
  'set-edit-type': setEditMode,
} = editorSlice.actions;

/** The user sees a notice. The articles do not depend on the facets. */
export const updateFiltersFail = createUpdateFiltersFail('newsFilterEditor', (error: unknown) => ({
  payload: error,
}));

export const newsFilterEditorReducer = editorSlice.reducer;
