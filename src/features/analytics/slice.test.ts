import { fetchAnalyticPagesSuccess } from './actions';
import { getYearToDate } from './rules/defaultFilters';
import { getAnalyticsFacetPayload } from './rules/savedFilters';
import { analyticsTemplate, getId } from './slice';

afterEach(() => jest.useRealTimers());

test('a filter that was saved in December shows the new year in January', () => {
  jest.useFakeTimers({ now: new Date('2026-12-28T12:00:00Z') });
  const template = { sector: 'Crude Oil', dataType: 'Supply' };
  const data = getAnalyticsFacetPayload({ Period: getYearToDate(), UOM: ['Barrel'] });

  jest.setSystemTime(new Date('2027-01-04T12:00:00Z'));
  const state = analyticsTemplate(undefined, fetchAnalyticPagesSuccess({ ...template, data }));
  expect(state[getId(template)]?.defaultFilters).toEqual({
    Period: ['2027-01-01', ''],
    UOM: ['Barrel'],
  });
});
