import { act, renderHook } from '@testing-library/react-native';

import { useChosenStrip } from './StripPanel';

const strips = ['March', 'April'].map((Strip) => ({ Strip, MarketMakers: [] }));

test('the chosen strip outlives a load of its day, and another day begins with the first', () => {
  const window = { day: '1', loaded: strips };
  const { result, rerender } = renderHook(
    ({ day, loaded }: typeof window) => useChosenStrip(day, loaded),
    { initialProps: window },
  );
  act(() => result.current.choose('April'));
  rerender({ ...window, loaded: [] });
  rerender(window);
  expect(result.current.name).toBe('April');
  rerender({ day: '2', loaded: strips });
  expect(result.current.name).toBe('March');
});
