import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { createTestStore } from '@/testing/createTestStore';

import { CheckboxFilterList } from './CheckboxFilterList';

const items = ['A', 'B', 'C'].map((Name) => ({ Name }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test.each([
  ['Select All', ['B'], ['A', 'B']],
  ['Clear All', [], ['B', 'C']],
])('%s changes only what the search has found', (name, active, chosen) => {
  const onChange = jest.fn();
  const onSetIsClear = jest.fn();
  render(
    <Provider store={createTestStore().store}>
      <CheckboxFilterList
        activeFilters={active}
        items={items}
        onChange={onChange}
        onSetIsClear={onSetIsClear}
        searchText="a"
      />
    </Provider>,
  );
  act(() => jest.advanceTimersByTime(50));
  fireEvent.press(screen.getByText(name));
  act(() => jest.advanceTimersByTime(50));
  expect(onChange.mock.calls).toEqual([[chosen]]);
  expect(onSetIsClear.mock.calls).toEqual([[false]]);
});

test.each<[active: string[], pressed: string[], reports: string[][], cleared: boolean[]]>([
  [[], ['B', 'B'], [['A', 'C'], []], [false, false]],
  [['B'], ['B', 'C'], [[], ['C']], [false, true, false]],
  // "All" and "none" give the same list: only the flag tells them apart.
  [[], ['Clear All', 'A'], [['A']], [true, false]],
  [['A'], ['Select All'], [[]], [false]],
  [['A', 'gone'], ['B'], [['A', 'B']], [false]],
])('%j ticked, then %j', (active, pressed, reports, cleared) => {
  const onChange = jest.fn();
  const onSetIsClear = jest.fn();
  render(
    <Provider store={createTestStore().store}>
      <CheckboxFilterList
        activeFilters={active}
        items={items}
        onChange={onChange}
        onSetIsClear={onSetIsClear}
      />
    </Provider>,
  );
  act(() => jest.advanceTimersByTime(50));

  for (const name of pressed) {
    const isBox = items.some(({ Name }) => Name === name);
    fireEvent.press(isBox ? screen.getByRole('checkbox', { name }) : screen.getByText(name));
    act(() => jest.advanceTimersByTime(50));
  }
  expect(onChange.mock.calls).toEqual(reports.map((names) => [names]));
  expect(onSetIsClear.mock.calls).toEqual(cleared.map((isClear) => [isClear]));
});
