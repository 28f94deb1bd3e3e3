import type { PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';

import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

/** A titled part of the debug menu. */
export function DebugMenuSection({ title, children }: PropsWithChildren<{ title: string }>) {
  return (
    <View style={styles.section}>
      <Text accessibilityRole="header" isBold style={styles.title}>
        {title}
      </Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 1.5 * metrics.gridStep, paddingBottom: 4 * metrics.gridStep },
  title: { fontSize: 17 },
});
