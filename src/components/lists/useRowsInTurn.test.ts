import { act, renderHook } from '@testing-library/react-native';

import { useRowsInTurn } from './useRowsInTurn';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const name = (letter: string, count: number) =>
  Array.from({ length: count }, (_, place) => `${letter}${place}`);
const old = name('old', 50);

const draw = (isAtTop: boolean) =>
  renderHook((rows: string[]) => useRowsInTurn(rows, isAtTop), { initialProps: old });

/** Waits until some more rows are drawn. */
const nextTurn = () => act(() => jest.advanceTimersByTime(2 * 16));

test('a screen of new rows is drawn a few at a time, and no row leaves the list meanwhile', () => {
  const { result, rerender } = draw(true);
  const rows = [...name('new', 30), ...old];
  rerender(rows);
  expect(result.current).toBe(old);
  nextTurn();
  expect(result.current[0]).toBe('new0');
  expect(result.current[19]).toBe('old19');

  for (let turn = 0; result.current !== rows && turn < 10; turn += 1) {
    expect(old.every((row) => result.current.includes(row))).toBe(true);
    expect(new Set(result.current).size).toBe(result.current.length);
    nextTurn();
  }
  expect(result.current).toBe(rows);

  // More rows may arrive before all are drawn.
  const more = [...name('newer', 30), ...rows];
  rerender(more);
  nextTurn();
  const most = [...name('newest', 30), ...more];
  rerender(most);
  for (let turn = 0; turn < 10; turn += 1) nextTurn();
  expect(result.current).toBe(most);
});

test.each([
  ['further down', false, [...name('new', 30), ...old]],
  ['of a quiet market', true, [...name('new', 10), ...old]],
  ['of another search', true, name('other', 50)],
])('a reader %s is given all at once', (_, isAtTop, rows) => {
  const { result, rerender } = draw(isAtTop);
  rerender(rows);
  expect(result.current).toBe(rows);
});
