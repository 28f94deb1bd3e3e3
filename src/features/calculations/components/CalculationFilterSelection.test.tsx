import { act, fireEvent, screen } from '@testing-library/react-native';

import {
  fetchFxUomConfigDetails,
  fetchFxUomConfigDetailsSuccess,
  fetchFxUomSymbolDetails,
  fetchFxUomSymbolDetailsSuccess,
  resetExportStates,
} from '@/features/charts/actions';
import { chartReducer } from '@/features/charts/slice';
import { workspaceReducer } from '@/features/workspace/slice';
import { renderComponent } from '@/testing/renderComponent';

import { calculationReducer } from '../slice';
import { CalculationFilterSelection } from './CalculationFilterSelection';

const reducers = {
  chart: chartReducer,
  calculation: calculationReducer,
  workspace: workspaceReducer,
};

test('a calculation keeps its values when another chart was looked at meanwhile', () => {
  const { store, actions } = renderComponent(
    <CalculationFilterSelection openChoice={jest.fn()} symbols={['PCA123', 'PCX001']} />,
    { reducers },
  );
  const load = () => {
    store.dispatch(fetchFxUomConfigDetailsSuccess({ units: {}, currency_codes: ['USD'] }));
    store.dispatch(
      fetchFxUomSymbolDetailsSuccess({
        unit_id: 'BBL',
        currency_code: 'USD',
        unit_conversion_types: [],
      }),
    );
  };
  act(load);
  fireEvent.changeText(screen.getByTestId('shiftby'), '3');
  act(() => void store.dispatch(resetExportStates()));
  expect(actions.filter(fetchFxUomSymbolDetails.match)).toHaveLength(2);
  act(load);
  expect(screen.getByTestId('shiftby').props.value).toBe('3');
});

test('currencies that were still on their way when the app was ended are asked for again', () => {
  const { store, actions, rerender } = renderComponent(<></>, { reducers });
  store.dispatch(fetchFxUomConfigDetails());
  actions.length = 0;
  rerender(<CalculationFilterSelection openChoice={jest.fn()} symbols={['PCA123', 'PCX001']} />);
  expect(actions.filter(fetchFxUomConfigDetails.match)).toHaveLength(1);
});
