import { View } from 'react-native';

import type { Selection } from '../../lists/selection';
import type { FilterNode } from '../FilterModel';
import { CheckboxFilterItem } from './CheckboxFilterItem';

export type CommodityFilterItemProps = {
  item: FilterNode;
  selection: Selection;
  isExpanded: boolean;
  /** Marked in the name. */
  searchText: string;
  /** The level that is not indented. */
  itemLevelOffset: number;
  /** A press on the box, or anywhere on an entry that cannot be opened. */
  onItemPress: (node: FilterNode) => void;
  /** A press on an entry with children. */
  onExpand: (node: FilterNode) => void;
};

const INDENT = 24;

/** One entry of a tree filter. */
export function CommodityFilterItem({
  item,
  selection,
  isExpanded,
  searchText,
  itemLevelOffset,
  onItemPress,
  onExpand,
}: CommodityFilterItemProps) {
  const chevron = isExpanded ? 'Entypo/chevron-thin-up' : 'Entypo/chevron-thin-down';
  // A search keeps all branches open.
  const canBeOpened = !item.isLeaf() && searchText === '';

  return (
    <View style={{ paddingLeft: (item.level - itemLevelOffset) * INDENT }}>
      <CheckboxFilterItem
        accessibilityLabel={item.name}
        highlightText={searchText}
        isExpanded={isExpanded}
        onPress={() => (canBeOpened ? onExpand(item) : onItemPress(item))}
        onToggle={() => onItemPress(item)}
        rightIcon={canBeOpened ? chevron : undefined}
        selection={selection}
        title={item.name}
      />
    </View>
  );
}
