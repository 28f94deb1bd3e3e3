import { act, renderHook } from '@testing-library/react-native';

import { useChosenStrip } from './StripPanel';

const toStrips = (...names: string[]) => names.map((Strip) => ({ Strip, MarketMakers: [] }));
const strips = toStrips('March', 'April');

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

  // The day was changed on another tab, so that its strips are loaded only when this one is opened.
  rerender({ day: '2', loaded: strips });
  rerender({ day: '2', loaded: [] });
  rerender({ day: '2', loaded: toStrips('February', 'March') });
  expect(result.current.name).toBe('February');
  rerender({ day: '2', loaded: toStrips('January', 'February', 'March') });
  expect(result.current.name).toBe('February');
});
