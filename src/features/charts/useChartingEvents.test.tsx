import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { errorMiddleware } from '@/auth/errorMiddleware';
import { bookmarksReducer } from '@/features/bookmarks/slice';
import { NavigationService } from '@/hub/NavigationService';
import { createTestStore } from '@/testing/createTestStore';

import { chartReducer } from './slice';
import { useChartingEvents } from './useChartingEvents';

test('of a failed export, its reason is all that is told', async () => {
  jest.useFakeTimers();
  const show = jest.fn();
  NavigationService.initNotificationRef({ show, hide() {} });
  const reducers = { chart: chartReducer, bookmarks: bookmarksReducer };
  const { store } = createTestStore({ reducers, middlewares: [errorMiddleware] });
  const { result } = renderHook(
    () => useChartingEvents({ kind: 'history', isFromForwardCurve: false }),
    {
      wrapper: ({ children }: PropsWithChildren) => <Provider store={store}>{children}</Provider>,
    },
  );

  await result.current({ type: 'onExportFailed', data: 'Nothing to export' });
  jest.advanceTimersByTime(1000);
  expect(show.mock.calls).toEqual([[{ message: 'Nothing to export' }]]);
  jest.useRealTimers();
});
