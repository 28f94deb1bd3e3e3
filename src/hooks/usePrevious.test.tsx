import { renderHook } from '@testing-library/react-native';

import { usePrevious } from './usePrevious';
import { useRefDirect } from './useRefDirect';

test('the previous value is that of the last render, not of the last change', () => {
  const { result, rerender } = renderHook(({ value }: { value: number }) => usePrevious(value), {
    initialProps: { value: 1 },
  });
  expect(result.current).toBeUndefined();
  rerender({ value: 2 });
  expect(result.current).toBe(1);
  rerender({ value: 2 });
  expect(result.current).toBe(2);

  expect(renderHook(() => usePrevious('now', 'now')).result.current).toBe('now');
});

test('a kept value is the first one', () => {
  const { result, rerender } = renderHook(() => useRefDirect({}));
  const first = result.current;
  rerender(undefined);
  expect(result.current).toBe(first);
});
