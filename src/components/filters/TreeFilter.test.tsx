import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import { createTestStore } from '@/testing/createTestStore';

import { TreeFilter } from './TreeFilter';

const metals = ['Copper', 'Aluminum', 'Nickel', 'Zinc', 'Lead', 'Tin', 'Cobalt', 'Lithium'];
const steels = [
  'Rebar',
  'Hot-Rolled Coil',
  'Ferrous Scrap',
  'Billet',
  'Wire Rod',
  'Slab',
  'Heavy Plate',
];
const toEntries = (names: string[]) => names.map((Name) => ({ Name }));
const tree = [{ Name: 'Steel', Children: toEntries(steels) }, ...toEntries(metals)];

beforeEach(() => jest.useFakeTimers());

/** The names are hidden from screen readers, which read the boxes. */
const findName = (name: string) => screen.findByText(name, { includeHiddenElements: true });

test('a press on the name of a branch opens it, and ticks it if a search has found it', async () => {
  const onChange = jest.fn();
  render(
    <Provider store={createTestStore().store}>
      <TreeFilter
        activeFilters={['Copper']}
        items={tree}
        onChange={onChange}
        searchPlaceholder="Search"
      />
    </Provider>,
  );
  fireEvent.press(await findName('Steel'));
  await findName('Rebar');
  expect(onChange).not.toHaveBeenCalled();

  fireEvent.changeText(screen.getByPlaceholderText('Search'), 'steel');
  act(() => jest.advanceTimersByTime(500));
  fireEvent.press(await findName('Steel'));
  // The choice is reported with the next frame.
  act(() => jest.advanceTimersByTime(50));
  expect(onChange.mock.lastCall).toEqual([expect.arrayContaining(['Copper', 'Steel'])]);
});
