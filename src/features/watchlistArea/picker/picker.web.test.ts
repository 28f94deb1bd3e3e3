import { LoadType } from '@/constants/contentEnums';
import { watchlistsReducer } from '@/features/watchlists/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { symbolPickerSaga } from './effects';
import { getSelectedSymbols, getSymbolSearch } from './selectors';
import {
  search,
  setFacetFilters,
  suggestSymbols,
  symbolPickerReducer,
  toggleSymbols,
} from './slice';

const service = setUpTestService();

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

  // Whoever comes back to a search that fails gets one of his own.
  await service.setAnswers([{ path: 'symbol/search', delay: 50, times: 1, status: 400 }]);
  dispatch(search('brent', LoadType.Load));
  dispatch(search('brent', LoadType.CatchUp));
  await until(() => getFound().data.length > 0);
});

test('a search drops what the picker has ticked by itself, and no search what the user has', () => {
  const { dispatch, getState } = createTestStore({
    reducers: { watchLists: watchlistsReducer, symbolPicker: symbolPickerReducer },
  }).store;
  const getTicked = () => getSelectedSymbols(getState()).map((row) => row.Symbol);
  const tick = (Symbol: string) =>
    dispatch(toggleSymbols({ symbols: [{ Symbol }], isChecked: true }));
  const recent = [{ Symbol: '1' }, { Symbol: '2' }];
  dispatch(suggestSymbols(recent));
  expect(getTicked()).toEqual(['1', '2']);
  dispatch(search('brent', LoadType.Load));
  tick('3');
  dispatch(search('gas', LoadType.Load));
  tick('1');
  dispatch(suggestSymbols(recent));
  expect(getTicked()).toEqual(['3', '1']);
});
