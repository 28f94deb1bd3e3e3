/*
 * Runs `useFilterList` on a fake clock to check how a failed load is reported and repeated, and
 * how long a loaded list is reused. Both tests work with the same query client and therefore with
 * one cache, so each uses a key of its own.
 */
import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { AxiosError } from 'axios';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';

import { createPicture, PictureContext } from '@/components/feedback/selfRetry';
import { queryClient } from '@/store/queryClient';
import { createTestStore } from '@/testing/createTestStore';

import { wsQueryFail } from '../slice';
import { useFilterList } from './useFilterList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a card tells once that options could not be loaded, and asks again by itself', async () => {
  AppState.currentState = 'active';
  const { store, getTypes } = createTestStore();
  const picture = { ...createPicture(jest.fn()), isShown: true };
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <PictureContext value={picture}>{children}</PictureContext>
      </QueryClientProvider>
    </Provider>
  );
  const load = jest.fn(async () => ['Oil']);
  // Two calls fail, then the mock falls back to its list of one name.
  for (const _try of [1, 2]) load.mockRejectedValueOnce(new AxiosError('cut off'));
  const { result } = renderHook(() => useFilterList('card', load), { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(0));
  // A failed load counts as settled although there is no data.
  expect(result.current).toMatchObject({ data: undefined, isSettled: true });
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(result.current.data).toEqual(['Oil']);
  // The first call and two repeats; the user is told of the first failure alone.
  expect(load).toHaveBeenCalledTimes(3);
  expect(getTypes().filter((type) => type === wsQueryFail.type)).toHaveLength(1);
});

test('the options of a filter are asked for again after half a day, not at each opening', async () => {
  const { store } = createTestStore();
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>
    </Provider>
  );
  const load = jest.fn(async () => ['Oil']);
  const open = async () => {
    const { result, unmount } = renderHook(() => useFilterList('test', load), { wrapper });
    // Read before the load can end, so this is what the cache held at the opening.
    const first = result.current.data;
    await act(() => jest.advanceTimersByTimeAsync(0));
    expect(result.current.data).toEqual(['Oil']);
    unmount();
    return first;
  };
  expect(await open()).toBeUndefined();
  await jest.advanceTimersByTimeAsync(11 * 3_600_000);
  // After eleven hours the list is still fresh, and it has outlived the unmounted hook.
  expect(await open()).toEqual(['Oil']);
  expect(load).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(3_600_000);
  // After twelve hours the old list is shown at once, while the second load runs.
  expect(await open()).toEqual(['Oil']);
  expect(load).toHaveBeenCalledTimes(2);
});
