import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { bookmarksReducer } from '@/features/bookmarks/slice';
import { createTestStore } from '@/testing/createTestStore';

import { placeChart } from './frontChart';
import { getActiveLayout } from './selectors';
import { chartingApi } from './service';
import { chartReducer } from './slice';
import type { ChartLayout } from './types';
import { useLayoutEvents } from './useLayoutEvents';

type Layouts = ReturnType<typeof useLayoutEvents>;

const layout = { id: 'oil', name: 'Oil' } as ChartLayout;

test.each([
  ['is that of the header', () => {}, 'oil'],
  [
    'does not come back once it is deleted',
    (page: Layouts) => page.onRemoveChart('oil'),
    undefined,
  ],
  ['stays out of the header of another chart', () => placeChart('curves', true), undefined],
])('a layout that is still being read %s', async (_, happen, expected) => {
  const reducers = { chart: chartReducer, bookmarks: bookmarksReducer };
  const { store } = createTestStore({ reducers });
  const { result } = renderHook(() => useLayoutEvents(), {
    wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>,
  });

  jest.spyOn(chartingApi, 'getSavedChartById').mockImplementation(async () => {
    happen(result.current);
    return layout;
  });
  placeChart('prices', true);
  await act(() => result.current.onLoadChart('oil'));
  expect(getActiveLayout(store.getState())?.id).toBe(expected);
});
