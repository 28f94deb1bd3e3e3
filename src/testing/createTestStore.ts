import {
  combineReducers,
  configureStore,
  isAction,
  type Middleware,
  type UnknownAction,
} from '@reduxjs/toolkit';
import createSagaMiddleware from 'redux-saga';

import { setStore } from '@/hub/appStore';
import { commonDataReducer } from '@/store/commonData/slice';
import { settingsReducer } from '@/store/settings/slice';
import { userReducer } from '@/store/user/slice';

type TestStoreOptions = {
  middlewares?: Middleware[];
  sagas?: (() => Generator)[];
};

/** A running store with the slices that every part reads, and a list of what was dispatched. */
export function createTestStore({ middlewares = [], sagas = [] }: TestStoreOptions = {}) {
  const actions: UnknownAction[] = [];
  const record: Middleware = () => (next) => (action) => {
    if (isAction(action)) actions.push(action);
    return next(action);
  };
  const sagaMiddleware = createSagaMiddleware();

  const store = configureStore({
    reducer: combineReducers({
      user: userReducer,
      settings: settingsReducer,
      commonData: commonDataReducer,
    }),
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ serializableCheck: false, immutableCheck: false }).concat([
        record,
        sagaMiddleware,
        ...middlewares,
      ]),
  });
  setStore(store);
  for (const saga of sagas) sagaMiddleware.run(saga);

  return {
    store,
    actions,
    getTypes: () => actions.map(({ type }) => type),
  };
}
