import type { FunctionComponent, ReactElement, Ref } from 'react';
import type {
  FlatListProps as NativeFlatListProps,
  NativeScrollEvent,
  ViewToken,
} from 'react-native';

/** What the rows of a draggable list get beside their item. */
export type DragHandle = {
  /** Starts to drag this row; call it on a long press, or on press-in of a handle. */
  drag: () => void;
  /** This row is being dragged. */
  isActive: boolean;
};

export type ListRow<Item> = { item: Item; index: number } & Partial<DragHandle>;
export type RenderRow<Item> = (row: ListRow<Item>) => ReactElement | null;

/** Scrolls a list from outside. */
export type ListHandle = {
  scrollToOffset: (target: { offset: number; animated?: boolean }) => void;
  scrollToIndex: (target: {
    index: number;
    animated?: boolean;
    /** 0 brings the row to the top, 0.5 to the middle and 1 to the bottom. */
    viewPosition?: number;
    /** Kept free above the row. */
    viewOffset?: number;
  }) => void;
  scrollToEnd: (options?: { animated?: boolean }) => void;
};

/** A draggable list only reports its offset. */
export type ListScrollEvent = {
  nativeEvent: Pick<NativeScrollEvent, 'contentOffset'> & Partial<NativeScrollEvent>;
  /** The list got other rows; the user has not scrolled. */
  isReplaced?: boolean;
};

export type Viewability<Item> = { viewableItems: ViewToken<Item>[]; changed: ViewToken<Item>[] };

/** What the list's own frame needs besides. */
export type EngineHandle = ListHandle & {
  /** The item with which the engine has begun. */
  firstIndex: number;
  /** The first row below the bars; none as long as the engine is on its way to its first item. */
  getRowInView: () => number | undefined;
};

/** What a list engine takes: a vertical list with columns. */
export type ListEngineProps<Item> = Omit<
  NativeFlatListProps<Item>,
  | 'data'
  | 'renderItem'
  | 'keyExtractor'
  | 'horizontal'
  | 'ItemSeparatorComponent'
  | 'inverted'
  | 'stickyHeaderIndices'
  | 'CellRendererComponent'
  | 'invertStickyHeaders'
  | 'onViewableItemsChanged'
  | 'viewabilityConfigCallbackPairs'
  | 'onScroll'
  | 'onRefresh'
  | 'refreshing'
> & {
  ref?: Ref<EngineHandle>;
  /** Asked once: the item with which the engine begins. */
  getFirstIndex?: () => number;
  data: readonly Item[];
  renderItem: RenderRow<Item>;
  keyExtractor: (item: Item, index: number) => string;
  ItemSeparatorComponent?: FunctionComponent;
  onViewableItemsChanged?: (info: Viewability<Item>) => void;
  onScroll?: (event: { nativeEvent: NativeScrollEvent }) => void;
  /** Rows that stay at the top until the next of them takes their place; for a single column. */
  stickyRows?: readonly number[];
  /**
   * In a browser, a row that leaves the screen is reused for an item that enters it. Only for rows
   * without a state of their own: a price would flash for another symbol.
   */
  recycleItems?: boolean;
  /** The approximate height of a row, by which a browser decides how many rows to draw at first. */
  estimatedItemSize?: number;
  /**
   * The expected height of an item's row, including the gap below it. If it is right, a browser
   * need not lay out the list again after drawing the row.
   */
  getLikelyHeight?: (item: Item) => number;
};
