import type { UnknownAction } from '@reduxjs/toolkit';
import { call, put, select } from 'typed-redux-saga';

import { AppConstants } from '@/constants/appConstants';
import { LoadType } from '@/constants/contentEnums';
import type { Facet, FacetFilters } from '@/constants/filters';
import { analyticsSearchNames, excludedDatatype } from '@/features/analytics/constants';
import { getFacetName } from '@/records/facets/searchFacets';
import { searchApi } from '@/records/search/service';
import type { Calculation } from '@/records/series/types';
import { withNotice } from '@/services/http/withNotice';
import { isSameName } from '@/utils/compare';
import { hasWords } from '@/utils/straightenQuotes';

import { searchActions } from './actions';
import { constructAnalyticsApiFacetFilter, constructApiFacetFilter } from './facetPayloads';
import { KeyType } from './keyTypes';
import { receiveFacets, updateFacets } from './newsWorkers';
import { getSearchResultByKey } from './selectors';
import type { Loaded } from './types';

// The loads of prices, curves and data sets.

const PAGE_SIZE = 20;

type PageRequest = {
  searchText: string;
  page: number;
  /** The last page, if all up to it are wanted at once. */
  end?: number;
};

type DataSource<Page> = {
  key: typeof KeyType.Symbols | typeof KeyType.ForwardCurves | typeof KeyType.Analytics;
  success: (loaded: Loaded<Page>) => UnknownAction;
  getFacets: (searchText: string) => Promise<Facet[]>;
  getPage: (request: PageRequest, chosen: FacetFilters, facets: readonly Facet[]) => Promise<Page>;
};

function withShownName(facet: Facet): Facet {
  const Name = getFacetName(facet.Name ?? '');
  return { DisplayName: Name.replaceAll('_', ' '), ...facet, Name };
}

function createWorkers<Page>({ key, success, getFacets, getPage }: DataSource<Page>) {
  const list = { dataSelector: getSearchResultByKey(key), fetchActionSuccess: success };
  const loadFacets = async (searchText: string) => (await getFacets(searchText)).map(withShownName);

  function* loadData(action: UnknownAction) {
    const { fetch } = searchActions[key];
    // The catalogues of the service do not grow by the day, and found prices are kept live.
    if (fetch.match(action) && action.payload.loadType === LoadType.CatchUp) return;
    const { searchText, facets, facetFilters, loadType, nextPage, totalResults } = yield* select(
      list.dataSelector,
    );
    const isFurther = loadType === LoadType.PageLoad;
    const page = isFurther ? nextPage : 1;
    const toEnd = isFurther && searchActions.symbols.fetch.match(action) && action.payload.toEnd;
    const count = Math.min(totalResults, AppConstants.CAP_SEARCH_RESULTS_500);
    const request = { searchText, page, end: toEnd ? Math.ceil(count / PAGE_SIZE) : undefined };
    const isFresh = loadType === LoadType.Load && fetch.match(action);
    // A choice is sent with every value of every facet, and waits for them if they are missing.
    const needsFacets = Object.keys(facetFilters).length > 0 && facets.length === 0;

    try {
      const fresh = isFresh || needsFacets ? loadFacets(searchText) : undefined;
      if (fresh) yield* receiveFacets(list, () => fresh);
      const known = needsFacets && fresh ? yield* call(() => fresh) : facets;
      const searchData = yield* call(getPage, request, facetFilters, known);
      yield* put(success({ searchData }));
    } catch (error) {
      throw toEnd ? withNotice(error, false) : error;
    }
  }

  return { loadData, updateFacets: () => updateFacets(list, loadFacets) };
}

export const symbolWorkers = createWorkers({
  key: KeyType.Symbols,
  success: searchActions.symbols.success,
  getFacets: (searchText) => searchApi.getFacets({ searchText, appendWildcard: true }),
  async getPage({ searchText, page, end = page }, chosen, facets) {
    const search = {
      searchText,
      pageSize: PAGE_SIZE,
      facetFilters: constructApiFacetFilter(chosen, facets),
      metadata:
        'Assessment_Frequency,AssessmentDate,Currency,UOM,Price,Commodity,PublishedDate,DeltaPrice',
      appendAstericks: true,
    };
    if (end <= page) return searchApi.getSymbols({ ...search, page });
    // One answer from the top takes less time than a page after the other.
    const whole = await searchApi.getSymbols({ ...search, page: 1, pageSize: end * PAGE_SIZE });
    return { ...whole, Page: end, Total: Math.ceil((whole.TotalRecordCount ?? 0) / PAGE_SIZE) };
  },
});

export const forwardCurveWorkers = createWorkers({
  key: KeyType.ForwardCurves,
  success: searchActions.forwardCurves.success,
  getFacets: (searchText) => searchApi.getForwardCurvesFacets({ searchText, appendWildcard: true }),
  getPage: (request, chosen, facets) =>
    searchApi.getForwardCurvesData({
      ...request,
      appendAstericks: true,
      facetFilters: constructApiFacetFilter(chosen, facets),
    }),
});

/** The user's calculations have a tab of their own. */
const withoutCalculations = (facet: Facet): Facet =>
  facet.Name === analyticsSearchNames.Provider
    ? {
        ...facet,
        Values: facet.Values.filter(
          ({ Value }) => !isSameName(Value, excludedDatatype.calculations),
        ),
      }
    : facet;

export const analyticsWorkers = createWorkers({
  key: KeyType.Analytics,
  success: searchActions.analytics.success,
  getFacets: async (searchText) =>
    (await searchApi.getSearchAnalyticsFacets(searchText))
      .map(withoutCalculations)
      .filter(({ Values }) => Values.length > 0),
  getPage: (request, chosen, facets) =>
    searchApi.getSearchAnalyticsData({
      ...request,
      facetFilters: constructAnalyticsApiFacetFilter(chosen, facets),
    }),
});

function findCurves(curves: Calculation[], searchText: string) {
  if (['', '*'].includes(searchText.trim())) return curves;
  return curves.filter(({ shortKey, name, symbols, uom, currency, type, shiftBy }) =>
    [shortKey, name, ...symbols, uom, currency, type, shiftBy].some((text) =>
      hasWords(text, searchText),
    ),
  );
}

export function* searchCalculatedCurvesWorker() {
  const { searchText } = yield* select(getSearchResultByKey(KeyType.CalculatedCurves));
  const { results } = yield* call(searchApi.getCalculatedCurves, searchText);
  yield* put(searchActions.calculatedCurves.success(findCurves(results, searchText)));
}
