import { toWidgetFacet } from '@/features/workspace/filters/facets';
import type { CombinedFilters } from '@/features/workspace/filters/types';

import {
  getCustomDateRange,
  getDefaultPayloadFilters,
  isFiltered,
  restoreFilters,
  toSheetSelection,
} from './savedFilters';

const named = (...names: string[]) => names.map((Name) => ({ Name }));
const facetList = [
  toWidgetFacet('Commodity', [
    { Name: 'Oil', Children: named('Crude', 'Diesel') },
    { Name: 'Gas' },
  ]),
  toWidgetFacet('Subject', named('Trade', 'Policy')),
  toWidgetFacet('Content Type', named('News', 'Blog', 'Other')),
];

const save = (applied: CombinedFilters, facets = facetList) => ({
  widgetId: 'tab',
  filters: getDefaultPayloadFilters(applied, facets),
  ...getCustomDateRange(applied, {}),
});

const applied = {
  facets: { Commodity: ['Crude', 'Gas'], Subject: ['Trade'], 'Content Type': ['News', 'Other'] },
  filters: {
    period: ['2025-03-01T00:00:00Z', '2025-03-05T00:00:00Z'],
    serviceLinePageNumber: ['ABC1', 'xyz'],
    keyword: 'bid',
  },
} as const;

test.each([
  ['with', facetList],
  ['without', []],
])('what was applied comes back %s the lists of the filter', (_, facets) => {
  const restored = restoreFilters(save(applied, facets), facets, {});
  expect(restored.facets.Topics).toEqual(['Trade']);
  expect(toSheetSelection(restored.facets)).toEqual(applied.facets);
  expect(restored.filters).toMatchObject({
    ...applied.filters,
    period: [{ label: 'Custom Date', value: applied.filters.period }],
  });
});

test('"Other" is saved under the name that the service has for it', () => {
  expect(save(applied).filters.contentType.value).toContainEqual({
    label: 'Other',
    value: 'WrittenContentOther',
  });
});

test.each([
  ['nothing', {}],
  ['everything', { Commodity: ['Gas', 'Oil'], 'Content Type': ['Blog', 'News', 'Other'] }],
])('a choice of %s narrows nothing', (_, facets) => {
  const saved = save({ facets, filters: {} });
  expect(saved.filters.contentType.value).toBe('select_all');
  expect(isFiltered(restoreFilters(saved, facetList, {}))).toBe(false);
});

test.each([null, 'all', { commodity: null, search: { value: [] }, period: { value: [7] } }])(
  'saved filters of the kind %j are none',
  (filters) => {
    expect(isFiltered(restoreFilters({ widgetId: 'tab', filters }, facetList, {}))).toBe(false);
  },
);
