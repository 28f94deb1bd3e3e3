import {
  combineReducers,
  configureStore,
  isAction,
  type Middleware,
  type Reducer,
  type UnknownAction,
} from '@reduxjs/toolkit';

import { setStore } from '@/hub/appStore';
import { createEffectsMiddleware } from '@/services/createEffectsMiddleware';
import { commonDataReducer } from '@/store/commonData/slice';
import { restartAtSignOut } from '@/store/restartAtSignOut';
import { settingsReducer } from '@/store/settings/slice';
import { signInMarkMiddleware } from '@/store/signInMark';
import type { RootWith, SliceName, SliceReducers } from '@/store/slices';
import { logout, userReducer } from '@/store/user/slice';

type TestStoreOptions<Name extends SliceName> = {
  middlewares?: Middleware[];
  /** Restarted at each sign-out, as in the app. */
  sagas?: (() => Generator)[];
  lastingSagas?: (() => Generator)[];
  /** Slices beside those that every part reads. */
  reducers?: SliceReducers<Name>;
};

const coreReducers = {
  user: userReducer,
  settings: settingsReducer,
  commonData: commonDataReducer,
};

type CoreName = keyof typeof coreReducers;

const signOuts: (() => void)[] = [];

// A request that a test did not wait for would take the answer that the next test has prepared.
// That holds for each of its stores, as the effects of all of them go on.
afterEach(() => signOuts.splice(0).forEach((signOut) => signOut()));

/** A running store with the slices that every part reads, and a list of what was dispatched. */
export function createTestStore<Name extends SliceName = never>({
  middlewares = [],
  sagas = [],
  lastingSagas = [],
  reducers,
}: TestStoreOptions<Name> = {}) {
  const actions: UnknownAction[] = [];
  const record: Middleware = () => (next) => (action) => {
    if (isAction(action)) actions.push(action);
    return next(action);
  };
  const sagaMiddleware = createEffectsMiddleware();

  const reducer: Reducer = combineReducers({ ...coreReducers, ...reducers });
  const store = configureStore({
    reducer: reducer as Reducer<RootWith<CoreName | Name>>,
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ serializableCheck: false, immutableCheck: false }).concat([
        record,
        sagaMiddleware,
        ...middlewares,
        signInMarkMiddleware,
      ]),
  });
  setStore(store);
  signOuts.push(() => store.dispatch(logout()));
  for (const saga of [...sagas.map(restartAtSignOut), ...lastingSagas]) sagaMiddleware.run(saga);

  return {
    store,
    actions,
    getTypes: () => actions.map(({ type }) => type),
  };
}
