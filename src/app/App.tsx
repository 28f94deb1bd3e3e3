import type { Store } from '@reduxjs/toolkit';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect, useSyncExternalStore } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { NotificationManager } from '@/components/notices/NotificationManager';
import { SlidingToast } from '@/components/notices/SlidingToast';
import { GlobalContextProvider } from '@/components/screen/GlobalContextProvider';
import { PerSignIn } from '@/components/screen/PerSignIn';
import { pressGuard } from '@/components/touch/pressGuard';
import { ModalLayer, ModalLayerContext } from '@/hooks/accessibility/useModalLayer';
import { NavigationService } from '@/hub/NavigationService';
import { MainStackNavigator } from '@/navigation/mainStack/MainStackNavigator';
import { OverlayManager } from '@/navigation/overlays/OverlayManager';
import { queryClient } from '@/store/queryClient';

import type { Loader } from './createLoader';
import type { SignedInApp } from './signedIn/signedInApp';
import { formModules } from './startUp/formModules';
import { LoadFailedCover } from './startUp/LoadFailedCover';
import { useAppUpdates } from './startUp/useAppUpdates';
import { useWarmUp } from './startUp/useWarmUp';

type AppProps = { store: Store; signedIn: Loader<SignedInApp> };

/** The providers, the screens and the hosts of everything that is shown above them. */
export function App({ store, signedIn }: AppProps) {
  const { part, isLoading, hasFailed } = useSyncExternalStore(
    signedIn.subscribe,
    signedIn.getState,
  );
  const overlays = part?.navigation.overlays;
  useAppUpdates();
  useWarmUp(formModules);

  // The cached answers of one environment are useless in another.
  useEffect(() => () => queryClient.clear(), []);

  return (
    <GestureHandlerRootView {...pressGuard} style={styles.fill}>
      <GlobalContextProvider store={store}>
        <QueryClientProvider client={queryClient}>
          <MainStackNavigator isReady onStarted={signedIn.request} signedIn={part?.navigation} />
          {hasFailed && <LoadFailedCover isLoading={isLoading} onRetry={signedIn.request} />}
          {part && <part.BelowOverlays />}
          <PerSignIn>
            <ModalLayerContext value={ModalLayer.overlay}>
              <OverlayManager
                multiOverlay={false}
                overlays={overlays}
                ref={NavigationService.initOverlayRef}
              />
            </ModalLayerContext>
            <ModalLayerContext value={ModalLayer.multiOverlay}>
              <OverlayManager
                multiOverlay
                overlays={overlays}
                ref={NavigationService.initMultiOverlayRef}
              />
            </ModalLayerContext>
            {part && <part.AboveOverlays />}
            <ModalLayerContext value={ModalLayer.top}>
              <OverlayManager
                multiOverlay
                overlays={overlays}
                ref={NavigationService.initTopOverlayRef}
              />
            </ModalLayerContext>
            <NotificationManager ref={NavigationService.initNotificationRef} />
            <SlidingToast ref={NavigationService.initSlidingToastRef} />
          </PerSignIn>
        </QueryClientProvider>
      </GlobalContextProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
