/*
 * Checks how the choices that a news load makes by itself are treated: they must not light the
 * filter button, and a search saved without choices must still be found. The tests call resultFunc
 * with the inputs in the order of the selectors, so they need no state.
 */
import type { FacetFilters } from '@/constants/filters';
import { toSavedSearches } from '@/features/bookmarks/searches/savedSearch';

import { initialFilters } from './initialFilters';
import { createSearchSelector } from './tabSelectors';

const item = {
  name: 'Oil',
  url: '#tavrin/insightsResult?query=oil',
  criterias: [],
  bookmarkTimestamp: '',
};
/**
 * The saved search passes through toSavedSearches, so the lookup is tested with the form that the
 * real conversion gives. Its item has no criteria, which stands for a search without choices.
 */
const searches = toSavedSearches([
  {
    id: '1',
    type: '',
    createdAtUtc: '',
    updatedAtUtc: '',
    configKey: { category: 'searchBookmarks', name: 'News Insights' },
    payload: { bookmarks: [{ category: { name: 'My Searches', items: [item] } }] },
  },
]);
/**
 * Serves as the default content types of the tab, and in some cases also as the reader's choice.
 */
const usual = { 'Content Type': ['Top News', 'News'] };

test.each([true, false])(
  'an order lights the filter button if the search has one: %s',
  (hasOrder) => {
    const { resultFunc } = createSearchSelector('news').isFilterActive;
    const chosen = { ...usual, SortBy: 'Relevancy' };
    expect(resultFunc(initialFilters.news, chosen, usual, hasOrder)).toBe(hasOrder);
    expect(resultFunc(initialFilters.news, usual, usual, hasOrder)).toBe(false);
  },
);

test.each<[FacetFilters, boolean]>([
  [{}, true],
  [usual, true],
  [{ 'Content Type': [] }, false],
  [{ ...usual, SortBy: 'Relevancy' }, true],
  [{ 'Content Type': ['News'] }, false],
  [{ ...usual, Geography: ['Europe'] }, false],
])('news with %j are the search that was saved without choices: %s', (chosen, isSaved) => {
  const { resultFunc } = createSearchSelector('news').getSavedSearch;
  const found = resultFunc(searches, 'oil', initialFilters.news, chosen, usual, false);
  expect(found !== undefined).toBe(isSaved);
});
