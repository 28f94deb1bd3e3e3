import { useState, useSyncExternalStore } from 'react';

import { getAppState, subscribeAppState } from '@/platform/device/appLife';

/** The app's foreground or background state, and the one before it. */
export function useAppState() {
  const appState = useSyncExternalStore(subscribeAppState, getAppState);
  const [state, setState] = useState({ appState, prevAppState: appState });
  if (appState !== state.appState) setState({ appState, prevAppState: state.appState });
  return state;
}
