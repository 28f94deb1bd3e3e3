import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { offlineError } from '@/services/http/isNoConnection';

import { Error, type ErrorProps } from './Error';

/** Stands where a list would that could not be loaded, so that nobody takes it for empty. */
export function FailedLoad(props: Omit<ErrorProps, 'error'>) {
  const { isOfflineMode } = useOfflineModeInfo();
  return <Error {...props} error={isOfflineMode ? offlineError : undefined} />;
}
