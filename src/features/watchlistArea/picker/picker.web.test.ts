import { LoadType } from '@/constants/contentEnums';
import { watchlistsReducer } from '@/features/watchlists/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { symbolPickerSaga } from './effects';
import { getSymbolSearch } from './selectors';
import { search, setFacetFilters, symbolPickerReducer } from './slice';

setUpTestService();

test('the picker shows the answer to the last text, and narrows it by its facets', async () => {
  const { store } = createTestStore({
    sagas: [symbolPickerSaga],
    reducers: { watchLists: watchlistsReducer, symbolPicker: symbolPickerReducer },
  });
  const { dispatch, getState } = store;
  await signInTestUser(store, 'news@example.com');
  const getFound = () => getSymbolSearch(getState());
  const settle = () => until(() => getFound().loadType === LoadType.Idle);
  dispatch(search('brent', LoadType.Load));
  dispatch(search('gas', LoadType.Load));
  await settle();
  expect(getFound().data.map((row) => row.Description)).toContain('Henry Hub');

  dispatch(setFacetFilters({ Currency: ['EUR'] }));
  await settle();
  expect(new Set(getFound().data.map((row) => row.Currency))).toEqual(new Set(['EUR']));
});
