import { StyleSheet } from 'react-native';

import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

/** What a chart shows, and in which unit. */
export function ChartTitle({ children }: { children: string | undefined }) {
  return children ? (
    <Text brandColor="headText" isBold isHeaderView numberOfLines={2} style={styles.title}>
      {children}
    </Text>
  ) : null;
}

const styles = StyleSheet.create({
  title: { marginTop: 1.5 * metrics.gridStep, marginHorizontal: 2 * metrics.gridStep },
});
