import { act, fireEvent, screen } from '@testing-library/react-native';

import { analyticsTemplate } from '@/features/analytics/slice';
import {
  fetchFxUomConfigDetailsSuccess,
  fetchFxUomSymbolDetails,
  fetchFxUomSymbolDetailsSuccess,
  resetExportStates,
} from '@/features/charts/actions';
import { chartReducer } from '@/features/charts/slice';
import { renderComponent } from '@/testing/renderComponent';

import { PriceForcastOptionsFilterSheet } from './PriceForcastOptionsFilterSheet';

beforeEach(() => void jest.useFakeTimers());
afterEach(() => void jest.useRealTimers());

test('the options of a forecast are there again, with what was chosen, after a look at a chart', () => {
  const { store, actions } = renderComponent(
    <PriceForcastOptionsFilterSheet
      visible
      dataType="Price Forecast"
      multiOverlay={false}
      onDismiss={() => {}}
      sector="Crude Oil"
      title="Options"
    />,
    { reducers: { analyticsTemplate, chart: chartReducer } },
  );
  const answer = () => {
    const terms = { unit_id: 'BBL', currency_code: 'USD', unit_conversion_types: [] };
    store.dispatch(fetchFxUomConfigDetailsSuccess({ units: {}, currency_codes: ['USD', 'EUR'] }));
    store.dispatch(fetchFxUomSymbolDetailsSuccess(terms));
  };
  const press = (text: string) => {
    fireEvent.press(screen.getByText(text));
    act(() => jest.advanceTimersByTime(600));
  };
  act(() => jest.advanceTimersByTime(600));
  act(answer);
  press('Currency Conversion');
  press('EUR');

  act(() => void store.dispatch(resetExportStates()));
  expect(actions.filter(fetchFxUomSymbolDetails.match)).toHaveLength(2);
  act(answer);
  screen.getByText('EUR');
});
