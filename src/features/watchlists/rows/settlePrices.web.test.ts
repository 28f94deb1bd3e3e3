import { LoadType } from '@/constants/contentEnums';
import {
  fetchPriceProfile,
  fetchPriceProfileFail,
  fetchPriceProfileSuccess,
} from '@/features/prices/actions';
import { createPriceProfileSelectors } from '@/features/prices/selectors';
import { priceProfilesReducer } from '@/features/prices/slice';
import { appLeaving } from '@/store/appLeaving';
import { logout, switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { watchlistsReducer } from '../slice';
import { fetchSymbols, fetchSymbolsSuccess, keepRows } from './actions';
import { getSymbolRow } from './selectors';
import { settlePricesSaga } from './settlePrices';
import { updateSymbolData, watchlistRowsReducer } from './slice';

const DAY = '2026-12-29T00:00:00';
const toRow = (Price: string, DeltaPrice: string, High: string) => ({
  Symbol: 'S',
  Price,
  DeltaPrice,
  High,
  AssessmentDate: DAY,
});

function start() {
  const { store } = createTestStore({
    sagas: [settlePricesSaga],
    reducers: {
      watchLists: watchlistsReducer,
      watchlistRows: watchlistRowsReducer,
      priceProfiles: priceProfilesReducer,
    },
  });
  const { dispatch, getState } = store;
  return {
    ...store,
    askList: (key: string) => dispatch(fetchSymbols({ key, loadType: LoadType.Load })),
    answerList(key: string, row: ReturnType<typeof toRow>) {
      const symbolCodes = ['S'];
      dispatch(fetchSymbolsSuccess({ key, Items: [row], Page: 1, Total: 1, symbolCodes }));
      dispatch(keepRows({ key, data: [row], symbolCodes }));
    },
    readProfile(Price: string, DeltaPrice: string, High?: string) {
      dispatch(fetchPriceProfile({ id: 'S', loadType: LoadType.Load }));
      const MetadataRows = { 'Modified DateTime': `${DAY}Z`, ...(High && { High }) };
      const symbolMetadata = {
        Symbol: 'S',
        Price,
        DeltaPrice,
        AssessedDatetime: DAY,
        MetadataRows,
      };
      dispatch(fetchPriceProfileSuccess({ id: 'S', symbolMetadata, symbolRationale: null }));
    },
    tick: (key: string, value: string) =>
      dispatch(updateSymbolData(key, { symbol: 'S', value, dateTime: DAY })),
    /** What the lists, the storage and the profile say of the price. */
    read() {
      const state = getState();
      const { symbolMetadata } = createPriceProfileSelectors('S').getItemById(state);
      const rows = ['A', 'B'].flatMap((key) => [
        getSymbolRow(key, 'S')(state),
        state.watchLists.keptRows[key]?.data[0],
      ]);
      const profile = symbolMetadata && { ...symbolMetadata, ...symbolMetadata.MetadataRows };
      return new Set(
        [...rows, profile].flatMap((row) =>
          row ? [[row.Price, row.DeltaPrice, row.High].join(' ')] : [],
        ),
      );
    },
  };
}

test.each([
  ['the app is left', appLeaving()],
  ['the reader goes on offline', switchToOffline()],
  ['the user signs out', logout()],
  ['a profile cannot be read', fetchPriceProfileFail('S', new Error())],
])('lists, storage and profile have the last live price once %s', (_when, action) => {
  const { answerList, readProfile, tick, read, dispatch, getState } = start();
  readProfile('78.34', '0.21', '78.50');
  for (const key of ['A', 'B']) answerList(key, toRow('78.34', '0.21', '78.50'));
  const stored = getState();
  for (const price of ['79.10', '75.12']) tick('A', price);
  expect(getState()).toMatchObject({
    watchLists: stored.watchLists,
    priceProfiles: stored.priceProfiles,
  });
  expect(getState().watchLists).toBe(stored.watchLists);

  dispatch(action);
  expect(read()).toEqual(new Set(['75.12 -3.01 79.10']));
  const settled = getState();
  dispatch(appLeaving());
  expect(getState().watchLists).toBe(settled.watchLists);
  expect(getState().priceProfiles).toBe(settled.priceProfiles);
});

test('a profile that was read after its lists is the newer one', () => {
  const { answerList, readProfile, read, dispatch } = start();
  answerList('A', toRow('78.34', '0.21', '78.50'));
  readProfile('75.12', '-3.01', '78.60');
  dispatch(switchToOffline());
  expect(read()).toEqual(new Set(['75.12 -3.01 78.60']));
});

test('a price that says the same in other words leaves everything as it is', () => {
  const { answerList, readProfile, dispatch, getState } = start();
  answerList('A', toRow('78.3', '0.21', '78.50'));
  readProfile('78.30', '0.21');
  const { watchLists, watchlistRows } = getState();
  dispatch(switchToOffline());
  expect(getState().watchLists).toBe(watchLists);
  expect(getState().watchlistRows).toBe(watchlistRows);

  const { priceProfiles } = getState();
  answerList('A', toRow('78.3', '0.21', '78.50'));
  dispatch(appLeaving());
  expect(getState().priceProfiles).toBe(priceProfiles);
});

test('a late answer does not take back the live price of another list', () => {
  const { askList, answerList, tick, read, dispatch } = start();
  answerList('B', toRow('78.34', '0.21', '78.50'));
  askList('A');
  tick('B', '75.12');
  answerList('A', toRow('78.34', '0.21', '78.50'));
  dispatch(switchToOffline());
  expect(read()).toEqual(new Set(['75.12 -3.01 78.50']));
});
