import { useEffect, useState } from 'react';

import { getAppState, subscribeAppState } from '@/platform/device/appLife';

/** The app's foreground or background state, and the one before it. */
export function useAppState() {
  const [state, setState] = useState(() => {
    const appState = getAppState();
    return { appState, prevAppState: appState };
  });

  useEffect(
    () => subscribeAppState((appState, prevAppState) => setState({ appState, prevAppState })),
    [],
  );

  return state;
}
