import { StyleSheet, View } from 'react-native';

import { Icon } from '@/components/pictures/Icon';
import { Text } from '@/components/text/Text';
import { Touchable } from '@/components/touch/Touchable';
import { useAppColors } from '@/hooks/useAppColors';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type AnalyticsDataWidgetEmptyProps = {
  /** Its data sets were calculations, which no longer exist. */
  isDeleted?: boolean;
  onAddDataSetClick: (target: { filterIndex: number }) => void;
};

/** A widget without anything to show, with the way to a data set. */
export function AnalyticsDataWidgetEmpty({
  isDeleted = false,
  onAddDataSetClick,
}: AnalyticsDataWidgetEmptyProps) {
  const colors = useAppColors();

  return (
    <View style={styles.container}>
      <Text brandColor="label" style={styles.title}>
        {t(`workspace.analyticData.${isDeleted ? 'calculationDeleted' : 'noData'}`)}
      </Text>
      <Text>{t('workspace.analyticData.selectDataSet')}</Text>
      <Touchable
        accessibilityLabel="add-dataset"
        accessibilityRole="button"
        onPress={() => onAddDataSetClick({ filterIndex: 0 })}
        style={styles.button}
        testId="add-dataset-button"
      >
        <Icon color={colors.link} name="Tavrin/plus_square" size={20} testId="add-dataset" />
        <Text brandColor="link">{t('workspace.analyticData.addDataSet')}</Text>
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  container: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: metrics.gridStep },
  title: { fontSize: 20, lineHeight: 26, textAlign: 'center' },
  button: { alignItems: 'center', gap: 4, padding: 2 * metrics.gridStep },
});
