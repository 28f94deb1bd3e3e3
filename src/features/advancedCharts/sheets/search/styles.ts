import { StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';

export const styles = StyleSheet.create({
  fill: { flex: 1 },
  padded: { paddingHorizontal: 2 * metrics.gridStep, paddingVertical: metrics.gridStep },
  rows: { paddingTop: 0 },
  dimmed: { opacity: 0.5 },
});
