import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { createTestStore } from '@/testing/createTestStore';

import { CheckboxFilterList, type CheckboxFilterListProps } from './CheckboxFilterList';

const items = ['A', 'B', 'C'].map((Name) => ({ Name }));

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

function open(props: Partial<CheckboxFilterListProps>) {
  const onChange = jest.fn();
  const onSetIsClear = jest.fn();
  render(
    <Provider store={createTestStore().store}>
      <CheckboxFilterList
        items={items}
        onChange={onChange}
        onSetIsClear={onSetIsClear}
        {...props}
      />
    </Provider>,
  );
  act(() => jest.advanceTimersByTime(50));

  const press = (name: string) => {
    const isBox = items.some(({ Name }) => Name === name);
    fireEvent.press(isBox ? screen.getByRole('checkbox', { name }) : screen.getByText(name));
    act(() => jest.advanceTimersByTime(50));
  };
  return { onChange, onSetIsClear, press };
}

test.each([
  ['Select All', ['B'], ['A', 'B']],
  ['Clear All', [], ['B', 'C']],
])('%s changes only what the search has found', (name, activeFilters, chosen) => {
  const { onChange, onSetIsClear, press } = open({ activeFilters, searchText: 'a' });
  press(name);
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
])('%j ticked, then %j', (activeFilters, pressed, reports, cleared) => {
  const { onChange, onSetIsClear, press } = open({ activeFilters });
  pressed.forEach(press);
  expect(onChange.mock.calls).toEqual(reports.map((names) => [names]));
  expect(onSetIsClear.mock.calls).toEqual(cleared.map((isClear) => [isClear]));
});
