import { QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { AppState } from 'react-native';
import { Provider } from 'react-redux';

import { createPicture, PictureContext } from '@/components/feedback/selfRetry';
import { queryClient } from '@/store/queryClient';
import { createTestStore } from '@/testing/createTestStore';

import { useFilterList } from './useFilterList';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('a card asks again by itself for options that could not be loaded', async () => {
  AppState.currentState = 'active';
  const { store } = createTestStore();
  const picture = { ...createPicture(jest.fn()), isShown: true };
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <QueryClientProvider client={queryClient}>
        <PictureContext value={picture}>{children}</PictureContext>
      </QueryClientProvider>
    </Provider>
  );
  const load = jest.fn(async () => ['Oil']).mockRejectedValueOnce(new Error('cut off'));
  const { result } = renderHook(() => useFilterList('card', load), { wrapper });
  await act(() => jest.advanceTimersByTimeAsync(0));
  expect(result.current).toMatchObject({ data: undefined, isSettled: true });
  await act(() => jest.advanceTimersByTimeAsync(60_000));
  expect(result.current.data).toEqual(['Oil']);
  expect(load).toHaveBeenCalledTimes(2);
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
    const first = result.current.data;
    await act(() => jest.advanceTimersByTimeAsync(0));
    expect(result.current.data).toEqual(['Oil']);
    unmount();
    return first;
  };
  expect(await open()).toBeUndefined();
  await jest.advanceTimersByTimeAsync(11 * 3_600_000);
  expect(await open()).toEqual(['Oil']);
  expect(load).toHaveBeenCalledTimes(1);
  await jest.advanceTimersByTimeAsync(3_600_000);
  expect(await open()).toEqual(['Oil']);
  expect(load).toHaveBeenCalledTimes(2);
});
