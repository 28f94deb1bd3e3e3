import { StyleSheet, View, type ViewProps } from 'react-native';

import { useThemeStyle } from '@/hooks/useThemeStyle';
import type { Palette } from '@/theme/colors';
import { metrics } from '@/theme/metrics';

/** The outline of a place on the bar. */
export function DottedSlotView({ style, ...rest }: ViewProps) {
  const styles = useThemeStyle(styleCreator);
  return <View accessible {...rest} style={[styles.slot, style]} />;
}

const styleCreator = (colors: Palette) =>
  StyleSheet.create({
    slot: {
      borderWidth: 1,
      borderRadius: metrics.gridStep / 2,
      borderStyle: 'dotted',
      borderColor: colors.label,
    },
  });
