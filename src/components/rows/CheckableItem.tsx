import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { metrics } from '@/theme/metrics';

import { Checkbox } from '../inputs/Checkbox';

export type CheckableItemProps = {
  isSelected: boolean;
  onSelectionChange: (isSelected: boolean) => void;
  /** Keeps its own touch handling: only the box selects. */
  children?: ReactNode;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** Any content with a checkbox before it. */
export function CheckableItem({
  isSelected,
  onSelectionChange,
  children,
  style,
  contentContainerStyle,
}: CheckableItemProps) {
  return (
    <View style={[styles.row, style]}>
      <Checkbox
        onPress={() => onSelectionChange(!isSelected)}
        selection={isSelected ? 'selected' : 'unselected'}
        style={styles.checkbox}
      />
      <View style={[styles.content, contentContainerStyle]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  checkbox: { marginHorizontal: 1.5 * metrics.gridStep },
  content: { flex: 1 },
});
