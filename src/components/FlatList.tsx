import type { ReactElement, Ref } from 'react';
import {
  FlatList as NativeFlatList,
  type FlatListProps as NativeFlatListProps,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ViewToken,
} from 'react-native';

import type { ListViewType } from '@/hooks/useListViewType';

/** What the rows of a draggable list get beside their item. */
export type DragHandle = {
  /** Starts to drag this row; call it on a long press or on press-in of a handle. */
  drag: () => void;
  isActive: boolean;
};

export type ListRow<Item> = { item: Item; index: number } & Partial<DragHandle>;

export type ListScrollEvent =
  | NativeSyntheticEvent<NativeScrollEvent>
  | { nativeEvent: { contentOffset: { x: number; y: number } } };

/** The engine behind a list, for scrolling it from outside. */
export type ListHandle<Item> = NativeFlatList<Item>;

type Viewability<Item> = { viewableItems: ViewToken<Item>[]; changed: ViewToken<Item>[] };

export type FlatListProps<Item> = Omit<
  NativeFlatListProps<Item>,
  'data' | 'renderItem' | 'onScroll' | 'onViewableItemsChanged' | 'numColumns' | 'refreshing'
> & {
  data: readonly Item[] | null | undefined;
  renderItem: (row: ListRow<Item>) => ReactElement | null;
  /** Name of the item field that gives the row key; `keyExtractor` is read only without it. */
  keyField?: keyof Item & string;
  /**
   * "stream" keeps the visible rows in place when items arrive above them; the rows of "draggable"
   * can be dragged to a new order.
   */
  flatListComponent?: 'rn' | 'stream' | 'draggable';
  innerRef?: Ref<ListHandle<Item>>;
  /** Offers the list or grid switch, on tablets only. */
  showViewType?: boolean;
  /** Fixes the view type whatever the user chose. */
  forceViewType?: ListViewType;
  numColumns?: number;
  /** Space above the switch bar. */
  switcherPaddingTop?: number;
  /** Lets the switch bar follow the collapsing header. */
  isSwitchAnimated?: boolean;
  /** Follows the header of the price profile instead of the main one. */
  isPriceProfile?: boolean;
  refreshing?: boolean;
  /** The flag tells that the list is near its end, where collapsing headers hold still. */
  onScroll?: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
  onViewableItemsChanged?: (info: Viewability<Item>) => void;
  /** Where the last viewed index starts; it does not scroll the list. */
  initialViewedIndex?: number;
  onLastViewedIndexChange?: (index: number) => void;
  /** Of "draggable": the list in its new order. */
  onDragEnd?: (result: { data: Item[] }) => void;
  /** Of "draggable": how far a finger must move before a drag begins. */
  activationDistance?: number;
};

export function FlatList<Item>({
  keyField,
  keyExtractor,
  renderItem,
  data,
  innerRef,
  numColumns,
  onScroll,
  ...rest
}: FlatListProps<Item>) {
  return (
    <NativeFlatList
      {...rest}
      ref={innerRef}
      data={data}
      keyExtractor={keyField ? (item) => String(item[keyField]) : keyExtractor}
      numColumns={numColumns}
      onScroll={(event) => onScroll?.(event)}
      renderItem={({ item, index }) => renderItem({ item, index })}
    />
  );
}
