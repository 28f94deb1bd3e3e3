import { act, renderHook, waitFor } from '@testing-library/react-native';

import { getDayMonthsAgo, getSymbolHighcharts } from '@/records/prices/symbolHistory';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { useLoadChartData } from './useLoadChartData';

const service = setUpTestService();
beforeEach(async () => {
  await signInTestUser(createTestStore().store);
});

const countRequests = async () => (await service.getRequests(/highcharts/)).length;

test('a history is asked for once as long as the price is the same', async () => {
  const brent = { Symbol: 'PCA123', Price: '77.72', DeltaPrice: '-2.16' };
  const { result, rerender, unmount } = renderHook(useLoadChartData, { initialProps: brent });
  const load = (months: number) => act(() => result.current.loadChartData(months));

  await load(1);
  const month = result.current.chartData;
  expect(month?.length).toBeGreaterThan(15);
  rerender({ ...brent });
  await load(1);
  expect([result.current.chartData === month, await countRequests()]).toEqual([true, 1]);

  await load(6);
  expect(result.current.chartData?.length).toBeGreaterThan(100);
  rerender({ ...brent, DeltaPrice: '-2.17' });
  await service.setAnswers([{ path: 'highcharts', status: 500 }]);
  await load(1);
  expect([result.current.chartData?.length !== month?.length, await countRequests()]).toEqual([
    true,
    3,
  ]);

  rerender({ ...brent, Symbol: 'PCX001' });
  expect(result.current.chartData).toBeUndefined();
  unmount();
});

test('on a slow line a moving price asks again only after an answer, and then for the latest', async () => {
  const answer = (value: number, delay: number) => ({
    path: 'highcharts',
    times: 1,
    delay,
    status: 200,
    body: [[1, value]],
  });
  await service.setAnswers([answer(80.1, 300), answer(80.3, 300)]);
  const row = { Symbol: 'PCX002', Price: '80.1' };
  const { result, rerender } = renderHook(useLoadChartData, { initialProps: row });
  const readDrawn = () => result.current.chartData?.[0]?.[1];
  let loading = Promise.resolve();
  act(() => void (loading = result.current.loadChartData(1)));
  for (const Price of ['80.2', '80.3']) {
    rerender({ ...row, Price });
    await act(() => result.current.loadChartData(1));
  }
  expect(await countRequests()).toBe(1);
  await waitFor(() => expect(readDrawn()).toBe(80.1));
  await act(() => loading);
  expect([readDrawn(), await countRequests()]).toEqual([80.3, 2]);

  // The same price in another list, where it has moved since.
  await service.setAnswers([answer(80.4, 300)]);
  const other = renderHook(useLoadChartData, { initialProps: { ...row, Price: '80.4' } }).result;
  const readOther = () => other.current.chartData?.[0]?.[1];
  act(() => void (loading = other.current.loadChartData(1)));
  const first = readOther();
  await act(() => loading);
  expect([first, readOther()]).toEqual([80.3, 80.4]);
});

test('rows of one symbol keep the history of their own price, until somebody else signs in', async () => {
  const answers = [80.1, 80.2, 80.3].map((value) => ({
    path: 'highcharts',
    times: 1,
    status: 200,
    body: [[1, value]],
  }));
  await service.setAnswers(answers);
  const show = async (Price: string) => {
    const { result, unmount } = renderHook(useLoadChartData, {
      initialProps: { Symbol: 'PCX003', Price },
    });
    await act(() => result.current.loadChartData(1));
    unmount();
    return result.current.chartData?.[0]?.[1];
  };
  const drawn = [await show('80.1'), await show('80.2'), await show('80.1'), await show('80.2')];
  expect([drawn, await countRequests()]).toEqual([[80.1, 80.2, 80.1, 80.2], 2]);

  await signInTestUser(createTestStore().store);
  expect(await show('80.1')).toBe(80.3);
});

test('a day without a price is no point of a history', async () => {
  const body = [[1, 64.1], [2, null], null, [3, 0]]; // prettier-ignore
  await service.setAnswers([{ path: 'highcharts', status: 200, body }]);
  expect((await getSymbolHighcharts({ code: 'PCA123' })).data).toEqual([body[0], body[3]]);
});

test('a row that is removed cancels its request', async () => {
  await service.setAnswers([{ path: 'highcharts', delay: 60_000 }]);
  const row = { Symbol: 'PCX001', Price: '1' };
  const { result, unmount } = renderHook(useLoadChartData, { initialProps: row });
  const loading = result.current.loadChartData(1);
  while ((await countRequests()) === 0);
  unmount();
  await loading;
  expect(result.current.chartData).toBeUndefined();
});

test('rows that look alike share a history, also if the one that has asked is removed', async () => {
  await service.setAnswers([{ path: 'highcharts', isHeld: true }]);
  const initialProps = { Symbol: 'PCX001', Price: '2' };
  const rows = [1, 2, 3].map(() => renderHook(useLoadChartData, { initialProps }));
  const loads = rows.map(({ result }) => result.current.loadChartData(1));
  await waitFor(async () => expect(await countRequests()).toBe(1));
  rows[0]?.unmount();
  await service.letGo();
  await act(() => Promise.all(loads));
  const drawn = rows.map(({ result }) => Boolean(result.current.chartData?.length));
  expect([drawn, await countRequests()]).toEqual([[false, true, true], 2]);
});

test('a row that is still there after the sign-out asks for nothing, and comes to an end', async () => {
  const { store } = createTestStore();
  await signInTestUser(store);
  const initialProps = { Symbol: 'PCX001', Price: '3' };
  const { result } = renderHook(useLoadChartData, { initialProps });
  store.dispatch(logout());
  await result.current.loadChartData(1);
  expect([result.current.chartData, await countRequests()]).toEqual([undefined, 0]);
});

describe('months back from a day', () => {
  beforeEach(() => jest.useFakeTimers());
  afterEach(() => jest.useRealTimers());

  test.each([
    ['2024-03-31', 1, '20240229'],
    ['2023-03-31', 1, '20230228'],
    ['2024-01-15', 6, '20230715'],
    ['2024-02-29', 60, '20190228'],
    ['2024-12-31', 0, '20241231'],
  ])('%s less %i months is %s', (today, months, day) => {
    jest.setSystemTime(new Date(`${today}T12:00:00`));
    expect(getDayMonthsAgo(months)).toBe(day);
  });
});
