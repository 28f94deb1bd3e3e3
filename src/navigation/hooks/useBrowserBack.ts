import { useEffect } from 'react';

import { NavigationService } from '@/hub/NavigationService';
import { subscribeBackButton } from '@/platform/device/backButton';
import { platformName } from '@/platform/device/device';

/** Lets the browser's back button leave a screen; on phones the navigators handle the button. */
export function useBrowserBack() {
  useEffect(() => {
    if (platformName !== 'web') return;
    return subscribeBackButton(() => {
      const canGoBack = NavigationService.canGoBack();
      if (canGoBack) NavigationService.goBack();
      return canGoBack;
    });
  }, []);
}
