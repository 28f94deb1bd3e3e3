import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

import { metrics } from '@/theme/metrics';

import { Checkbox } from '../inputs/Checkbox';

type SelectSymbolItemProps = {
  symbol: string;
  /** What a screen reader calls the box; the symbol, unless given. */
  label?: string;
  /** False draws the row alone. */
  isActive: boolean;
  checked: boolean;
  onPress: (symbol: string) => void;
  importantForAccessibility?: ViewProps['importantForAccessibility'];
  customCheckboxStyle?: StyleProp<ViewStyle>;
  /** The test id of the box. */
  testId?: string;
  children: ReactNode;
};

/** The row of a symbol, with a box to tick it. */
export function SelectSymbolItem({
  symbol,
  label = symbol,
  isActive,
  checked,
  onPress,
  importantForAccessibility,
  customCheckboxStyle,
  testId,
  children,
}: SelectSymbolItemProps) {
  if (!isActive) return children;
  return (
    <View importantForAccessibility={importantForAccessibility} style={styles.row}>
      <Checkbox
        accessibilityLabel={label}
        onPress={() => onPress(symbol)}
        selection={checked ? 'selected' : 'unselected'}
        style={customCheckboxStyle}
        testId={testId}
      />
      <View style={styles.content}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 1.5 * metrics.gridStep,
    marginBottom: metrics.gridStep,
  },
  content: { flex: 1 },
});
