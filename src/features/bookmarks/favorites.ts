import { createSlice, type PayloadAction } from '@reduxjs/toolkit';
import { createSelector } from 'reselect';

import type { RootWith } from '@/store/slices';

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

type PageKey = Pick<FavoritePage, 'id' | 'route'>;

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

/** In ids from links the commas are encoded; it is the same page. */
const getKey = ({ route, id }: PageKey) => `${route}-${id.replaceAll('%2C', ',')}`;

const favoritesSlice = createSlice({
  name: 'favorites',
  initialState,
  reducers: {
    'add-to-favorites'(state, { payload }: PayloadAction<FavoritePage>) {
      state.data[getKey(payload)] = payload;
    },
    'remove-from-favorites'(state, { payload }: PayloadAction<PageKey>) {
      delete state.data[getKey(payload)];
    },
    'replace-all-favorites'(state, { payload }: PayloadAction<FavoritePage[]>) {
      state.data = Object.fromEntries(payload.map((page) => [getKey(page), page]));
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

export const getFavoriteItem = (page: PageKey) => (state: FavoritesRoot) =>
  state.favorites.data[getKey(page)];

export const getFavoriteItems = createSelector(
  [(state: FavoritesRoot) => state.favorites.data],
  (pages) => Object.values(pages),
);

export const getFavoriteEditMode = (state: FavoritesRoot) => state.favorites.editMode;
