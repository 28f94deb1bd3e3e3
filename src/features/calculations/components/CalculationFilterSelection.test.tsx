import { act, fireEvent, screen } from '@testing-library/react-native';

import {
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

test('a calculation keeps its values when another chart was looked at meanwhile', () => {
  const { store, actions } = renderComponent(
    <CalculationFilterSelection openChoice={jest.fn()} symbols={['PCA123', 'PCX001']} />,
    {
      reducers: {
        chart: chartReducer,
        calculation: calculationReducer,
        workspace: workspaceReducer,
      },
    },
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
