import { act, renderHook } from '@testing-library/react-native';

import { setStore } from '@/hub/appStore';
import { NavigationService } from '@/hub/NavigationService';
import { switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { useSaveStage } from './useSaveStage';

test('a form closes with its save, and stays for what was changed meanwhile', () => {
  const close = jest.fn();
  const { result, rerender } = renderHook((name: string) => useSaveStage(close, { name }), {
    initialProps: 'Oil',
  });
  const begin = () => {
    let end = (_isSaved: boolean) => {};
    act(() => (end = result.current.begin()));
    return (isSaved: boolean) => act(() => end(isSaved));
  };

  const endFirst = begin();
  rerender('Gas');
  endFirst(true);
  expect(close).not.toHaveBeenCalled();
  expect(result.current.isSaving).toBe(false);

  begin()(true);
  expect(close).toHaveBeenCalledTimes(1);
});

test('a save that fails in offline mode says so, as no other notice does', () => {
  const show = jest.fn();
  NavigationService.initNotificationRef({ show, hide: () => {} });
  const { store } = createTestStore();
  setStore(store);
  const { result } = renderHook(() => useSaveStage(() => {}));
  const fail = () => act(() => result.current.begin()(false));

  fail();
  expect(show).not.toHaveBeenCalled();
  store.dispatch(switchToOffline());
  fail();
  expect(show).toHaveBeenCalledWith({ message: 'No network connection' });
});
