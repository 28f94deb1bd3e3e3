import { useEffect } from 'react';
import { useStore } from 'react-redux';

import { OfflineBarContainer } from '@/auth/offline/OfflineBarContainer';
import { ErrorBoundary } from '@/components/feedback/ErrorBoundary';
import { SpareArticlePage } from '@/features/articleSheet/components/SpareArticlePage';
import { ModalImageManager } from '@/features/articleSheet/viewer/components/ModalImageManager';
import { useTtsEngine } from '@/features/audible/useTtsEngine';
import { PushNotificationManager } from '@/features/pushes/components/PushNotificationManager';
import { hasTavrinWatchListData } from '@/features/watchlists/selectors';
import { ModalLayer, ModalLayerContext } from '@/hooks/accessibility/useModalLayer';
import { NavigationService } from '@/hub/NavigationService';

import { useWarmUp } from '../startUp/useWarmUp';
import { useTrackFeatureActions } from '../usageTracking/useTrackFeatureActions';
import { newsModules } from './newsModules';
import { useNativeMessageListener } from './useNativeMessageListener';

/** Components that features show above all screens, or run as long as the app does. */
export function BelowOverlays() {
  useTrackFeatureActions();
  useTtsEngine();
  useWarmUp(newsModules);
  useNativeMessageListener(useStore());

  return <OfflineBarContainer selectHasCuratedWatchlists={hasTavrinWatchListData} />;
}

function Remount({ retry }: { retry: () => void }) {
  useEffect(retry, [retry]);
  return null;
}

/** A host that fails to draw its content is mounted again, empty. */
const closeHost = (retry: () => void) => <Remount retry={retry} />;

/** Components that features show above the overlays, too. */
export function AboveOverlays() {
  return (
    <>
      <SpareArticlePage />
      <ErrorBoundary name="viewer" renderFallback={closeHost}>
        <ModalLayerContext value={ModalLayer.viewer}>
          <ModalImageManager ref={NavigationService.initModalImageRef} />
        </ModalLayerContext>
      </ErrorBoundary>
      <ErrorBoundary name="push banner" renderFallback={closeHost}>
        <PushNotificationManager ref={NavigationService.initPushNotificationManager} />
      </ErrorBoundary>
    </>
  );
}
