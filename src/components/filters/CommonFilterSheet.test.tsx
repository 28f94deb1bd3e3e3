import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';

import type { Facet } from '@/constants/filters';
import { GlobalContext, useGlobalContextValue } from '@/hooks/context/GlobalContext';
import { COMMON_FILTERS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { translator } from '@/i18n/translator';
import { createTestStore } from '@/testing/createTestStore';

import { type CommonFilterParams, CommonFilterSheet } from './CommonFilterSheet';

const toFacet = (Name: string, values: string[]): Facet => ({
  Name,
  Values: values.map((Value) => ({ Value, Count: 1 })),
});
const facets = [
  toFacet('Commodity', ['Oil', 'Gas', 'Coal']),
  toFacet('Geography', ['Africa', 'Asia']),
];

const onApplyFilters = jest.fn();
const onDismiss = jest.fn();
const showNotice = jest.fn();

const wait = (time: number) => act(() => jest.advanceTimersByTime(time));
const press = (text: string) => {
  const found = screen.getAllByText(text).at(-1);
  if (found) fireEvent.press(found);
  // The choice is reported with the next frame.
  wait(50);
};
const tick = (name: string) => {
  fireEvent.press(screen.getByRole('checkbox', { name }));
  wait(50);
};
const goBack = () => {
  fireEvent.press(screen.getByLabelText('back'));
  wait(600);
};
const open = (row: string) => {
  press(row);
  wait(600);
};

type SheetOptions = Partial<CommonFilterParams> & { isTablet?: boolean };

function Sheet({ isTablet = false, ...params }: SheetOptions) {
  const context = useGlobalContextValue();
  return (
    <GlobalContext value={{ ...context, tablet: { isTablet } }}>
      <CommonFilterSheet
        visible
        facetFilterValuesSelector={() => stored}
        facetsSelector={() => facets}
        onApplyFilters={onApplyFilters}
        onDismiss={onDismiss}
        sources={{
          fetchSubjects: () => ({ type: 'none' }),
          getSubjects: () => [],
          loadContentTypes: async () => [],
          loadGeographies: async () => [],
        }}
        withFilters={[COMMON_FILTERS.Facets]}
        {...params}
      />
    </GlobalContext>
  );
}

/** An empty entry narrows nothing, so it is no difference. */
const stored = { Geography: [] };
const asiaOnly = { Geography: ['Asia'] };

function show(options: SheetOptions = {}) {
  const { store } = createTestStore();
  render(
    <Provider store={store}>
      <Sheet {...options} />
    </Provider>,
  );
  wait(600);
}

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  NavigationService.initNotificationRef({ show: showNotice, hide: () => {} });
});
afterEach(() => {
  jest.useRealTimers();
  translator.setLanguage('en');
});

describe('on a phone', () => {
  test('"Done" accepts the open filter only, and "Apply" passes on all choices', () => {
    show();
    press('Apply');
    expect(onApplyFilters).not.toHaveBeenCalled();

    open('Commodity');
    tick('Gas');
    goBack();
    open('Geography');
    tick('Asia');
    press('Done');
    wait(600);
    expect(screen.getByText('Africa')).toBeTruthy();
    press('Apply');

    expect(onApplyFilters.mock.calls).toEqual([
      [{ filters: {}, facets: { Geography: ['Africa'] } }],
    ]);
    expect(onDismiss).toHaveBeenCalled();
  });

  test('a new period clears what was chosen in the old facets only once it is accepted', () => {
    const period = jest.fn(() => ({ resetFacetFilters: true }));
    show({
      onChangeFilter: { period },
      withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Period],
    });
    open('Commodity');
    tick('Gas');
    press('Done');
    wait(600);

    open('Timeframe');
    press('Reset');
    goBack();
    expect(screen.getByText('Coal, Oil')).toBeTruthy();
    expect(period).not.toHaveBeenCalled();

    open('Timeframe');
    press('Reset');
    press('Done');
    wait(600);
    expect(screen.queryByText('Coal, Oil')).toBeNull();
    expect(period.mock.calls).toEqual([[['', '']]]);
  });

  test('a filter without a choice cannot be accepted', () => {
    show();
    open('Commodity');
    tick('Oil');
    press('Clear All');
    wait(100);
    press('Done');
    expect(showNotice.mock.calls).toEqual([
      [{ message: 'At least one filter must be selected', bottom: 'medium' }],
    ]);
    expect(screen.getByText('Clear All')).toBeTruthy();

    tick('Coal');
    press('Done');
    wait(600);
    press('Apply');
    expect(onApplyFilters).toHaveBeenCalledWith({ filters: {}, facets: { Commodity: ['Coal'] } });
  });
});

test('when other facets are offered, the usual values are chosen in them', () => {
  show({
    defaultFilters: { Geography: ['Asia'] },
    onChangeFilter: { keyword: () => ({ resetFacetFilters: true }) },
    withFilters: [COMMON_FILTERS.Facets, COMMON_FILTERS.Keyword],
  });
  expect(screen.queryByText('Asia')).toBeNull();
  fireEvent.changeText(screen.getByPlaceholderText('Keyword Filter'), 'crude');
  fireEvent(screen.getByPlaceholderText('Keyword Filter'), 'submitEditing');
  wait(600);
  expect(screen.getByText('Asia')).toBeTruthy();
});

test.each([
  ['a choice, where some values are usual', ['Geography'], { Geography: [] }],
  ['no choice elsewhere', undefined, {}],
])('all values are %s', (_, usualFacets, facets) => {
  show({ usualFacets, facetFilterValuesSelector: () => asiaOnly });
  open('Geography');
  press('Select All');
  press('Done');
  wait(600);
  press('Apply');
  expect(onApplyFilters.mock.calls).toEqual([[{ filters: {}, facets }]]);
});

test('the usual order is chosen in every language', async () => {
  await translator.loadTables();
  translator.setLanguage('es');
  const orders = [toFacet('SortBy', ['Date', 'Relevancy'])];
  show({ facetsSelector: () => orders });
  open('Ordenar por');
  expect(screen.getByRole('radio', { name: 'Fecha' })).toBeChecked();
});

describe('on a tablet', () => {
  test('a burst of choices applies once, and what is taken back does not', () => {
    show({ isTablet: true });
    open('Commodity');
    tick('Gas');
    wait(150);
    tick('Gas');
    wait(1000);
    expect(onApplyFilters).not.toHaveBeenCalled();

    tick('Gas');
    wait(150);
    tick('Coal');
    wait(400);
    expect(onApplyFilters).not.toHaveBeenCalled();
    wait(100);
    expect(onApplyFilters.mock.calls).toEqual([[{ filters: {}, facets: { Commodity: ['Oil'] } }]]);
  });

  test('an emptied filter applies nothing and holds its screen', () => {
    show({ isTablet: true });
    open('Commodity');
    tick('Gas');
    press('Clear All');
    wait(1000);
    goBack();
    expect(onApplyFilters).not.toHaveBeenCalled();
    expect(showNotice).toHaveBeenCalledTimes(2);
    expect(screen.getByText('Clear All')).toBeTruthy();

    tick('Oil');
    screen.unmount();
    wait(500);
    expect(onApplyFilters).toHaveBeenCalledWith({ filters: {}, facets: { Commodity: ['Oil'] } });
  });
});
