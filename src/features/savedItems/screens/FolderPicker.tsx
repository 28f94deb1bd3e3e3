import { StyleSheet, View } from 'react-native';

import { DropDown } from '@/components/inputs/DropDown';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

type FolderPickerProps = {
  folders: { value: string; label: string }[];
  value: string;
  onChoose: (value: string) => void;
};

/** Lets the user choose the list or folder to show. */
export function FolderPicker({ folders, value, onChoose }: FolderPickerProps) {
  return (
    <View style={styles.picker}>
      <DropDown
        isNarrow
        defaultValue={value}
        disabled={folders.length === 1}
        items={folders}
        label={t('bookmarks.title')}
        // Lets the picker close before the screen shows another folder.
        onSetValue={(chosen) => setTimeout(() => onChoose(chosen))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // The picker has margins of its own.
  picker: { marginTop: -2 * metrics.gridStep, marginHorizontal: -2 * metrics.gridStep },
});
