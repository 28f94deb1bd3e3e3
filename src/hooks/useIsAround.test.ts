import { useIsFocused } from '@react-navigation/native';
import { act, renderHook } from '@testing-library/react-native';

import { useIsAround } from './useIsAround';

jest.mock('@react-navigation/native', () => ({ useIsFocused: jest.fn() }));

test.each([
  ['a glance elsewhere', 2000, false, [true, true, true]],
  ['a longer absence', 4000, false, [true, false, true]],
  ['a glance after a failure', 2000, true, [true, false, true]],
])('%s', (_, time, hasFailed, expected) => {
  jest.useFakeTimers();
  const hook = renderHook(() => useIsAround(hasFailed));
  const seen = [true, false, true].map((isFocused) => {
    jest.mocked(useIsFocused).mockReturnValue(isFocused);
    hook.rerender(undefined);
    act(() => jest.advanceTimersByTime(time));
    return hook.result.current;
  });
  expect(seen).toEqual(expected);
  jest.useRealTimers();
});
