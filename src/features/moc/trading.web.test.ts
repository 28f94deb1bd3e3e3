import { LoadType } from '@/constants/contentEnums';
import { MOC_TABS } from '@/hub/names';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { tradingSaga } from './effects';
import { getMarketName } from './positions';
import { createFilterSelectors, getMOCPrice } from './selectors';
import { fetchMarketPrice, setTradingFilter, tradingReducer } from './slice';

const service = setUpTestService();
const tab = MOC_TABS.Price;
const load = fetchMarketPrice({ loadType: LoadType.Load });

async function start() {
  const { store } = createTestStore({
    sagas: [tradingSaga],
    reducers: { trading: tradingReducer },
  });
  await signInTestUser(store, 'full@example.com');
  const getBranch = () => getMOCPrice(store.getState());
  const settle = async () => {
    await until(() => getBranch().loadType === LoadType.Idle);
    return getBranch();
  };
  return { ...store, settle };
}

test('a tab opens on the first market, and shows the last that was asked for', async () => {
  const { dispatch, getState, settle } = await start();
  const { getIsActive } = createFilterSelectors(tab);
  dispatch(load);
  expect(getMarketName((await settle()).data ?? [], 0)).toBe('EU BFOE');
  expect(getIsActive(getState())).toBe(false);

  await service.setAnswers([{ path: 'tradedata', delay: 200, times: 1 }]);
  dispatch(setTradingFilter({ tab, values: { market: 'ASIA Crude Partial' } }));
  dispatch(setTradingFilter({ tab, values: { market: 'US Gulf Crude', date: '05/02/2024' } }));
  const { data } = await settle();
  expect(getMarketName(data ?? [], 0)).toBe('US GULF CRUDE');
  expect(data?.[0]?.MarketMakers[0]?.Data[0]?.UpdateTime).toMatch(/^2024-05-02/);
  expect(getIsActive(getState())).toBe(true);
  expect(getState().trading.marketPosition.filter).toMatchObject({
    market: null,
    date: '05/02/2024',
  });
  // The day that was chosen here may be the present one in the market of another tab.
  const other = createFilterSelectors(MOC_TABS.Position);
  const days = ['05/02/2024', '05/03/2024'];
  expect(days.map((today) => other.getIsActive(getState(), today))).toEqual([false, true]);
});

test('markets that fail are a failed load, and are asked for again', async () => {
  const { dispatch, settle } = await start();
  await service.setAnswers([{ path: 'search/markets', status: 403, times: 1 }]);
  dispatch(load);
  expect(await settle()).toMatchObject({ data: null, errorFrom: LoadType.Load });
  dispatch(load);
  expect((await settle()).data).toHaveLength(3);
});

test('a refresh that has failed is over once the tab is up to date again', async () => {
  const { dispatch, settle } = await start();
  dispatch(load);
  await settle();
  await service.setAnswers([{ path: 'tradedata', status: 403, times: 1 }]);
  dispatch(fetchMarketPrice({ loadType: LoadType.Refresh }));
  expect(await settle()).toMatchObject({ data: { length: 3 }, errorFrom: LoadType.Refresh });
  dispatch(fetchMarketPrice({ loadType: LoadType.CatchUp }));
  await until(async () => (await settle()).error === null);
});

test('a return that brings nothing new for once is repeated', async () => {
  const { dispatch, settle } = await start();
  dispatch(load);
  const { data } = await settle();
  await service.setAnswers([{ path: 'tradedata', status: 403, times: 1 }]);
  dispatch(fetchMarketPrice({ loadType: LoadType.CatchUp }));
  expect((await settle()).data).toBe(data);
  await until(async () => (await settle()).data !== data);
});
