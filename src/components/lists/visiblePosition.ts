import type { NativeScrollEvent } from 'react-native';

import { isIOS } from '@/platform/device/device';

/** Rows in view stay where they are when others arrive above; at the very top the new ones show. */
export const visiblePositionSettings = {
  minIndexForVisible: isIOS ? 0 : 1,
  autoscrollToTopThreshold: 10,
};

/** The share of its height by which a list must be scrolled to count as away from its top. */
const AWAY_FROM_TOP = 0.25;

export function isAwayFromTop({ contentOffset, layoutMeasurement }: Partial<NativeScrollEvent>) {
  const height = layoutMeasurement?.height ?? 0;
  return height > 0 && (contentOffset?.y ?? 0) >= AWAY_FROM_TOP * height;
}
