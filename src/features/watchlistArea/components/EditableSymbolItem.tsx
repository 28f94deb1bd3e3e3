import { EditableListItem, type EditableListItemProps } from '@/components/rows/EditableListItem';
import { SymbolItemContainer } from '@/features/prices/components/SymbolItemContainer';
import type { PriceSymbol } from '@/records/prices/types';
import { memo } from '@/utils/memo';

type EditableSymbolItemProps = EditableListItemProps & {
  item: PriceSymbol;
  onPress?: () => void;
  /** Starts the list's drag. */
  drag?: () => void;
  isWatchlistEditMode?: boolean;
  isCalculation?: boolean;
};

/** A price in a list that is being edited. */
export const EditableSymbolItem = memo(function EditableSymbolItem({
  item,
  onPress,
  drag,
  isWatchlistEditMode = false,
  isCalculation = false,
  ...row
}: EditableSymbolItemProps) {
  return (
    <EditableListItem
      {...row}
      isChildrenAccessibile
      isParentAccessible={false}
      itemDescription={item.Description}
      onReorder={drag}
    >
      <SymbolItemContainer
        isShowChart
        isCalculation={isCalculation}
        isWatchlistEditMode={isWatchlistEditMode}
        item={item}
        onPress={onPress}
      />
    </EditableListItem>
  );
});
