import type { Store } from '@reduxjs/toolkit';
import { useEffect } from 'react';

import { configService } from '@/config/configService';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { lockToPortrait } from '@/platform/device/orientation';
import type { WatchMessage } from '@/platform/otherApps/companionWatch';
import type { UsageParameters } from '@/platform/vendors/usageEvents';
import { analytics } from '@/services/analytics/analytics';
import { watch } from '@/services/watch/watch';

function handleMessage(store: Store, { type, name, parameters }: WatchMessage) {
  if (type === 'onBookmarksUpdateRequired') store.dispatch(fetchBookmarks());
  if (type === 'watchAnalyticEvent') {
    void analytics.logEvent(String(name), parameters as UsageParameters | undefined);
  }
}

/** Handles the messages of the companion watch while the app is ready. */
export function useNativeMessageListener(store: Store) {
  useEffect(() => {
    if (configService.envParams.isAutoTestsBuild()) {
      void lockToPortrait();
      return;
    }
    return watch.registerMessageListener((message) => handleMessage(store, message));
  }, [store]);
}
