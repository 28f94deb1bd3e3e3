import { isIOS } from '@/platform/device/device';

/** Rows in view stay where they are when others arrive above; at the very top the new ones show. */
export const visiblePositionSettings = {
  minIndexForVisible: isIOS ? 0 : 1,
  autoscrollToTopThreshold: 10,
};
