import { createSelector } from 'reselect';

import { getKeySymbols, type WatchlistsRoot } from '@/features/watchlists/selectors';
import type { PriceSymbol } from '@/records/prices/types';
import type { RootWith } from '@/store/slices';

import { getChosen } from './slice';

export type SymbolPickerRoot = WatchlistsRoot & RootWith<'symbolPicker'>;

export const getSymbolSearch = ({ symbolPicker }: SymbolPickerRoot) => symbolPicker.searchSymbols;

export const getFacets = (state: SymbolPickerRoot) => getSymbolSearch(state).facets;

export const getFacetFilters = (state: SymbolPickerRoot) => getSymbolSearch(state).facetFilters;

export const getSelectedSymbols = ({ symbolPicker }: SymbolPickerRoot) =>
  symbolPicker.selectedItems;

/** Without those that the picker has selected by itself. */
export const getChosenSymbols = ({ symbolPicker }: SymbolPickerRoot) => getChosen(symbolPicker);

export const getSelectedSymbolsCount = (state: SymbolPickerRoot) =>
  getSelectedSymbols(state).length;

export const isSymbolSelected = (code: string) => (state: SymbolPickerRoot) =>
  getSelectedSymbols(state).some((row) => row.Symbol === code);

const getRecentSymbols = ({ watchLists }: WatchlistsRoot) => watchLists.recentViewedSymbols.items;

export const getIsRecentViewedSymbolsLoading = ({ watchLists }: WatchlistsRoot) =>
  watchLists.recentViewedSymbols.isLoading;

const without = (rows: readonly PriceSymbol[], codes: readonly string[]) =>
  rows.filter((row) => !codes.includes(row.Symbol));

/** The symbols that can be added to a list: those that it does not have yet. */
export const createSearchSymbolsSelector = (key = '') => ({
  getWLRecentViewedSymbols: createSelector([getRecentSymbols, getKeySymbols(key)], without),
  getWLSearchSymbolsData: createSelector([getSymbolSearch, getKeySymbols(key)], (found, codes) => ({
    ...found,
    data: without(found.data, codes),
  })),
});
