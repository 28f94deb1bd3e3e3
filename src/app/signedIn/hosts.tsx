import { useStore } from 'react-redux';

import { OfflineBarContainer } from '@/auth/offline/OfflineBarContainer';
import { SpareArticlePage } from '@/features/article/components/SpareArticlePage';
import { ModalImageManager } from '@/features/article/viewer/components/ModalImageManager';
import { useTtsEngine } from '@/features/audible/useTtsEngine';
import { PushNotificationManager } from '@/features/pushes/components/PushNotificationManager';
import { hasCuratedWatchlists } from '@/features/watchlists/selectors';
import { NavigationService } from '@/hub/NavigationService';

import { useTrackFeatureActions } from '../usageTracking/useTrackFeatureActions';
import { useNativeMessageListener } from './useNativeMessageListener';

/** What features show above all screens, and what they do for as long as the app runs. */
export function BelowOverlays() {
  useTrackFeatureActions();
  useTtsEngine();
  useNativeMessageListener(useStore());

  return <OfflineBarContainer selectHasCuratedWatchlists={hasCuratedWatchlists} />;
}

/** What features show above the overlays too. */
export function AboveOverlays() {
  return (
    <>
      <SpareArticlePage />
      <ModalImageManager ref={NavigationService.initModalImageRef} />
      <PushNotificationManager ref={NavigationService.initPushNotificationManager} />
    </>
  );
}
