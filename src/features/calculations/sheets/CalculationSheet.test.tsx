import type { Reducer } from '@reduxjs/toolkit';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { fetchCalculationDetailsSuccess } from '@/features/charts/actions';
import { chartReducer, type ChartState, initialState } from '@/features/charts/slice';
import { NavigationService } from '@/hub/NavigationService';
import type { Calculation } from '@/records/series/types';
import { renderComponent } from '@/testing/renderComponent';

import { calculationReducer, deleteCalculationItem } from '../slice';
import { CalculationSheet } from './CalculationSheet';

const saved = Array.from({ length: 12 }, (_, index): Calculation => ({
  id: `id-${index}`,
  shortKey: `UC_${index}`,
  name: `Sum ${index}`,
  symbols: ['A', 'B'],
  currency: 'N/A',
  uom: 'N/A',
  type: 'Total',
  shiftBy: '0',
  operandsType: index === 11 ? 'Assessment' : undefined,
}));

async function open() {
  const calls = { onSubmit: jest.fn(), onDismiss: jest.fn() };
  const loaded = { ...initialState, calculationApiData: saved };
  const chart: Reducer<ChartState> = (state = loaded, action) => chartReducer(state, action);
  const shown = renderComponent(<CalculationSheet {...calls} visible multiOverlay={false} />, {
    reducers: { chart, calculation: calculationReducer },
  });
  const rows = await screen.findAllByTestId('calculation-item');
  const tick = (...places: number[]) =>
    places.forEach((place) => fireEvent.press(screen.getByText(`Sum ${place}`)));
  return { ...calls, ...shown, rows, tick };
}

test('hands over at most ten, in the order of their ticks, and none over prices', async () => {
  const { rows, tick, onSubmit } = await open();
  expect(rows).toHaveLength(11);
  const order = [9, 8, 7, 6, 5, 4, 3, 2, 1, 0];
  tick(...order, 10);
  fireEvent.press(screen.getByText('Apply'));
  expect(onSubmit).toHaveBeenCalledWith(order.map((place) => `UC_${place}`));
});

test('deletes the ticked ones once that is confirmed, and closes when none is left', async () => {
  const show = jest.fn();
  NavigationService.initMultiOverlayRef({
    show,
    hide: jest.fn(),
    updateParams: jest.fn(),
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
  const { tick, actions, store, onDismiss } = await open();
  const getDeleted = () =>
    actions.filter(deleteCalculationItem.match).map(({ payload }) => payload.id);
  tick(3, 1);
  fireEvent.press(screen.getByText('Delete'));
  expect(getDeleted()).toEqual([]);

  act(() => show.mock.calls[0][0].params.actions[1].onPress());
  expect(getDeleted()).toEqual(['id-1', 'id-3']);
  expect(onDismiss).not.toHaveBeenCalled();
  act(() => void store.dispatch(fetchCalculationDetailsSuccess({ results: saved.slice(11) })));
  expect(onDismiss).toHaveBeenCalled();
});
