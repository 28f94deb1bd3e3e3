import type { NativeScrollEvent } from 'react-native';

import { isIOS } from '@/platform/device/device';
import { metrics } from '@/theme/metrics';

type Measurements = Pick<NativeScrollEvent, 'layoutMeasurement' | 'contentOffset' | 'contentSize'>;

const DEFAULT_THRESHOLD = (isIOS ? 4 : 3) * metrics.gridStep + metrics.bottomBarHeight;

/** Near the end of a list collapsing headers must not move, or they would bounce with it. */
export const isListCloseToBottomEdge = (
  { layoutMeasurement, contentOffset, contentSize }: Measurements,
  threshold = DEFAULT_THRESHOLD,
): boolean => layoutMeasurement.height + contentOffset.y >= contentSize.height - threshold;
