import { StyleSheet } from 'react-native';

import { FlatlistPlaceholderItem } from '@/components/rows/FlatlistPlaceholderItem';
import { Text } from '@/components/text/Text';

import { ROW_GAP, ROW_HEIGHT } from './customizationStyles';
import { DottedSlotView } from './DottedSlotView';

/** A place on the bar that is still free. */
export function CustomizeNavigationPlaceholder({ title }: { title: string }) {
  return (
    <FlatlistPlaceholderItem style={styles.row}>
      <DottedSlotView style={styles.slot}>
        <Text brandColor="fadeText">{title}</Text>
      </DottedSlotView>
    </FlatlistPlaceholderItem>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'stretch', height: ROW_HEIGHT, marginBottom: ROW_GAP },
  slot: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
