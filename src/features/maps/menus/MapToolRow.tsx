import { StyleSheet } from 'react-native';

import { LineItem } from '@/components/rows/LineItem';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { metrics } from '@/theme/metrics';

type MapToolRowProps = { translate: TextKey; value: string; testId: string; onPress: () => void };

/** The result of a map tool, with a button for the next step. */
export const MapToolRow = ({ translate, value, testId, onPress }: MapToolRowProps) => (
  <LineItem
    accessibilityRole="button"
    onPress={onPress}
    rightIcon="Entypo/chevron-thin-right"
    style={styles.row}
    subTitle={value}
    testId={testId}
    title={t(translate)}
  />
);

const styles = StyleSheet.create({
  row: { borderBottomWidth: 0, marginBottom: 3 * metrics.gridStep },
});
