/*
 * Holds the state of the search: one result set for each key, and what the tabs share, such as the
 * text, the recent terms and the suggestions. A fetch prepares the set of its key, and a success
 * or failure later settles it. Nearly all of this goes through change, which hands the stored set
 * to a pure step and stores what the step returns. The success cases first bring the different
 * answers into one page shape, so that receive can merge rows, totals and facets in the same way
 * for every key.
 */
import { type ActionReducerMapBuilder, createReducer, original } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { AppConstants } from '@/constants/appConstants';
import { SEARCH_TABS, type SearchTab } from '@/hub/names';
import { dropReplaced } from '@/records/reports/dropReplaced';
import type { ReportRecord } from '@/records/reports/types';
import type { AutoCompleteItem, SearchPage, WrittenContentTab } from '@/records/search/types';
import { addCurrent, addPage } from '@/store/listRows';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { renewRows, updateSymbolDataHelper } from '@/store/updateSymbolDataHelper';
import { logout } from '@/store/user/slice';
import { list, record, text } from '@/utils/shape';
import { straightenQuotes } from '@/utils/straightenQuotes';

import * as actions from './actions';
import { getKeyTypeByTabName, KeyType } from './keyTypes';
import * as steps from './resultSet';
import type { ContentKey, Loaded, SearchItems, SearchResultState } from './types';

export type ResultSets = {
  [Key in KeyType]: { searchResult: SearchResultState<SearchItems[Key]> };
};

export type SearchState = ResultSets & {
  /** Of the search field, which all tabs share. */
  searchText: string;
  /** The newest first. */
  recentSearchTerms: string[];
  showSearchHeader: boolean;
  selectedTab: SearchTab;
  symbols: {
    autoCompleteData: AutoCompleteItem[];
    autoCompleteLoading: boolean;
    autoCompleteError: unknown;
  };
  writtenContent: WrittenContentTab[];
  enhancedSearchSwitchState: boolean;
  /** Whether the selected tab is one of `writtenContent`. */
  writtenContentState: boolean;
};

/**
 * Adds this slice to the shared Slices interface by declaration merging, which is how
 * RootWith<'search'> comes to know its state.
 */
declare module '@/store/slices' {
  interface Slices {
    search: SearchState;
  }
}

/**
 * The initial sets and the load cases are both made from this list, so a new KeyType gets them by
 * itself. Its success case has to be added by hand.
 */
const keys = Object.values(KeyType);
const { contentActions, searchActions } = actions;

/**
 * Object.fromEntries loses the link between a key and its row type. With never as the item, each
 * set fits whatever row type SearchState asks for under its key.
 */
const initialSets = Object.fromEntries(
  keys.map((key) => [key, { searchResult: steps.getInitialSet(key) }]),
) as Record<KeyType, { searchResult: SearchResultState<never> }>;

/**
 * The symbols entry replaces the one that the spread brought in, so its searchResult has to be
 * spread into it again beside the suggestions.
 */
const initialState: SearchState = {
  ...initialSets,
  searchText: '',
  recentSearchTerms: [],
  showSearchHeader: true,
  selectedTab: SEARCH_TABS.Prices,
  symbols: {
    ...initialSets.symbols,
    autoCompleteData: [],
    autoCompleteLoading: false,
    autoCompleteError: null,
  },
  writtenContent: [],
  enhancedSearchSwitchState: false,
  writtenContentState: false,
};

/** Reads the original state, because reading from the draft would create a draft of every row. */
function change<Item>(
  state: object,
  key: KeyType,
  step: (set: SearchResultState<Item>) => SearchResultState<Item>,
) {
  const sets = state as Record<KeyType, { searchResult: SearchResultState<Item> }>;
  // The step sees the set as it was before the action. Calling change twice for one key in the
  // same case would therefore lose the result of the first call; combine the steps in one callback
  // instead.
  sets[key].searchResult = step(((original(state) ?? state) as typeof sets)[key].searchResult);
}

/**
 * Merges an answer into the set. Either part may be absent: without searchData the rows and the
 * total stay, and without facetsData the facets stay. getId tells the merge which rows are the
 * same.
 */
function receive<Item>(
  set: SearchResultState<Item>,
  { searchData, facetsData = set.facets, isCatchUp }: Loaded<SearchPage<Item>>,
  getId: (item: Item) => string,
): SearchResultState<Item> {
  // Without searchData this is undefined, and spreading undefined below adds nothing. The total is
  // written after the merged rows, and a missing count becomes 0.
  const page = searchData && {
    ...(isCatchUp ? addCurrent : addPage)(set, searchData, getId),
    totalResults: searchData.TotalRecordCount ?? 0,
  };
  // What comes without a page is the facets, or the news that they could not be loaded.
  const areFacetsComing = set.areFacetsComing && Boolean(searchData);
  return { ...set, ...page, facets: facetsData, areFacetsComing };
}

type SymbolResults = SearchResultState<SearchItems['symbols']>;

type Builder = ActionReducerMapBuilder<SearchState>;

/**
 * Adds the cases that the keys have in common. The success cases are added elsewhere, because
 * their answers differ in shape.
 */
function addLoads(builder: Builder, key: KeyType) {
  builder
    .addCase(searchActions[key].fetch, (state, { payload: { searchText, loadType } }) => {
      // The set is first fitted to the text and then started, both within one change, so that the
      // load type is applied to the set of the new search.
      change(state, key, (set) => steps.start(steps.forText(set, key, searchText), loadType));
      // Blank text is not remembered, and a term that is already the newest leaves the list
      // untouched, as when further pages of the same search are fetched.
      if (searchText.trim() === '' || state.recentSearchTerms[0] === searchText) return;
      // A Set keeps the first place of a duplicate, so a repeated term moves to the front: 'gas'
      // with ['oil', 'gas'] gives ['gas', 'oil'].
      const terms = new Set([searchText, ...state.recentSearchTerms]);
      state.recentSearchTerms = [...terms].slice(0, AppConstants.RECENT_SEARCH_COUNT);
    })
    .addCase(searchActions[key].fail, (state, { payload }) => {
      change(state, key, (set) => steps.fail(set, payload));
    });

  // These two keys get no setFilters case. The filters of the symbols arrive through
  // setFacetFilters, which the reducer handles below.
  if (key === KeyType.Symbols || key === KeyType.CalculatedCurves) return;
  builder.addCase(searchActions[key].setFilters, (state, { payload }) => {
    change(state, key, (set) => steps.applyFilters(set, key, payload));
  });
}

/**
 * For these keys a catch-up drops held rows that the new items replace, before the new rows are
 * merged.
 */
const reportKeys: readonly KeyType[] = [
  KeyType.MarketReports,
  KeyType.ResearchReports,
  KeyType.Profiles,
];

function addContentSuccess(builder: Builder, key: ContentKey) {
  builder.addCase(contentActions[key].success, (state, { payload }) => {
    const { searchData: page, facetsData, isFresh, isChinaUser, isCatchUp } = payload;
    // Author is emptied in all content but the upstream documents. The items are copied for this,
    // so the payload of the action stays as it was.
    const searchData =
      page && key !== KeyType.UpstreamDocuments
        ? { ...page, Items: page.Items.map((item) => ({ ...item, Author: '' })) }
        : page;
    change<ReportRecord & { Id: string }>(state, key, (set) => {
      // Only a catch-up that brought a page can replace held reports. The drop has to come before
      // receive, since afterwards old and new rows are in one list.
      const isRenewed = isCatchUp && searchData && reportKeys.includes(key);
      const held = isRenewed ? dropReplaced(set, searchData.Items) : set;
      const loaded = receive(held, { searchData, facetsData, isCatchUp }, ({ Id }) => Id);
      // The usual types are chosen from the facets, so this waits for a fresh answer that has
      // them. It works on the loaded set, which already contains the new rows and facets.
      return key === KeyType.News && isFresh && facetsData
        ? steps.chooseUsualTypes(loaded, facetsData, isChinaUser)
        : loaded;
    });
  });
}

function addDataSuccesses(builder: Builder) {
  builder
    .addCase(searchActions.symbols.success, (state, { payload: { searchData, facetsData } }) => {
      // This answer gives its number of pages as Total, while the merge takes a page with
      // TotalPages.
      const page = searchData && { ...searchData, TotalPages: searchData.Total };
      change<SearchItems['symbols']>(state, KeyType.Symbols, (set) =>
        receive(set, { searchData: page, facetsData }, (price) => price.Symbol),
      );
    })
    .addCase(searchActions.forwardCurves.success, (state, { payload }) => {
      // Curve_Code identifies a curve whose Id is null or undefined. An empty Id would still
      // count, because ?? does not skip it.
      change<SearchItems['forwardCurves']>(state, KeyType.ForwardCurves, (set) =>
        receive(set, payload, (curve) => curve.Id ?? curve.Curve_Code),
      );
    })
    .addCase(searchActions.analytics.success, (state, { payload: { searchData, facetsData } }) => {
      // The number of pages is worked out from the count: 45 datasets at 20 a page give 2.25,
      // rounded up to 3. If both numbers are 0 the division gives NaN, which || turns into 0.
      const page = searchData && {
        Items: searchData.results,
        Page: searchData.metadata.page,
        TotalPages: Math.ceil(searchData.metadata.count / searchData.metadata.pageSize) || 0,
        TotalRecordCount: searchData.metadata.count,
      };
      change<SearchItems['analytics']>(state, KeyType.Analytics, (set) =>
        receive(set, { searchData: page, facetsData }, (dataset) => dataset.key),
      );
    })
    .addCase(searchActions.calculatedCurves.success, (state, { payload: Items }) => {
      // The answer is the whole list, so it is presented as the first and only page.
      const searchData = { Items, Page: 1, TotalPages: 1, TotalRecordCount: Items.length };
      change<SearchItems['calculatedCurves']>(state, KeyType.CalculatedCurves, (set) =>
        receive(set, { searchData }, (curve) => curve.shortKey),
      );
    });
}

/**
 * The only part of the stored state that is taken back. When the shape yields nothing, the list
 * begins empty, and everything else restarts from initialState.
 */
const storedShape = record<Pick<SearchState, 'recentSearchTerms'>>({
  recentSearchTerms: list(text),
});

/**
 * Each action type may have one case only, as addCase throws on a second one. A key handled in a
 * loop must not be given the same case again further down.
 */
export const searchReducer = createReducer(initialState, (builder) => {
  for (const key of keys) addLoads(builder, key);
  for (const key of Object.keys(contentActions)) addContentSuccess(builder, key as ContentKey);
  addDataSuccesses(builder);

  builder
    .addCase(actions.setFacetFilters, (state, { payload: facets }) => {
      change(state, KeyType.Symbols, (set) => steps.applyFilters(set, KeyType.Symbols, { facets }));
    })
    .addCase(actions.setSearchText, (state, { payload }) => {
      state.searchText = straightenQuotes(payload);
    })
    .addCase(actions.fetchAutoComplete, ({ symbols }) => {
      // The old suggestions go at once, so they are not shown for the new text while it loads.
      // After a failure the list therefore stays empty beside the error.
      symbols.autoCompleteData = [];
      symbols.autoCompleteLoading = true;
      symbols.autoCompleteError = null;
    })
    .addCase(actions.fetchAutoCompleteSuccess, ({ symbols }, { payload }) => {
      symbols.autoCompleteData = payload;
      symbols.autoCompleteLoading = false;
    })
    .addCase(actions.fetchAutoCompleteFail, ({ symbols }, { payload }) => {
      symbols.autoCompleteError = payload;
      symbols.autoCompleteLoading = false;
    })
    .addCase(actions.fetchWrittenContentItemsSuccess, (state, { payload }) => {
      state.writtenContent = payload;
    })
    .addCase(actions.setEnhancedSearchState, (state, { payload }) => {
      state.enhancedSearchSwitchState = payload;
    })
    .addCase(actions.setWrittenContentState, (state, { payload }) => {
      state.writtenContentState = payload;
    })
    .addCase(actions.setSearchHeader, (state, { payload: { showHeader, activeTab } }) => {
      // Both fields are optional, and one that is absent keeps its value. A showHeader of false is
      // still taken, because ?? passes over only null and undefined.
      state.showSearchHeader = showHeader ?? state.showSearchHeader;
      state.selectedTab = activeTab ?? state.selectedTab;
    })
    .addCase(actions.setSavedSearchData, (state, { payload }) => {
      const { tab, searchString, filters, facetFilters = {} } = payload;
      const key = getKeyTypeByTabName(tab);
      state.searchText = searchString;
      // If the tab already shows this very search, its set and loaded rows are kept. Otherwise it
      // starts again from the initial set, with the saved text and choices laid over it.
      const saved = { searchText: searchString, filters, facetFilters };
      change(state, key, (set) =>
        steps.isSearchOf(set, saved) ? set : { ...steps.getInitialSet(key), ...saved },
      );
    })
    .addCase(actions.updateSymbolData, (state, { payload }) => {
      // For a symbol that is not in the list the same set is returned, so the update causes no
      // change of state and no new rows for the selectors.
      change(state, KeyType.Symbols, (set: SymbolResults): SymbolResults =>
        set.data.some((price) => price.Symbol === payload.symbol)
          ? { ...set, data: updateSymbolDataHelper(payload, set.data) }
          : set,
      );
    })
    .addCase(actions.renewSymbols, (state, { payload }) => {
      change(state, KeyType.Symbols, (set: SymbolResults): SymbolResults => ({
        ...set,
        data: renewRows(set.data, payload),
      }));
    })
    .addCase(logout, (state) => {
      state.searchText = '';
    })
    .addCase(REHYDRATE, (_state, { payload }: RehydrateAction): SearchState => ({
      ...initialState,
      recentSearchTerms: storedShape.read(payload?.search)?.recentSearchTerms ?? [],
    }));
});
