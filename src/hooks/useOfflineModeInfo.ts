import { useSelector } from 'react-redux';

import { isOfflineMode } from '@/store/user/selectors';
import { metrics } from '@/theme/metrics';

const MESSAGE_HEIGHT = metrics.tabBarHeight - 3;

/** Whether the user works offline, and how much room the message about it takes on a screen. */
export function useOfflineModeInfo() {
  const isOffline = useSelector(isOfflineMode);
  return { isOfflineMode: isOffline, offlineMessageHeight: isOffline ? MESSAGE_HEIGHT : 0 };
}
