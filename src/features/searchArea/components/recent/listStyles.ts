import { StyleSheet } from 'react-native';

import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

/** Of the lists of recent and of saved searches. */
export const listStyleCreator = (colors: Palette) =>
  StyleSheet.create({
    list: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.fadeLine },
    recentRows: { paddingBottom: metrics.bottomBarHeight },
    // The last rows can be scrolled above the keyboard.
    savedRows: { paddingBottom: 28 * metrics.gridStep },
    term: { color: colors.fadeText },
    label: { color: colors.label },
    savedRow: { paddingVertical: metrics.gridStep },
  });
