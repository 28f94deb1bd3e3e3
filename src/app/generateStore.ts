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
import { appLeaving } from '@/store/appLeaving';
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
    // The tables of the other languages are loaded now, because a sign-in and the settings can
    // change the language without waiting.
    const [{ signedInApp }] = await Promise.all([
      import('./signedIn/signedInApp'),
      translator.loadTables(),
    ]);
    store.dispatch(featuresLoaded(signedInApp.store));
    return signedInApp;
  });

  const store = configureStore({
    reducer: persistReducer(persistConfig, rootReducer),
    // Each passes an action on to the next. Middleware after the effects sees the state after the
    // action.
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
    // Live prices are in the state at once, but subscribers are only notified at intervals when the
    // market is busy.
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
  // Changes are written with a short delay, so write them now: the user may not come back.
  subscribeAppState((state) => {
    if (state === 'active') return;
    store.dispatch(appLeaving());
    void persistor.flush();
  });
  sagaMiddleware.run(rootSaga);
  return { store, persistor, signedIn };
}
