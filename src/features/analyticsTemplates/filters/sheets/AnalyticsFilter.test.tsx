import { act, fireEvent, screen } from '@testing-library/react-native';

import {
  fetchAnalyticPagesSuccess,
  fetchAnalyticsFilterSuccess,
} from '@/features/analytics/actions';
import { getYearToDate } from '@/features/analytics/rules/defaultFilters';
import { analyticsTemplate } from '@/features/analytics/slice';
import { ANALYTICS_FILTERS } from '@/hub/names';
import { renderComponent } from '@/testing/renderComponent';

import { AnalyticsFilter } from './AnalyticsFilter';

const template = { sector: 'Crude Oil', dataType: 'Demand' };

function press(text: string) {
  fireEvent.press(screen.getAllByText(text).at(-1)!);
  act(() => jest.advanceTimersByTime(600));
}

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

function openSheet() {
  const onApplyFilters = jest.fn();
  const { store } = renderComponent(
    <AnalyticsFilter
      visible
      multiOverlay={false}
      onApplyFilters={onApplyFilters}
      onDismiss={() => {}}
      template={template}
      withFilters={[ANALYTICS_FILTERS.Geography, ANALYTICS_FILTERS.ProductName]}
    />,
    { reducers: { analyticsTemplate } },
  );
  const offer = (Name: string, ...names: string[]) => ({
    Name,
    Values: names.map((Value) => ({ Count: 1, Value })),
  });
  const data = [offer('Geography', 'Asia', 'Brazil'), offer('ProductName', 'Diesel', 'Naphtha')];
  act(() => void store.dispatch(fetchAnalyticsFilterSuccess({ ...template, data })));
  act(() => jest.advanceTimersByTime(600));

  const apply = () => {
    press('Apply');
    return onApplyFilters.mock.lastCall?.[0] as unknown;
  };
  const receive = (name: string, Value: string) => {
    const saved = [{ Name: name, Title: '', Values: [{ Value, checked: true }] }];
    act(() => void store.dispatch(fetchAnalyticPagesSuccess({ ...template, data: saved })));
  };
  return { apply, receive };
}

test('a choice of another device that arrives in the open sheet is applied with the own one', () => {
  const { apply, receive } = openSheet();
  fireEvent.press(screen.getByTestId('filter-item-Filter-ProductName'));
  act(() => jest.advanceTimersByTime(600));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Diesel' }));
  press('Done');
  receive('Geography', 'Brazil');
  expect(apply()).toMatchObject({ Geography: ['Brazil'], ProductName: ['Naphtha'] });
});

test('a choice of another device does not come back after "Reset All"', () => {
  const { apply, receive } = openSheet();
  press('Reset All');
  receive('DateRange', '2022-01-01');
  expect(apply()).toMatchObject({ Period: getYearToDate() });
});
