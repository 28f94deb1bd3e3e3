import { StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';

export const sheetStyles = StyleSheet.create({
  row: { paddingHorizontal: 2 * metrics.gridStep },
  withoutRule: { borderBottomWidth: 0 },
  switch: { marginBottom: 0 },
  label: { padding: 2 * metrics.gridStep },
  field: { paddingHorizontal: 2 * metrics.gridStep, paddingBottom: 2 * metrics.gridStep },
  button: { margin: 2 * metrics.gridStep },
});
