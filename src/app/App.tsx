import type { Store } from '@reduxjs/toolkit';
import { QueryClientProvider } from '@tanstack/react-query';
import { useEffect } from 'react';
import { StyleSheet } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';

import { OfflineBarContainer } from '@/auth/offline/OfflineBarContainer';
import { NotificationManager } from '@/components/notices/NotificationManager';
import { SlidingToast } from '@/components/notices/SlidingToast';
import { GlobalContextProvider } from '@/components/screen/GlobalContextProvider';
import { PerSignIn } from '@/components/screen/PerSignIn';
import { SpareArticlePage } from '@/features/article/components/SpareArticlePage';
import { ModalImageManager } from '@/features/article/viewer/components/ModalImageManager';
import { PushNotificationManager } from '@/features/pushes/components/PushNotificationManager';
import { hasCuratedWatchlists } from '@/features/watchlists/selectors';
import { NavigationService } from '@/hub/NavigationService';
import { MainStackNavigator } from '@/navigation/mainStack/MainStackNavigator';
import { OverlayManager } from '@/navigation/overlays/OverlayManager';
import { queryClient } from '@/store/queryClient';

import { useAppUpdates } from './startUp/useAppUpdates';

/** The providers, the screens and the hosts of everything that is shown above them. */
export function App({ store }: { store: Store }) {
  useAppUpdates();

  // What one environment has answered is of no use in the next.
  useEffect(() => () => queryClient.clear(), []);

  return (
    <GestureHandlerRootView style={styles.fill}>
      <GlobalContextProvider store={store}>
        <QueryClientProvider client={queryClient}>
          <MainStackNavigator isReady />
          <OfflineBarContainer selectHasCuratedWatchlists={hasCuratedWatchlists} />
          <PerSignIn>
            <OverlayManager multiOverlay={false} ref={NavigationService.initOverlayRef} />
            <OverlayManager multiOverlay ref={NavigationService.initMultiOverlayRef} />
            <SpareArticlePage />
            <ModalImageManager ref={NavigationService.initModalImageRef} />
            <PushNotificationManager ref={NavigationService.initPushNotificationManager} />
            <NotificationManager ref={NavigationService.initNotificationRef} />
            <SlidingToast ref={NavigationService.initSlidingToastRef} />
          </PerSignIn>
        </QueryClientProvider>
      </GlobalContextProvider>
    </GestureHandlerRootView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
