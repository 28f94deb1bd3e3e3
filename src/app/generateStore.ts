import { configureStore } from '@reduxjs/toolkit';
import { persistReducer, persistStore } from 'redux-persist';

import { errorMiddleware } from '@/auth/errorMiddleware';
import { loginSuccessMiddleware } from '@/auth/loginSuccessMiddleware';
import { configService } from '@/config/configService';
import { pushNotificationMiddleware } from '@/features/pushes/pushNotificationMiddleware';
import { setStore } from '@/hub/appStore';
import { eventBus } from '@/hub/eventBus';
import { translator } from '@/i18n/translator';
import { subscribeAppState } from '@/platform/device/appLife';
import { createEffectsMiddleware } from '@/services/createEffectsMiddleware';
import { changeInterfaceLanguageMiddleware } from '@/store/interfaceLanguageMiddleware';
import { createPersistConfig } from '@/store/persistence/createPersistConfig';
import { signInMarkMiddleware } from '@/store/signInMark';
import { getCulture } from '@/store/user/regionalSettings';
import { isLoggedIn, userData } from '@/store/user/selectors';

import { createAwaitFeaturesMiddleware } from './awaitFeaturesMiddleware';
import { createLoader } from './createLoader';
import { featureFlagUserMiddleware } from './featureFlagUserMiddleware';
import { featuresLoaded } from './featuresLoaded';
import { requestMiddleware } from './requestMiddleware';
import { createRootReducer } from './rootReducer';
import { rootSaga } from './rootSaga';
import type { SignedInApp } from './signedIn/signedInApp';

/**
 * Builds the one store of this run and starts restoring it; `key` opens the stored user. Once it is
 * restored, `signedIn` can load the rest of the app.
 */
export function generateStore(key: string | null) {
  const rootReducer = createRootReducer();
  const persistConfig = createPersistConfig(key, rootReducer(undefined, { type: 'app/init' }));
  const sagaMiddleware = createEffectsMiddleware();

  const signedIn = createLoader(async (): Promise<SignedInApp> => {
    // A sign-in and the settings can change the language, and do not wait for it.
    const [{ signedInApp }] = await Promise.all([
      import('./signedIn/signedInApp'),
      translator.loadTables(),
    ]);
    store.dispatch(featuresLoaded(signedInApp.store));
    return signedInApp;
  });

  const store = configureStore({
    reducer: persistReducer(persistConfig, rootReducer),
    // Each passes an action on to the next; what stands after the effects sees the state after it.
    middleware: (getDefaultMiddleware) =>
      getDefaultMiddleware({ serializableCheck: false, immutableCheck: false }).concat(
        requestMiddleware,
        createAwaitFeaturesMiddleware(signedIn.load),
        featureFlagUserMiddleware,
        loginSuccessMiddleware,
        sagaMiddleware,
        errorMiddleware,
        eventBus.middleware,
        pushNotificationMiddleware,
        changeInterfaceLanguageMiddleware,
        signInMarkMiddleware,
      ),
    // Live prices are in the state at once, but the screens hear of a busy market only so often.
    enhancers: (getDefaultEnhancers) =>
      getDefaultEnhancers({ autoBatch: { type: 'timer', timeout: 100 } }),
    devTools: __DEV__,
  });

  setStore(store);
  configService.featureFlags.setUserSource(() => {
    const state = store.getState();
    return {
      user: isLoggedIn(state) ? userData(state) : null,
      culture: getCulture(state.user.culture),
    };
  });

  const persistor = persistStore(store);
  // Changes are written a little later than they are made. Who leaves the app may not come back.
  subscribeAppState((state) => {
    if (state !== 'active') void persistor.flush();
  });
  sagaMiddleware.run(rootSaga);
  return { store, persistor, signedIn };
}
