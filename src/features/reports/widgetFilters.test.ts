import { AppConstants } from '@/constants/appConstants';
import { getFiveYearsTimePeriod } from '@/features/workspace/filters/periodValues';
import type { WorkspaceFilterValue } from '@/features/workspace/filters/types';
import { joinWidgetData } from '@/features/workspace/joinWidgetData';

import {
  getAppliedFiltersReports,
  getOwnFacets,
  getShownFilters,
  getWidgetSearchFilters,
  toReportFacets,
  updateAppliedFiltersReports,
} from './widgetFilters';

const publications = [{ Value: 'Oil Daily' }, { Value: 'Gas Daily' }];
const defaults = [
  ...toReportFacets([{ Name: 'publication', Values: publications }]),
  ...getOwnFacets(false),
];

function apply(value: WorkspaceFilterValue, archiveName?: string) {
  const saved = updateAppliedFiltersReports(value);
  const applied = getAppliedFiltersReports(saved, defaults, {});
  return { saved, applied, search: getWidgetSearchFilters(applied, defaults, archiveName) };
}

test('without a choice nothing is saved, also not the dates of the last five years', () => {
  const period = getFiveYearsTimePeriod({});
  const { saved, applied, search } = apply({ facets: {}, filters: { period } });
  expect(saved).toEqual({});
  expect(applied).toEqual({ facets: {} });
  expect(search).toMatchObject({
    contentType: ['Research Reports', 'Market Reports'],
    publication: [],
    mimeType: '',
  });
});

const save = (label: string, ...names: string[]) => ({
  label,
  value: names.map((value) => ({ label: value, value })),
});

test.each([
  ['today', 'Gas Daily', 'Oil Daily'],
  ['last year', 'Coal Daily', 'Oil Daily'],
])(
  'all names of %s that another client has saved are no choice, and go with the next',
  (...row) => {
    const saved = { reportName: save('Report Name', ...row.slice(1)), mimeType: save('', 'PDF') };
    const opening = { facets: {}, filters: {} };
    expect(getAppliedFiltersReports(saved, defaults, {}).facets).toEqual({});

    const filters = updateAppliedFiltersReports({
      ...opening,
      facets: { 'File Type': ['XLSX'] },
    });
    const shown = { filters: getShownFilters(saved, opening) };
    const joined = joinWidgetData({ widgetId: 'a', filters: saved }, shown, { filters });
    expect(getAppliedFiltersReports(joined.filters, defaults, {}).facets).toEqual({
      'File Type': ['XLSX'],
    });
  },
);

test('the last five years go on after midnight, also from a filter that was opened before', () => {
  const period = ['2021-12-28T09:30', '2026-12-28T23:59'] as const;
  expect(apply({ facets: {}, filters: { period } }).search.period).toBeUndefined();
});

test('a choice reaches the search; an archive keeps to its own report', () => {
  const period = ['2025-03-01T00:00:00Z', '2025-03-05T00:00:00Z'] as const;
  const facets = {
    'Report Name': ['Oil Daily'],
    'Report Type': ['Research Reports & Outlooks'],
    'File Type': ['XLSX'],
  };
  expect(apply({ facets, filters: { period } }).search).toMatchObject({
    period,
    publication: ['Oil Daily'],
    contentType: ['Research Reports'],
    mimeType: AppConstants.APPLICATION_XLSX,
  });
  expect(apply({ facets, filters: {} }, 'Gas Daily').search.publication).toEqual(['Gas Daily']);
});
