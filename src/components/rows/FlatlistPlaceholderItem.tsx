import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

export type FlatlistPlaceholderItemProps = {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** An empty slot between `EditableListItem` rows: laid out like them, without their controls. */
export function FlatlistPlaceholderItem({ style, children }: FlatlistPlaceholderItemProps) {
  return (
    <View style={[styles.row, style]}>
      <View style={styles.content}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  content: { flex: 1 },
});
