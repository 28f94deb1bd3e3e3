import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { offlineError } from '@/services/http/callEnd';

import { Error, type ErrorProps } from './Error';

/** Shown in place of a list that could not be loaded, so that nobody takes it for an empty one. */
export function FailedLoad(props: Omit<ErrorProps, 'error'>) {
  const { isOfflineMode } = useOfflineModeInfo();
  return <Error {...props} error={isOfflineMode ? offlineError : undefined} />;
}
