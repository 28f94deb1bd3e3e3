import { combineReducers, type Reducer, type UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { bringsAnotherUser } from '@/store/dataOwner';
import { debugCleanStore } from '@/store/debugCleanStore';
import { dropCopies, withoutCopies } from '@/store/dropCopies';
import { fitSlices } from '@/store/persistence/fitToInitial';
import type { RehydrateAction } from '@/store/persistence/rehydrate';
import type { RootWith } from '@/store/slices';
import { handOver } from '@/store/unsentChanges';

import { type CoreName, coreReducers, type FeatureName } from './coreReducers';
import { featuresLoaded } from './featuresLoaded';

type CoreState = RootWith<CoreName>;

/** The slices of features can be read only once they are loaded. */
export type RootState = CoreState & Partial<RootWith<FeatureName>>;

type RootReducer = Reducer<RootState, UnknownAction, Partial<RootState>>;

const isRehydrate = (action: UnknownAction): action is RehydrateAction => action.type === REHYDRATE;

const pickCore = (state: Partial<RootState> = {}): Partial<CoreState> =>
  Object.fromEntries(Object.entries(state).filter(([name]) => name in coreReducers));

const reduceCore = combineReducers(coreReducers);

/**
 * Keeps the stored slices of features unchanged, because slices that leave the state are deleted
 * from the storage.
 */
const reduceWithoutFeatures: RootReducer = (state, action) => {
  const before = pickCore(state);
  const core = reduceCore(before, action);
  if (isRehydrate(action)) return { ...state, ...action.payload, ...core } as RootState;
  return core === before ? (state as RootState) : { ...state, ...core };
};

const forOneUser =
  (reduce: RootReducer): RootReducer =>
  (state, action) => {
    if (debugCleanStore.match(action)) return reduce(undefined, action);
    if (state && dropCopies.match(action)) return reduce(withoutCopies(state), action);
    // Much of the store stays after a sign-out, but only the same user may see it again.
    if (state && bringsAnotherUser({ dataOwner: state.dataOwner ?? null }, action)) {
      return handOver(state, reduce({ settings: state.settings }, action));
    }
    return reduce(state, action);
  };

/** As at a start: a slice without a restore rule of its own gets its stored value. */
function restore(reduce: RootReducer, state: RootState, action: RehydrateAction): RootState {
  const payload = action.payload && fitSlices(state, action.payload);
  const reduced = reduce(state, { ...action, payload });
  const untouched = Object.entries(payload ?? {}).filter(
    ([name]) => name in state && Reflect.get(state, name) === Reflect.get(reduced, name),
  );
  return { ...reduced, ...Object.fromEntries(untouched) };
}

const replay = (reduce: RootReducer, actions: readonly UnknownAction[]) =>
  actions.reduce(
    (state, action) =>
      isRehydrate(action) ? restore(reduce, state, action) : reduce(state, action),
    reduce(undefined, { type: 'app/init' }),
  );

/**
 * The reducer of one store. The slices of features are added with `featuresLoaded`. They then get
 * all actions since the start, so that they are in the same state as if they had been there from
 * the beginning.
 */
export function createRootReducer() {
  let reduce = forOneUser(reduceWithoutFeatures);
  let missed: UnknownAction[] | undefined = [];

  return (state: RootState | undefined, action: UnknownAction): RootState => {
    if (!missed || !featuresLoaded.match(action)) {
      missed?.push(action);
      return reduce(state, action);
    }
    const reducers = { ...coreReducers, ...action.payload.reducers };
    const reduceAll = forOneUser(combineReducers(reducers) as RootReducer);
    const replayed = replay(reduceAll, missed);
    reduce = reduceAll;
    missed = undefined;
    // The slices of the core stay the same objects, so that nothing is redrawn.
    return { ...replayed, ...pickCore(state) };
  };
}
