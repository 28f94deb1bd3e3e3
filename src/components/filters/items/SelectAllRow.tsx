import { StyleSheet } from 'react-native';

import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { Text } from '../../text/Text';
import { ResetFilterItem } from './ResetFilterItem';

export type SelectAllRowProps = { onSelectAll: () => void; onClearAll: () => void };

/** The first row of every list of checkboxes. */
export function SelectAllRow({ onSelectAll, onClearAll }: SelectAllRowProps) {
  const handleSelectAll = () => {
    onSelectAll();
    // The notice that nothing is ticked no longer applies.
    NavigationService.getNotificationManager()?.hide();
  };

  return (
    <ResetFilterItem
      onPress={handleSelectAll}
      renderRight={() => (
        <Text
          accessibilityLabel="Clear All"
          brandColor="link"
          containerStyle={styles.clear}
          onPress={onClearAll}
          style={styles.clearText}
        >
          {t('filtersCommon.clearAll')}
        </Text>
      )}
    />
  );
}

const styles = StyleSheet.create({
  clear: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 2 * metrics.gridStep },
  clearText: { fontSize: 16 },
});
