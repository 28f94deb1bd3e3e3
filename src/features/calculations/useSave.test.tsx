import { act, renderHook } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import type { CalculationRequest } from '@/features/charts/types';
import { NavigationService } from '@/hub/NavigationService';
import { Observable } from '@/hub/Observable';
import type { TopicPayloads } from '@/hub/topics';
import { createTestStore } from '@/testing/createTestStore';

import { useSave } from './useSave';

const request: CalculationRequest = {
  modal: 'search',
  currencyConversion: 'None',
  uomConversion: 'None',
  shiftBy: '0',
  aggregation: 'Total',
  symbols: 'PCA123,PCA456',
  numberOfCalcs: 1,
  customCalcs: [],
};

test('a calculation that no chart plots can be applied again, and its user is told', async () => {
  const show = jest.fn();
  jest.spyOn(NavigationService, 'getNotificationManager').mockReturnValue({ show, hide() {} });
  const { store } = createTestStore();
  const { result } = renderHook(() => useSave(), {
    wrapper: ({ children }) => <Provider store={store}>{children}</Provider>,
  });
  act(() => result.current.plot(request));
  expect(result.current.isSaving).toBe(false);
  expect(show).toHaveBeenCalledWith({ message: 'Error in applying Calculation' });

  show.mockClear();
  const plot = ({ take }: TopicPayloads['AdChart_Apply_Calc']) => take();
  Observable.subscribe(chartCalcObservableMap.AdChart.ApplyCalc, plot);
  act(() => result.current.plot(request));
  Observable.unsubscribe(chartCalcObservableMap.AdChart.ApplyCalc, plot);
  expect(result.current.isSaving).toBe(true);
  expect(show).not.toHaveBeenCalled();
});
