import { formatHeardsFiltersToAPIPayload } from '@/features/workspace/filters/heardsPayload';

import { isFiltered, readSavedFilters } from './savedFilters';

const top = { commoditiesKeys: ['Oil', 'Coal'], regionKeys: ['Europe'] };

test.each([
  ['nothing', {}],
  ['the first state of the screen', { filters: { regionFilterValue: 'default' } }],
  ['every commodity', { filters: { commodityFilterValue: [{ value: 'Oil' }, { value: 'Coal' }] } }],
  ['an unknown period', { filters: { periodFilterValue: [{ label: 'Ever' }] } }],
  ['nonsense', { filters: { commodityFilterValue: 7, serviceLineFilterValue: [null] } }],
])('%s narrows nothing', (_, saved) => {
  expect(isFiltered(readSavedFilters(saved, top))).toBe(false);
});

test.each([5.5, -5])('saved filters outlast being applied again, at offset %d', (utcOffset) => {
  const filters = {
    period: ['2025-03-01T12:00:00', '2025-03-05T12:00:00'] as const,
    serviceLinePageNumber: ['PGA0005', 'LNG'],
    keyword: 'bid',
  };
  const facets = { Commodity: ['Oil'], Geography: [] };
  const saved = formatHeardsFiltersToAPIPayload({ facets, filters }, { utcOffset });
  const restored = readSavedFilters(saved, top);

  expect(isFiltered(restored)).toBe(true);
  expect(formatHeardsFiltersToAPIPayload(restored, { utcOffset })).toEqual(saved);
});
