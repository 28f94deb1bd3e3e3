import { useEffect, useState } from 'react';

import { NavigationService } from '@/hub/NavigationService';
import {
  exitApp,
  runAfterInteractions,
  runOnNextFrame,
  subscribeAppState,
} from '@/platform/device/appLife';
import { subscribeBackButton } from '@/platform/device/backButton';
import { platformName } from '@/platform/device/device';
import { askToLeave } from '@/services/askToLeave';

import { sessionStorage } from './sessionStorage';

function exit() {
  sessionStorage.clearSession();
  runAfterInteractions(exitApp);
}

/** On a signed-in user's first screen the back button would leave the app, so it asks first. */
function handleBackButton() {
  if (!sessionStorage.getIsLoggedIn() || NavigationService.canGoBack()) return false;
  askToLeave(exit, 'exitAppDialog');
  return true;
}

/**
 * Signs out a user who has been away for too long. Returns true once the session has been checked
 * at the start, after `ready` says that the state is restored and the app configured.
 */
export function useTrackSessionTime(ready: boolean) {
  const [isChecked, setChecked] = useState(false);

  useEffect(() => {
    if (!ready) return;
    if (sessionStorage.isExpired()) sessionStorage.clearSession();
    sessionStorage.saveLastActivityTimestamp();
    return runOnNextFrame(() => setChecked(true));
  }, [ready]);

  useEffect(() => {
    if (!ready) return;
    // Done directly in the listener: a phone may suspend the app before it renders again, and the
    // time of the return would then be taken for that of the departure.
    return subscribeAppState((appState) => {
      if (!sessionStorage.getIsLoggedIn()) return;
      if (appState !== 'active') sessionStorage.saveLastActivityTimestamp();
      else if (sessionStorage.isExpired()) sessionStorage.clearSession();
    });
  }, [ready]);

  useEffect(() => {
    // In a browser the back button does not close the app.
    if (platformName !== 'web') return subscribeBackButton(handleBackButton);
  }, []);

  return isChecked;
}
