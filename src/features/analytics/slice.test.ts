import { fetchAnalyticPagesSuccess, fetchAnalyticsFilterSuccess } from './actions';
import { getYearToDate } from './rules/defaultFilters';
import { getAnalyticsFacetPayload } from './rules/savedFilters';
import { analyticsTemplate, getId } from './slice';

afterEach(() => jest.useRealTimers());

const companies = (...names: string[]) => [
  { Name: 'CompanyName', Values: names.map((Value) => ({ Value })) },
];

test.each([
  ['all', ['A', 'B', 'C'], ['A', 'B', 'C', 'D']],
  ['all but one', ['A', 'C'], ['A', 'C']],
])('%s of the companies are still that when there is a new one', (_, CompanyName, later) => {
  const template = { sector: 'Crude Oil', dataType: 'Production Ownership' };
  const chosen = { CompanyName, Period: ['2024-01-01', ''] };
  const data = getAnalyticsFacetPayload(chosen, companies('A', 'B', 'C'));
  const state = [
    fetchAnalyticsFilterSuccess({ ...template, data: companies('A', 'B', 'C', 'D') }),
    fetchAnalyticPagesSuccess({ ...template, data }),
  ].reduce(analyticsTemplate, {});
  expect(state[getId(template)]?.defaultFilters).toEqual({ ...chosen, CompanyName: later });
});

test('a filter that was saved in December shows the new year in January', () => {
  jest.useFakeTimers({ now: new Date('2026-12-28T12:00:00Z') });
  const template = { sector: 'Crude Oil', dataType: 'Supply' };
  const data = getAnalyticsFacetPayload({ Period: getYearToDate(), UOM: ['Barrel'] }, []);

  jest.setSystemTime(new Date('2027-01-04T12:00:00Z'));
  const state = analyticsTemplate(undefined, fetchAnalyticPagesSuccess({ ...template, data }));
  expect(state[getId(template)]?.defaultFilters).toEqual({
    Period: ['2027-01-01', ''],
    UOM: ['Barrel'],
  });
});
