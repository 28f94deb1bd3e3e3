import type { UnknownAction } from '@reduxjs/toolkit';

import { featureReducers } from '@/app/signedIn/featureReducers';
import { LoadType } from '@/constants/contentEnums';
import { reportsSaga } from '@/features/reports/effects';
import { fetchReports, fetchReportsSuccess } from '@/features/reports/slice';
import { searchActions } from '@/features/search/actions';
import { searchSaga } from '@/features/search/effects';
import { fetchPrices, fetchPricesSuccess, fetchTopicPage } from '@/features/topics/actions';
import { topicPagesSaga } from '@/features/topics/effects';
import { watchlistsSaga } from '@/features/watchlists/effects';
import { fetchWatchlists, setWatchLists } from '@/features/watchlists/slice';
import { menuSaga } from '@/services/menu/effects';
import {
  fetchFeatureLevelEntitlement,
  fetchMenu,
  fetchMenuSuccess,
  menuReducer,
  setFeatureLevelEntitlement,
} from '@/store/menu/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

const service = setUpTestService();

type FirstLoad = {
  /** What the app loads by itself. */
  begin: UnknownAction;
  /** What it loads for whoever comes to see it; the same unless given. */
  come?: UnknownAction;
  success: string;
  path: RegExp;
  question: object;
};

const gas = { serviceline: 'Americas Gas', commodity: 'Americas Gas' };

const firstLoads: Record<string, FirstLoad> = {
  'the watchlists': {
    begin: fetchWatchlists({ silent: true }),
    success: setWatchLists.type,
    path: /\/configurations\/listmanagement/,
    question: { query: { page: '1', pageSize: '200' } },
  },
  'the prices of a topic': {
    begin: fetchTopicPage(gas),
    come: fetchPrices({ ...gas, gridId: 'Daily / Final', isQuiet: false }),
    success: fetchPricesSuccess.type,
    path: /symbol\/search/,
    question: { body: { serviceLine: 'Americas Gas', page: 1, pageSize: 9 } },
  },
  'the menu': {
    begin: fetchMenu({ silent: true }),
    success: fetchMenuSuccess.type,
    path: /menu-svc/,
    question: { query: { type: 'top', route: '*' } },
  },
  'the features of the user': {
    begin: fetchFeatureLevelEntitlement(),
    success: setFeatureLevelEntitlement.type,
    path: /menu-svc/,
    question: { query: { type: 'custom_pages' } },
  },
  'found prices': {
    begin: searchActions.symbols.fetch('crude', LoadType.Load),
    come: searchActions.symbols.fetch('crude', LoadType.CatchUp),
    success: searchActions.symbols.success.type,
    path: /symbol\/search$/,
    question: { body: { page: 1 } },
  },
  'found news, whose list was closed and opened again': {
    begin: searchActions.news.fetch('crude', LoadType.Load),
    success: searchActions.news.success.type,
    path: /news\/v1\/search$/,
    question: { body: { page: 1 } },
  },
  reports: {
    begin: fetchReports(LoadType.Load),
    come: fetchReports(LoadType.CatchUp),
    success: fetchReportsSuccess.type,
    path: /news\/v1\/search$/,
    question: { body: { page: 1 } },
  },
};

test.each(Object.entries(firstLoads))(
  'whoever has come to a first load that fails gets one of his own: %s',
  async (_what, { begin, come = begin, success, path, question }) => {
    const { store, getTypes } = createTestStore({
      sagas: [menuSaga, watchlistsSaga, topicPagesSaga, searchSaga, reportsSaga],
      reducers: { ...featureReducers, menu: menuReducer },
    });
    await signInTestUser(store, 'full@example.com');
    await service.setAnswers([{ path: path.source, isHeld: true, times: 1, status: 500 }]);
    store.dispatch(begin);
    await until(async () => (await service.getRequests(path)).length > 0);
    store.dispatch(come);
    await service.letGo();
    await until(async () => (await service.getRequests(path)).length > 1);
    await service.untilQuiet();
    await until(() => getTypes().includes(success));

    expect(await service.getRequests(path)).toMatchObject([question, question]);
    expect(getTypes().filter((type) => type.endsWith('fail'))).toEqual([]);
  },
);
