import { createAction, createReducer } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters } from '@/constants/filters';
import type { PriceSymbol, SymbolPage } from '@/records/prices/types';
import {
  createPagingReducerHandler,
  type PagingState,
  restartList,
} from '@/store/createPagingReducerHandler';

export type SymbolSearch = PagingState<PriceSymbol> & {
  searchText: string;
  totalResults: number;
  facets: readonly Facet[];
  facetFilters: FacetFilters;
};

/** The search and the ticked symbols while the user adds to a watchlist. Never stored. */
export type SymbolPickerState = {
  /** In the order in which they were ticked. */
  selectedItems: PriceSymbol[];
  /** The prices that the picker has selected by itself. A search deselects them. */
  suggestedCodes: string[];
  searchSymbols: SymbolSearch;
};

declare module '@/store/slices' {
  interface Slices {
    symbolPicker: SymbolPickerState;
  }
}

export const search = createAction(
  'watchlist/search-symbols',
  (searchText: string, loadType: LoadType) => ({ payload: { searchText, loadType } }),
);
/** A page, or the facets, which come by themselves. */
export const searchSuccess = createAction<{
  searchData?: SymbolPage;
  facetsData?: readonly Facet[];
}>('watchlist/search-symbols-success');
export const searchFail = createAction<unknown>('watchlist/search-symbols-fail');
export const setFacetFilters = createAction<FacetFilters>('watchlist/set-facet-filters');
export const updateFacets = createAction('watchlist/update-facets');
export const toggleSymbols = createAction<{ symbols: readonly PriceSymbol[]; isChecked: boolean }>(
  'watchlist/toggle-symbol',
);
/** Selects prices that the user may want, unless something is selected already. */
export const suggestSymbols = createAction<readonly PriceSymbol[]>('watchlist/suggest-symbols');
export const clearSelectedSymbols = createAction('watchlist/clear-selected-symbols');

const paging = createPagingReducerHandler();

const noSearch: SymbolSearch = {
  ...paging.getDefaults(),
  searchText: '',
  totalResults: 0,
  facets: [],
  facetFilters: {},
};

const initialState: SymbolPickerState = {
  selectedItems: [],
  suggestedCodes: [],
  searchSymbols: noSearch,
};

/** The prices that the user has ticked. */
export const getChosen = ({ selectedItems, suggestedCodes }: SymbolPickerState) =>
  selectedItems.filter((row) => !suggestedCodes.includes(row.Symbol));

export const symbolPickerReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(search, (state, { payload: { searchText, loadType } }): SymbolPickerState => {
      // The filters of another search do not apply to this one.
      const held: SymbolSearch =
        searchText === state.searchSymbols.searchText ? state.searchSymbols : noSearch;
      return {
        selectedItems: getChosen(state),
        suggestedCodes: [],
        searchSymbols: { ...paging.start(held, loadType), searchText },
      };
    })
    .addCase(setFacetFilters, (state, { payload: facetFilters }): SymbolPickerState => ({
      ...state,
      searchSymbols: { ...state.searchSymbols, ...restartList<PriceSymbol>(), facetFilters },
    }))
    .addCase(searchSuccess, (state, { payload: { searchData, facetsData } }): SymbolPickerState => {
      const held: SymbolSearch = state.searchSymbols;
      const searchSymbols: SymbolSearch = {
        ...held,
        ...(searchData && {
          ...paging.success(held, searchData.Items, searchData.Page, searchData.Total),
          totalResults: searchData.TotalRecordCount,
        }),
        facets: facetsData ?? held.facets,
      };
      return { ...state, searchSymbols };
    })
    .addCase(searchFail, (state, { payload }) => {
      state.searchSymbols = paging.fail(state.searchSymbols, payload);
    })
    .addCase(toggleSymbols, (state, { payload: { symbols, isChecked } }) => {
      const codes = new Set(symbols.map((row) => row.Symbol));
      const others = state.selectedItems.filter((row) => !codes.has(row.Symbol));
      state.selectedItems = isChecked ? [...others, ...symbols] : others;
      state.suggestedCodes = state.suggestedCodes.filter((code) => !codes.has(code));
    })
    .addCase(suggestSymbols, (state, { payload: symbols }) => {
      if (getChosen(state).length > 0) return;
      state.selectedItems = [...symbols];
      state.suggestedCodes = symbols.map((row) => row.Symbol);
    })
    .addCase(clearSelectedSymbols, (state) => {
      if (state.selectedItems.length > 0) state.selectedItems = [];
    });
});
