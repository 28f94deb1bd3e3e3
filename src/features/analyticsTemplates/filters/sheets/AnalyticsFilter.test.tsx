import { act, fireEvent, screen } from '@testing-library/react-native';

import {
  fetchAnalyticPagesSuccess,
  fetchAnalyticsFilterSuccess,
} from '@/features/analytics/actions';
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

test('a choice of another device that arrives in the open sheet is applied with the own one', () => {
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

  fireEvent.press(screen.getByTestId('filter-item-Filter-ProductName'));
  act(() => jest.advanceTimersByTime(600));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Diesel' }));
  press('Done');
  const saved = [{ Name: 'Geography', Title: '', Values: [{ Value: 'Brazil', checked: true }] }];
  act(() => void store.dispatch(fetchAnalyticPagesSuccess({ ...template, data: saved })));
  press('Apply');
  expect(onApplyFilters.mock.lastCall?.[0]).toMatchObject({
    Geography: ['Brazil'],
    ProductName: ['Naphtha'],
  });
});
