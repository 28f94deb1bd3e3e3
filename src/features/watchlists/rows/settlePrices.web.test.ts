/*
 * Runs the price settling saga on a store with the reducers for watchlists, their rows and price
 * profiles, and checks which price all of them end up with. Each test feeds prices in as list
 * answers, profile answers or live ticks, then dispatches an action that makes the saga settle.
 * Until then the saga holds ticks in its own memory, so the store is expected to stay untouched.
 * The order of the calls in a test matters, because the saga ranks prices by when they were asked
 * for or heard.
 */
import { LoadType } from '@/constants/contentEnums';
import {
  fetchPriceProfile,
  fetchPriceProfileFail,
  fetchPriceProfileSuccess,
} from '@/features/prices/actions';
import { createPriceProfileSelectors } from '@/features/prices/selectors';
import { priceProfilesReducer } from '@/features/prices/slice';
import { eventBus } from '@/hub/eventBus';
import { listedPrices } from '@/records/prices/listedPrices';
import type { PriceSymbol } from '@/records/prices/types';
import { appLeaving } from '@/store/appLeaving';
import { logout, switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';

import { watchlistsReducer } from '../slice';
import { fetchSymbolsSuccess, keepRows } from './actions';
import { getSymbolRow } from './selectors';
import { settlePricesSaga } from './settlePrices';
import { watchlistRowsReducer } from './slice';

const DAY = '2026-12-29T00:00:00';
/**
 * Price less DeltaPrice is the base from which a tick gets its new change: 78.34 with 0.21 gives
 * 78.13.
 */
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
    // The saga hears the row through listedPrices, while the two actions fill the shown rows and
    // the copy that the lists keep. Both are needed, since read compares the stored places with
    // each other.
    answerList(key: string, row: ReturnType<typeof toRow>) {
      const symbolCodes = ['S'];
      listedPrices.tell([row]);
      dispatch(fetchSymbolsSuccess({ key, Items: [row], Page: 1, Total: 1, symbolCodes }));
      dispatch(keepRows({ key, data: [row], symbolCodes }));
    },
    /** What another list reads of the price. */
    answerPart: (part: Omit<PriceSymbol, 'Symbol'>) =>
      listedPrices.tell([{ Symbol: 'S', ...part }]),
    askProfile: () => dispatch(fetchPriceProfile({ id: 'S', loadType: LoadType.Load })),
    // High lies in MetadataRows, unlike in a list row. Without the argument the member is absent
    // altogether, not undefined.
    answerProfile(Price: string, DeltaPrice: string, High?: string) {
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
    /** Comes to the screen that has subscribed to it, here that of a topic. */
    tick: (value: string) => eventBus.emitItem({ symbol: 'S', value, dateTime: DAY }),
    /** What the lists, the storage and the profile say of the price. */
    read() {
      const state = getState();
      const { symbolMetadata } = createPriceProfileSelectors('S').getItemById(state);
      const rows = ['A', 'B'].flatMap((key) => [
        getSymbolRow(key, 'S')(state),
        state.watchLists.keptRows[key]?.data[0],
      ]);
      // Lifts High to the level of Price, so that a profile can be read like a row.
      const profile = symbolMetadata && { ...symbolMetadata, ...symbolMetadata.MetadataRows };
      // Equal texts collapse, so a set of one entry means that all holders agree. A holder without
      // a row adds nothing, which lets a test fill list A alone.
      return new Set(
        [...rows, profile].flatMap((row) =>
          row ? [[row.Price, row.DeltaPrice, row.High].join(' ')] : [],
        ),
      );
    },
  };
}

// The saga's loop waits for the other three actions but not for logout, so that case depends on
// the settling in its finally block.
test.each([
  ['the app is left', appLeaving()],
  ['the reader goes on offline', switchToOffline()],
  ['the user signs out', logout()],
  ['a profile cannot be read', fetchPriceProfileFail('S', new Error())],
])('lists, storage and profile have the last live price once %s', (_when, action) => {
  const { answerList, answerProfile, tick, read, dispatch, getState } = start();
  // A tick is dropped unless some row of its symbol is known, so the prices have to be there
  // first.
  answerProfile('78.34', '0.21', '78.50');
  for (const key of ['A', 'B']) answerList(key, toRow('78.34', '0.21', '78.50'));
  const stored = getState();
  // Against the base of 78.13, the first tick raises High from 78.50 to 79.10. The second lowers
  // the price to 75.12 and the change to -3.01, but leaves that High.
  for (const price of ['79.10', '75.12']) tick(price);
  expect(getState()).toMatchObject({
    watchLists: stored.watchLists,
    priceProfiles: stored.priceProfiles,
  });
  // Identity is stricter than the match above: an equal copy would fail too.
  expect(getState().watchLists).toBe(stored.watchLists);

  dispatch(action);
  expect(read()).toEqual(new Set(['75.12 -3.01 79.10']));
  const settled = getState();
  // Settling again with the same prices must return the same objects, or whatever selects from
  // them would recompute for nothing.
  dispatch(appLeaving());
  expect(getState().watchLists).toBe(settled.watchLists);
  expect(getState().priceProfiles).toBe(settled.priceProfiles);
});

test('a profile that was read after its lists is the newer one', () => {
  const { answerList, answerProfile, read, dispatch } = start();
  answerList('A', toRow('78.34', '0.21', '78.50'));
  answerProfile('75.12', '-3.01', '78.60');
  dispatch(switchToOffline());
  expect(read()).toEqual(new Set(['75.12 -3.01 78.60']));
});

// 78.3 and 78.30 are the same number, so neither side may be rewritten with the other's spelling.
test('a price that says the same in other words leaves everything as it is', () => {
  const { answerList, answerProfile, dispatch, getState } = start();
  answerList('A', toRow('78.3', '0.21', '78.50'));
  answerProfile('78.30', '0.21');
  const { watchLists, watchlistRows } = getState();
  dispatch(switchToOffline());
  expect(getState().watchLists).toBe(watchLists);
  expect(getState().watchlistRows).toBe(watchlistRows);

  // Now the other way round: the list answers last, and its spelling must not replace that of the
  // profile.
  const { priceProfiles } = getState();
  answerList('A', toRow('78.3', '0.21', '78.50'));
  dispatch(appLeaving());
  expect(getState().priceProfiles).toBe(priceProfiles);
});

test('a late profile does not take back the live price of a list', () => {
  const { askProfile, answerProfile, answerList, tick, read, dispatch } = start();
  answerList('A', toRow('78.34', '0.21', '78.50'));
  // The list was heard at 1, this request counts as 2 and the tick as 3. The answer keeps the 2 of
  // its request, so it loses to the tick although it arrives last.
  askProfile();
  tick('75.12');
  answerProfile('78.34', '0.21', '78.50');
  dispatch(switchToOffline());
  expect(read()).toEqual(new Set(['75.12 -3.01 78.50']));
});

test.each<[string, Omit<PriceSymbol, 'Symbol'>]>([
  ['its name', { Description: 'Brent' }],
  ['its price', { Price: '78.34' }],
  ['its price and day', { Price: '78.34', AssessmentDate: DAY }],
])('a list that asks for no more than %s leaves the others as they are', (_what, part) => {
  const { answerList, answerPart, tick, read, dispatch, getState } = start();
  answerList('A', toRow('78.34', '0.21', '78.50'));
  const { watchLists } = getState();
  answerPart(part);
  dispatch(switchToOffline());
  expect(getState().watchLists).toBe(watchLists);

  // Repeats the partial answer right before a tick. The tick still needs the earlier DeltaPrice:
  // 79.10 less 78.13 gives 0.97, so the members that the answer lacks must have survived.
  answerPart(part);
  tick('79.10');
  dispatch(switchToOffline());
  expect(read()).toEqual(new Set(['79.10 0.97 79.10']));
});
