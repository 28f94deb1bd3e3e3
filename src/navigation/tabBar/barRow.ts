import type { ViewProps } from 'react-native';

import { isIOS, platformName } from '@/platform/device';

/** The safe-area edges of the bar. */
export const EDGES = ['bottom'] as const;

/** How a screen reader takes the row of buttons. */
export const barRowAccessibility: ViewProps = isIOS
  ? { accessibilityRole: 'tabbar' }
  : { accessible: platformName === 'android', accessibilityRole: 'list' };
