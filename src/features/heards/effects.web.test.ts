import { getHeardsCommodityFilters } from '@/store/commonData/selectors';
import {
  fetchHeardsCommodityFilters,
  fetchHeardsCommodityFiltersFail,
  fetchHeardsCommodityFiltersSuccess,
} from '@/store/commonData/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { heardsFiltersSaga } from './effects';

const service = setUpTestService();

const path = '/news/v1/newsAndInsights/commodities/entitled\\?dataTypes=Heards$';
const oil = [{ Name: 'Oil', Children: [{ Name: 'Crude Oil', Children: [] }] }];
const success = fetchHeardsCommodityFiltersSuccess.type;
const fail = fetchHeardsCommodityFiltersFail.type;

test.each([
  ['a list', { body: oil }, success, undefined, oil],
  ['an empty list', { body: [] }, fail, 'Empty filters is not possible', []],
  ['an error', { status: 500, body: {} }, fail, expect.stringContaining('500'), []],
])('the commodities of heards, answered by %s', async (_, answer, end, message, list) => {
  await service.setAnswers([{ path, ...answer }]);
  const { store, actions } = createTestStore({ sagas: [heardsFiltersSaga] });
  await signInTestUser(store);

  const ended = new Promise<void>((resolve) => {
    store.subscribe(() => actions.at(-1)?.type === end && resolve());
  });
  store.dispatch(fetchHeardsCommodityFilters());
  await ended;

  const { payload } = actions.at(-1) as { payload?: { message?: string } };
  expect(payload?.message).toEqual(message);
  expect(getHeardsCommodityFilters(store.getState())).toEqual(list);
});
