import { StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';

import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { getQueryData } from '../slice';

/** Says of the data set of a saved query that it is shown whole. */
export function WholeDataSetNote() {
  const { savedQuery, dataSet } = useSelector(getQueryData);
  if (!savedQuery || !dataSet) return null;
  return (
    <View style={styles.note}>
      <Text brandColor="fadeText">
        {t('upstreamData.savedQueries.isWhole', { name: savedQuery.name })}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  note: { paddingHorizontal: 2 * metrics.gridStep, paddingVertical: 1.5 * metrics.gridStep },
});
