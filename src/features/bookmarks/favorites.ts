import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { createSelector } from 'reselect';

import type { RootWith } from '@/store/slices';

import { getPageId, type PageIdentity } from './pageIds';

/** A page of the app that the user has saved. It is kept on the device only. */
export type FavoritePage = {
  /** Identifies the page among others of the same route. */
  id: string;
  route: string;
  name: string;
  /** A second line: the sector or the service line. */
  subName?: string;
  /** The params with which the page is opened. */
  routeParams: Record<string, unknown>;
  /** The screen from which the page was opened, or the origin that the page itself names. */
  fromScreen: string;
};

export type FavoritesState = {
  /** In the order in which the user sees them. */
  data: Record<string, FavoritePage>;
  editMode: boolean;
};

declare module '@/store/slices' {
  interface Slices {
    favorites: FavoritesState;
  }
}

export type FavoritesRoot = RootWith<'favorites'>;

const initialState: FavoritesState = { data: {}, editMode: false };

export const getPageKey = (page: PageIdentity) => `${page.route}-${getPageId(page)}`;

/** A page that comes again takes the place that it has. */
const toData = (pages: readonly FavoritePage[]): FavoritesState['data'] =>
  Object.fromEntries(pages.map((page) => [getPageKey(page), page]));

const favoritesSlice = createSlice({
  name: 'favorites',
  initialState,
  reducers: {
    'add-to-favorites'(state, { payload }: PayloadAction<FavoritePage>) {
      state.data = toData([...Object.values(state.data), payload]);
    },
    'remove-from-favorites'(state, { payload }: PayloadAction<PageIdentity>) {
      state.data = toData(Object.values(state.data));
      delete state.data[getPageKey(payload)];
    },
    'replace-all-favorites'(state, { payload }: PayloadAction<FavoritePage[]>) {
      state.data = toData(payload);
    },
    'edit-mode'(state, { payload }: PayloadAction<boolean>) {
      state.editMode = payload;
    },
  },
});

export const favoritesReducer = favoritesSlice.reducer;
export const {
  'add-to-favorites': addToFavorites,
  'remove-from-favorites': removeFromFavorites,
  'replace-all-favorites': replaceAllFavorites,
  'edit-mode': setFavoritesEditMode,
} = favoritesSlice.actions;

const getPages = createSelector([(state: FavoritesRoot) => state.favorites.data], (data) =>
  toData(Object.values(data)),
);

export const getFavoriteItem = (page: PageIdentity) => (state: FavoritesRoot) =>
  getPages(state)[getPageKey(page)];

export const getFavoriteItems = createSelector([getPages], (pages) => Object.values(pages));

export const getFavoriteEditMode = (state: FavoritesRoot) => state.favorites.editMode;
