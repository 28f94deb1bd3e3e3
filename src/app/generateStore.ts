import { configureStore } from '@reduxjs/toolkit';
import { persistReducer, persistStore } from 'redux-persist';

import { errorMiddleware } from '@/auth/errorMiddleware';
import { loginSuccessMiddleware } from '@/auth/loginSuccessMiddleware';
import { configService } from '@/config/configService';
import { pushNotificationMiddleware } from '@/features/pushes/pushNotificationMiddleware';
import { setStore } from '@/hub/appStore';
import { eventBus } from '@/hub/eventBus';
import { subscribeAppState } from '@/platform/device/appLife';
import { createEffectsMiddleware } from '@/services/createEffectsMiddleware';
import { changeInterfaceLanguageMiddleware } from '@/store/interfaceLanguageMiddleware';
import { createPersistConfig } from '@/store/persistence/createPersistConfig';
import { signInMarkMiddleware } from '@/store/signInMark';
import { isLoggedIn, userData } from '@/store/user/selectors';

import { featureFlagUserMiddleware } from './featureFlagUserMiddleware';
import { requestMiddleware } from './requestMiddleware';
import { rootReducer } from './rootReducer';
import { rootSaga } from './rootSaga';

/** Builds the one store of this run and starts restoring it; `key` opens the stored user. */
export function generateStore(key: string | null) {
  const persistConfig = createPersistConfig(key, rootReducer(undefined, { type: 'app/init' }));
  const sagaMiddleware = createEffectsMiddleware();

  const store = configureStore({
    reducer: persistReducer(persistConfig, rootReducer),
    // Each passes an action on to the next; what stands after the effects sees the state after it.
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ serializableCheck: false, immutableCheck: false }).concat(
        requestMiddleware,
        featureFlagUserMiddleware,
        loginSuccessMiddleware,
        sagaMiddleware,
        errorMiddleware,
        eventBus.middleware,
        pushNotificationMiddleware,
        changeInterfaceLanguageMiddleware,
        signInMarkMiddleware,
      ),
    devTools: __DEV__,
  });

  setStore(store);
  configService.featureFlags.setUserSource(() => {
    const state = store.getState();
    return { user: isLoggedIn(state) ? userData(state) : null, culture: state.user.culture ?? '' };
  });

  const persistor = persistStore(store);
  // Changes are written a little later than they are made. Who leaves the app may not come back.
  subscribeAppState((state) => {
    if (state !== 'active') void persistor.flush();
  });
  sagaMiddleware.run(rootSaga);
  return { store, persistor };
}
