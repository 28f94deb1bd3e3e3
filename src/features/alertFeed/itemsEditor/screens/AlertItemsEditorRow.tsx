import { StyleSheet } from 'react-native';

import { CheckableItem } from '@/components/rows/CheckableItem';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import { ReportItem } from '@/features/reports/components/ReportItem';
import { metrics } from '@/theme/metrics';

import { type AlertItemRecord, isPrice } from '../alertItems';

type AlertItemsEditorRowProps = {
  item: AlertItemRecord;
  isSelected: boolean;
  onItemToggle: (item: AlertItemRecord) => void;
};

export function AlertItemsEditorRow({ item, isSelected, onItemToggle }: AlertItemsEditorRowProps) {
  return (
    <CheckableItem
      isSelected={isSelected}
      onSelectionChange={() => onItemToggle(item)}
      style={styles.row}
    >
      {isPrice(item) ? (
        <SymbolItemContainer forceViewMode="default" item={item} />
      ) : (
        <ReportItem
          from="createAlert"
          isContextMenuVisible={false}
          item={item}
          showFooter={false}
        />
      )}
    </CheckableItem>
  );
}

const styles = StyleSheet.create({ row: { marginVertical: metrics.gridStep / 2 } });
