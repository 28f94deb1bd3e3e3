import { StyleSheet, View } from 'react-native';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

type AnalyticsWidgetBackButtonProps = { title?: string; onPress: () => void };

/** The title of a grid, with the way back to the list. */
export function AnalyticsWidgetBackButton({ title, onPress }: AnalyticsWidgetBackButtonProps) {
  return (
    <View style={styles.header}>
      <HeaderBackButton canGoBack onPress={onPress} />
      <Text isBold isHeaderView brandColor="link" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 50,
    paddingHorizontal: metrics.gridStep,
  },
  title: { flexShrink: 1, marginLeft: metrics.gridStep, fontSize: 16, lineHeight: 22 },
});
