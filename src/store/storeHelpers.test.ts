import { runSaga } from 'redux-saga';

import { LoadType } from '@/constants/contentEnums';

import { cacheSelector } from './cacheSelector';
import { createDelayedWorker } from './createDelayedWorker';
import { createPagingReducerHandler } from './createPagingReducerHandler';
import { createSearchNewsHandler } from './createSearchNewsHandler';
import { editModeHelper } from './editModeHelper';
import { updateSymbolDataHelper } from './updateSymbolDataHelper';

const { Load, Refresh, PageLoad, Idle } = LoadType;

describe('a paged list', () => {
  const paging = createPagingReducerHandler();
  const loaded = paging.success(paging.getDefaults<number>(), [1, 2], 1, 3);

  test.each<[LoadType, page: number, total: number, data: number[], nextPage: number]>([
    [PageLoad, 2, 3, [1, 2, 3], 3],
    [PageLoad, 3, 3, [1, 2, 3], -1],
    [Refresh, 1, 1, [3], -1],
    [Load, 1, 0, [3], -1],
  ])('after "%s" of page %i of %i holds %j', (loadType, page, total, data, nextPage) => {
    const state = paging.success(paging.start(loaded, loadType), [3], page, total);
    expect(state).toEqual({ data, nextPage, loadType: Idle, error: null, errorFrom: null });
    expect(loaded.data).toEqual([1, 2]);
  });

  test('keeps its items when a load fails, and what failed', () => {
    const failed = paging.fail(paging.start(loaded, PageLoad), 'no');
    expect(failed).toEqual({ ...loaded, error: 'no', errorFrom: PageLoad });
    expect(paging.start(failed, Refresh)).toMatchObject({ error: null, errorFrom: null });
  });

  test('of a search is emptied by a fresh load alone', () => {
    const { reducerHelpers } = createSearchNewsHandler<number>();
    const start = (loadType: LoadType) =>
      reducerHelpers.searchStart(loaded, { payload: { loadType } }).data;
    expect([start(Load), start(Refresh)]).toEqual([[], [1, 2]]);
  });
});

test('a delayed worker waits for more than its delay, counted from the start of a finished run', async () => {
  const start = Date.now();
  jest.useFakeTimers();
  const runs: string[] = [];
  const worker = createDelayedWorker({
    delay: 300_000,
    *worker(name: string): Generator {
      yield runs.push(name);
      if (name === 'fails') throw new Error('no');
    },
  });
  const call = async (name: string, at: number) => {
    jest.setSystemTime(start + at);
    await runSaga({ onError: () => {} }, worker, name)
      .toPromise()
      .catch(() => {});
  };
  await call('fails', 0);
  await call('first', 0);
  await call('exactly the delay later', 300_000);
  await call('second', 300_001);
  jest.useRealTimers();
  expect(runs).toEqual(['fails', 'first', 'second']);
});

const minute = 60_000;
const day = 24 * 60 * minute;
test.each([
  ['a price profile of 3 days and a minute', 3 * day, 3 * day + minute, 'stale'],
  ['an article of 6 days', 7 * day, 6 * day, 'kept'],
  ['an article of 8 days', 7 * day, 8 * day, 'stale'],
  ['an item without a date', day, undefined, 'kept'],
])('%s is shown while it is fresh', (_name, lifeTime, age, shown) => {
  const select = cacheSelector({
    originSelector: () => 'kept',
    lastLoadDateSelector: () => (age === undefined ? age : Date.now() - age),
    lifeTime,
    noCacheValue: 'stale',
  });
  expect(select({})).toBe(shown);
});

test('lists sort behind those with negative places', () => {
  const lists = [{ key: 'a' }, { key: 'b' }, { key: 'c' }];
  expect(editModeHelper.setSortOrder(lists)).toEqual({ a: 0, b: 1, c: 2 });
  expect(editModeHelper.setNegativeSortOrder(lists, 1000)).toEqual({
    a: -1000,
    b: -1001,
    c: -1002,
  });
  expect(editModeHelper.setSortOrder(null)).toEqual({});
});

test('a live price reaches every row of its symbol', () => {
  const row = {
    Symbol: 'PCX',
    Price: '10',
    DeltaPrice: '0',
    AssessmentDate: 'yesterday',
    UOM: 'BBL',
  };
  const other = { ...row, Symbol: 'ABC' };
  const rows = [row, other, { ...row, Price: 'none' }];
  const item = { symbol: 'PCX', value: '10.5', dateTime: 'today' };

  expect(updateSymbolDataHelper(item, rows)).toEqual([
    { ...row, Price: '10.5', DeltaPrice: '0.5', AssessmentDate: 'today' },
    other,
    { ...row, Price: '10.5', DeltaPrice: null, AssessmentDate: 'today' },
  ]);
  expect(updateSymbolDataHelper({ ...item, symbol: '' }, rows)).toBe(rows);
});

test('the change of a live price counts from the day before, through every tick of a day', () => {
  const day = { dateTime: '2026-03-05T16:30:00' };
  const tick = (row: object, value: string, { dateTime } = day) =>
    updateSymbolDataHelper({ symbol: 'PCX', value, dateTime }, [
      { Symbol: 'PCX', AssessmentDate: '2026-03-05T00:00:00', ...row },
    ])?.[0];

  const metal = { Price: '15250', DeltaPrice: '250', DeltaPercent: '1.67', High: '15265' };
  const moved = tick({ ...metal, Low: '15247' }, '15229');
  expect(moved).toMatchObject({
    DeltaPrice: '229',
    DeltaPercent: '1.53',
    High: '15265',
    Low: '15229',
  });
  expect(tick({ ...moved }, '15270')).toMatchObject({
    DeltaPrice: '270',
    High: '15270',
    Low: '15229',
  });

  const nextDay = { dateTime: '2026-03-06T09:00:00.000Z' };
  const first = tick({ ...moved }, '15230', nextDay);
  expect(first).toMatchObject({ DeltaPrice: '1', High: null, Low: null });
  expect(tick({ ...first }, '15219', nextDay)).toMatchObject({ DeltaPrice: '-10' });

  // The correction of an earlier day is no news for the latest price.
  expect(tick({ ...first }, '15000')).toEqual(first);

  // It has the decimals of its price, as a loaded one has.
  const oil = { Price: '81.25', DeltaPrice: '0.59', DeltaPercent: '0.73' };
  expect(tick(oil, '80.26')).toMatchObject({ DeltaPrice: '-0.40' });
  const unchanged = { DeltaPrice: '0.00', DeltaPercent: '0.00' };
  expect(tick(oil, '80.66')).toMatchObject(unchanged);
  expect(tick({ ...tick(oil, '80.26') }, '80.66')).toMatchObject(unchanged);

  // Nobody can tell it without that of the day, or without the day.
  for (const part of [{ DeltaPrice: undefined }, { AssessmentDate: undefined }]) {
    expect(tick({ ...oil, ...part }, '80.26')).toMatchObject({ Price: '80.26', DeltaPrice: null });
  }

  // Power can cost less than nothing.
  const power = { Price: '-10', DeltaPrice: '-2', DeltaPercent: '-25' };
  expect(tick(power, '-6')).toMatchObject({ DeltaPrice: '2', DeltaPercent: '25' });
});
