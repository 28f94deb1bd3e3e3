import { StyleSheet, View } from 'react-native';

import { HeaderBackButton } from '@/components/screen/HeaderBackButton';
import { Text } from '@/components/text/Text';
import { metrics } from '@/theme/metrics';

type ReportsWidgetArchiveHeaderProps = { name: string; goBack: () => void };

/** Shows the name of the report whose issues are listed, and leads back to all reports. */
export function ReportsWidgetArchiveHeader({ name, goBack }: ReportsWidgetArchiveHeaderProps) {
  return (
    <View style={styles.row}>
      <HeaderBackButton canGoBack onPress={goBack} />
      <Text
        isBold
        accessibilityRole="header"
        brandColor="link"
        numberOfLines={1}
        style={styles.name}
      >
        {name}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: metrics.gridStep,
    paddingHorizontal: 2 * metrics.gridStep,
    paddingTop: 2 * metrics.gridStep,
  },
  name: { flexShrink: 1, fontSize: 16 },
});
