import { useSelector } from 'react-redux';

import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { offlineError } from '@/services/http/callEnd';
import { getNetworkState } from '@/store/settings/selectors';

import { Error, type ErrorProps } from './Error';

/** Shown in place of what could not be loaded, where the failure itself is not at hand. */
export function FailedLoad(props: Omit<ErrorProps, 'error'>) {
  const { isOfflineMode } = useOfflineModeInfo();
  const { connected } = useSelector(getNetworkState);
  return <Error {...props} error={isOfflineMode || !connected ? offlineError : undefined} />;
}
