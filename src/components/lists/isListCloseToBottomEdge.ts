import type { NativeScrollEvent } from 'react-native';

import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

type Measurements = Pick<NativeScrollEvent, 'layoutMeasurement' | 'contentOffset' | 'contentSize'>;

const DEFAULT_THRESHOLD = (isIOS ? 4 : 3) * metrics.gridStep + metrics.bottomBarHeight;

/** Collapsing headers hold still there, or they would bounce with the end of the list. */
export const isListCloseToBottomEdge = (
  { layoutMeasurement, contentOffset, contentSize }: Measurements,
  threshold = DEFAULT_THRESHOLD,
): boolean => layoutMeasurement.height + contentOffset.y >= contentSize.height - threshold;
