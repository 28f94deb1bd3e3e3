import { createAction, createSlice, type PayloadAction } from '@reduxjs/toolkit';

import { createFetchCommodityAction, type Commodity } from '../createFetchCommodityAction';

/** The kinds of screens that decide where the offline bar sits. */
export const OfflineScreenEnum = {
  all: 'All',
  priceProfile: 'priceProfile',
  watchlist: 'watchlist',
} as const;
export type OfflineScreen = (typeof OfflineScreenEnum)[keyof typeof OfflineScreenEnum];

/** What several parts share while the app runs; never stored. */
export type CommonDataState = {
  /** The tree of news commodities. */
  commodity: Commodity[];
  /** The commodities that the user may follow in heards. */
  heardsCommodityFilters: Commodity[];
  /** Moves the offline bar down, in layout points. */
  offileBarExtraStyle: { top: number };
  /** False while a sheet covers the main content, so that screen readers skip it. */
  importantForAccessibility: boolean;
  currentOfflineScreen: OfflineScreen;
};

declare module '@/store/slices' {
  interface Slices {
    commonData: CommonDataState;
  }
}

const initialState: CommonDataState = {
  commodity: [],
  heardsCommodityFilters: [],
  offileBarExtraStyle: { top: 0 },
  importantForAccessibility: true,
  currentOfflineScreen: OfflineScreenEnum.all,
};

export const fetchCommodity = createFetchCommodityAction('commonData');

export const fetchHeardsCommodityFilters = createAction('fetch-heards-commodity-filters');
export const fetchHeardsCommodityFiltersSuccess = createAction<{
  heardsCommodityFilters: Commodity[];
}>('fetch-heards-commodity-filters-success');
export const fetchHeardsCommodityFiltersFail = createAction<unknown>(
  'fetch-heards-commodity-filters-fail',
);

const commonDataSlice = createSlice({
  name: 'commonData',
  initialState,
  reducers: {
    'is-padding-required'(
      state,
      { payload }: PayloadAction<Pick<CommonDataState, 'offileBarExtraStyle'>>,
    ) {
      state.offileBarExtraStyle = payload.offileBarExtraStyle;
    },
    'set-offline-screen'(state, { payload }: PayloadAction<{ screenName: OfflineScreen }>) {
      state.currentOfflineScreen = payload.screenName;
    },
    'set-important-for-accessibility'(
      state,
      { payload }: PayloadAction<Pick<CommonDataState, 'importantForAccessibility'>>,
    ) {
      state.importantForAccessibility = payload.importantForAccessibility;
    },
  },
  extraReducers: (builder) => {
    builder
      .addCase(fetchCommodity.success, (state, { payload }) => {
        state.commodity = payload.data;
      })
      .addCase(fetchHeardsCommodityFiltersSuccess, (state, { payload }) => {
        state.heardsCommodityFilters = payload.heardsCommodityFilters;
      });
  },
});

export const {
  'is-padding-required': setOfflineBarExtraStyle,
  'set-offline-screen': setCurrentOfflineScreen,
  'set-important-for-accessibility': setImportantForAccessibility,
} = commonDataSlice.actions;

export const commonDataReducer = commonDataSlice.reducer;
