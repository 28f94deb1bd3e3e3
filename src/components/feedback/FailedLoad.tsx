import { useLayoutEffect, useState } from 'react';

import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { addReachabilityListener } from '@/platform/network/reachability';
import { offlineError } from '@/services/http/callEnd';

import { Error, type ErrorProps } from './Error';

/** Shown in place of what could not be loaded, where the failure itself is not at hand. */
export function FailedLoad(props: Omit<ErrorProps, 'error'>) {
  const { isOfflineMode } = useOfflineModeInfo();
  const [isReachable, setIsReachable] = useState(true);
  useLayoutEffect(() => addReachabilityListener((state) => setIsReachable(state.isReachable)), []);
  return <Error {...props} error={isOfflineMode || !isReachable ? offlineError : undefined} />;
}
