/*
 * Checks how structured heards are searched, listed and filtered, with the hooks running against a
 * test service. `run` mounts a hook with a signed-in store and an empty query cache; the tests
 * then act on the returned hook and wait for its state to settle. Two tests call the helpers for
 * the query and the headers directly. The filter tests share `open`, which waits until all entries
 * are there.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { Provider } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { transformStructuredheardsWidgetData } from '@/features/workspace/filters/structuredHeardsPayload';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { type FilterList, listNames } from './filterList';
import { createQuery, getSubscribeKeys } from './query';
import { toHeaderName } from './records';
import { useStructuredHeards } from './useStructuredHeards';
import { useStructuredHeardsFilter } from './useStructuredHeardsFilter';

// Hooks need no page, so the renderer for phones is used.
Object.assign(globalThis, { IS_REACT_NATIVE_TEST_ENVIRONMENT: true });

const service = setUpTestService();

/**
 * Returns the live `result`, so `current` has to be read anew after each change. A store and
 * client for each call keep cached answers from passing between hooks, even within one test.
 */
async function run<Result>(useHook: () => Result) {
  const { store } = createTestStore();
  await signInTestUser(store);
  // With an infinite time no timer for clearing the cache is started, except for queries that set
  // their own `gcTime`.
  const client = new QueryClient({ defaultOptions: { queries: { gcTime: Infinity } } });
  const wrapper = ({ children }: PropsWithChildren) => (
    <Provider store={store}>
      <QueryClientProvider client={client}>{children}</QueryClientProvider>
    </Provider>
  );
  return renderHook(useHook, { wrapper }).result;
}

/**
 * The saved filter that most tests begin with: one market, one region and a period other than the
 * preset.
 */
const activeFilter = transformStructuredheardsWidgetData({
  widgetId: 'tab',
  filters: {
    marketFilterValue: ['Crude Oil'],
    regionFilterValue: [{ value: 'Norway' }],
    periodFilterValue: [{ label: 'Last 4 Hours' }],
  },
});

test('a search has the names unchanged, and a period that ends now', () => {
  const filters: FilterList = [
    { key: 'Market', values: ['Crude & Fuel'] },
    { key: 'Geography', values: ['Korea, South'] },
    { key: 'Page Number', values: ['0005', '0190'] },
    { key: 'Period', values: [{ label: 'One Day', value: 'One Day' }] },
    { key: 'Keyword', values: ['#1 & 2'] },
  ];
  // The clock is set before the query is made, since the period is counted back from now: one day
  // before noon on 1 March is noon on 28 February. Real timers return straight after.
  jest.useFakeTimers({ now: new Date('2025-03-01T12:00:00Z') });
  // Reading the query back with `URLSearchParams` also proves the encoding: a bare "&" in "Crude &
  // Fuel" would end the parameter there.
  const query = new URLSearchParams(createQuery(filters, {}));
  jest.useRealTimers();
  expect(query.get('q')).toBe('#1 & 2');
  expect(query.get('filter')?.split(' AND ')).toEqual([
    'market:"Crude & Fuel"',
    'geography IN ("Korea, South")',
    'pageNumber IN ("0005","0190")',
    'updatedDate>="2025-02-28T12:00:00Z"',
    'updatedDate<="2025-03-01T12:00:00Z"',
  ]);
});

test('columns are headed by the words of their fields', () => {
  // One field for each case: a capital inside a word, underscores with a number, the unit that is
  // written in capitals, and a plain word.
  const fields = ['updatedDate', 'price_qualifier_1', 'volume_uom', 'sid'];
  expect(fields.map(toHeaderName)).toEqual([
    'UPDATED DATE',
    'PRICE QUALIFIER 1',
    'VOLUME UOM',
    'SID',
  ]);
});

// The service's `total_pages` is read as a count of records. 200 of them fit on one page, so -1
// says that no page follows; one more record makes page 2 necessary.
test.each([
  [200, -1],
  [201, 2],
])('of %d records the page after the first is %d', async (count, nextPage) => {
  // The body has a tag and an entity, so the expected "A & B" shows that the text was converted
  // for display.
  const body = {
    results: [{ id: '1', body: '<p>A &amp; B</p>' }],
    metadata: { page: 1, total_pages: count },
  };
  await service.setAnswers([{ path: '/v1/data', body }]);
  const hook = await run(() => useStructuredHeards(activeFilter));
  act(() => hook.current.fetchHeards());
  await waitFor(() => expect(hook.current.heardsState.loadType).toBe(LoadType.Idle));

  expect(hook.current.heardsState).toMatchObject({ nextPage, data: [{ body: 'A & B' }] });
});

test('of all live items only the structured heards of its market enter a list', async () => {
  const hook = await run(() => useStructuredHeards(activeFilter));
  // `heard_type` is null on purpose: the key has to be present, whatever its value.
  const own = {
    id: '2',
    market: 'Crude Oil',
    heard_type: null,
    updatedDate: '2025-03-01T10:00:00Z',
  };
  // The first item has no market and the second a different one, so both are turned away. The last
  // is frozen: formatting has to work on a copy, as writing to the record itself would throw.
  const items = [{ symbol: 'PCA123' }, { ...own, id: '1', market: 'Steel' }, Object.freeze(own)];
  act(() => items.forEach(hook.current.putRealtimeHeard));

  expect(hook.current.heardsState.data).toMatchObject([
    { id: '2', updatedDate: '3/1/2025 10:00:00 AM UTC' },
  ]);
});

test('nothing new enters a list of days that are over', async () => {
  // The last day is long past, so the item below is kept out by its date alone; its id, market and
  // `heard_type` would let it in.
  const days = { customStartDate: '2025-03-01T00:00:00Z', customEndDate: '2025-03-02T23:59:59Z' };
  const filter = transformStructuredheardsWidgetData({
    ...days,
    widgetId: 'tab',
    filters: {
      marketFilterValue: ['Crude Oil'],
      periodFilterValue: [{ label: 'Custom Date' }],
    },
  });
  const hook = await run(() => useStructuredHeards(filter));
  act(() => hook.current.putRealtimeHeard({ id: '1', market: 'Crude Oil', heard_type: null }));
  expect(hook.current.heardsState.data).toEqual([]);
});

describe('the filter', () => {
  async function open() {
    const hook = await run(() => useStructuredHeardsFilter({ activeFilter }));
    // Seven entries are the market and the six that are loaded for it. While a market's entries
    // load there are fewer, so this also waits after a change of market.
    const settle = () => waitFor(() => expect(hook.current.facetList).toHaveLength(7));
    await settle();
    return {
      hook,
      settle,
      choose: (entry: FilterList[number]) => act(() => hook.current.updateSelectedValues(entry)),
      // Searches the current list on each call, and gives undefined for an entry that is not
      // there.
      read: (wanted: string) => hook.current.facetList.find(({ key }) => key === wanted)?.values,
    };
  }

  test.each<FilterList[number]>([
    { key: 'Page Number', values: ['0005'] },
    { key: 'Keyword', values: ['bid'] },
    { key: 'Period', values: [] },
  ])('can be applied once its $key has changed', async (entry) => {
    const { hook, choose, read } = await open();
    expect(hook.current.isSubmitEnable).toBe(false);
    choose(entry);
    expect(hook.current.isSubmitEnable).toBe(true);
    // Clearing the period falls back to the preset "One Day", which differs from the saved "Last 4
    // Hours". The other edits leave the saved period alone.
    expect(read('Period')).toMatchObject([
      { label: entry.key === 'Period' ? 'One Day' : 'Last 4 Hours' },
    ]);
  });

  test('takes all names as an empty choice, whether they were just ticked or saved long ago', async () => {
    const { hook, choose, read } = await open();
    const offered = hook.current.facetList.find(({ key }) => key === 'Geography')?.allValues;
    // Ticks every name that is offered, which has to end up the same as ticking none.
    const everywhere: FilterList[number] = { key: 'Geography', values: listNames(offered) };
    choose(everywhere);
    expect([read('Geography'), read('Page Number')]).toEqual([[], []]);

    // The same choice, now as part of a saved filter. Opening it must not count as a change,
    // although its names are dropped from the list.
    const saved = activeFilter?.map((entry) => (entry.key === 'Geography' ? everywhere : entry));
    const later = await run(() => useStructuredHeardsFilter({ activeFilter: saved }));
    await waitFor(() => expect(later.current.facetList).toHaveLength(7));
    expect(later.current.isSubmitEnable).toBe(false);
    const geography = later.current.facetList.find(({ key }) => key === 'Geography');
    expect(geography?.values).toEqual([]);

    const widget = await run(() => useStructuredHeards(saved));
    // The keys of an empty filter stand for all geographies, and the widget should subscribe to
    // the same ones.
    const { geographies } = getSubscribeKeys([]);
    await waitFor(() => expect(widget.current.wsSubscribeKeys?.geographies).toEqual(geographies));
  });

  test('brings back the choices of the saved market, until all is reset', async () => {
    const { hook, settle, choose, read } = await open();
    // The delay holds back the entries of Steel, so the filter is still loading when the button is
    // checked.
    await service.setAnswers([{ path: 'Steel', delay: 300 }]);
    choose({ key: 'Market', values: ['Steel'] });
    expect(hook.current.isSubmitEnable).toBe(false);
    choose({ key: 'Market', values: ['Crude Oil'] });
    await settle();
    // Norway comes from the saved filter, while Service Line had no saved choice and stays empty.
    expect([read('Geography'), read('Service Line')]).toEqual([['Norway'], []]);

    // Without a market nothing is loaded, so the market is the one entry left. Choosing the former
    // market again then finds no saved choices to restore.
    act(() => hook.current.resetAll());
    expect(hook.current.facetList).toMatchObject([{ key: 'Market', values: [] }]);
    choose({ key: 'Market', values: ['Crude Oil'] });
    await settle();
    expect(read('Geography')).toEqual([]);
  });
});
