import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { featureReducers } from '@/app/signedIn/featureReducers';
import { queryClient } from '@/store/queryClient';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { useWatchlist } from './useWatchlist';

// Hooks need no page, so the renderer for phones is used.
Object.assign(globalThis, { IS_REACT_NATIVE_TEST_ENVIRONMENT: true });

const service = setUpTestService();

test('prices stay when their last days change at midnight, though those of today cannot be read', async () => {
  const { store } = createTestStore({ reducers: featureReducers });
  await signInTestUser(store);
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    </Provider>
  );
  const yesterday = {
    symbolCodes: ['PCA123'],
    priceDates: ['20250303'],
    isRolling: true,
    isShown: true,
  };
  const { result, rerender } = renderHook(useWatchlist, { wrapper, initialProps: yesterday });
  await waitFor(() => expect(result.current.prices.sortedData).toHaveLength(1));
  await service.untilQuiet();

  await service.setAnswers([{ path: 'closePrice', status: 500 }]);
  const getReads = () => service.getRequests(/closePrice/);
  const before = (await getReads()).length;
  rerender({ ...yesterday, priceDates: ['20250304'] });
  await waitFor(async () => expect((await getReads()).length).toBeGreaterThan(before));
  await act(() => service.untilQuiet());
  expect(result.current).toMatchObject({ error: null, isWlLoading: false });
  expect(result.current.prices.sortedData).toHaveLength(1);

  rerender({ ...yesterday, isRolling: false });
  await waitFor(() => expect(result.current.error).toBeTruthy());
});
