import { type Ref, useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useOrientationContext } from '@/hooks/context/useOrientationContext';
import { useAppColors } from '@/hooks/useAppColors';
import { type ListViewType, useListViewType } from '@/hooks/useListViewType';
import { RefreshControl } from '@/platform/drawing/RefreshControl';
import { metrics } from '@/theme/metrics';

import { Loader } from '../feedback/Loader';
import { SwipeRowCoordinator } from '../rows/SwipeRowCoordinator';
import { DraggableList } from './DraggableList';
import { FlatListContext } from './FlatListContext';
import { ListEngine } from './ListEngine';
import { ListSwitchBar } from './ListSwitchBar';
import type { ListEngineProps, ListHandle, ListRow, ListScrollEvent, RenderRow } from './listTypes';
import { getRowKeys } from './rowKeys';
import { useHeldBack } from './useHeldBack';
import { useItemsAtPress } from './useItemsAtPress';
import { useListScroll } from './useListScroll';
import type { ReadRow } from './useReadRow';
import { visiblePositionSettings } from './visiblePosition';

export type { ListHandle, ListRow, ListScrollEvent };

export type FlatListProps<Item> = Omit<
  ListEngineProps<Item>,
  | 'ref'
  | 'data'
  | 'keyExtractor'
  | 'numColumns'
  | 'onScroll'
  | 'refreshControl'
  | 'maintainVisibleContentPosition'
> & {
  data: readonly Item[] | null | undefined;
  /** Name of the item field that gives the row key. */
  keyField?: keyof Item & string;
  /** Read only without `keyField`. */
  keyExtractor?: (item: Item, index: number) => string;
  /**
   * "stream" keeps the visible rows in place when items arrive above them, unless the list is at
   * its top; the rows of "draggable" can be dragged to a new order.
   */
  flatListComponent?: 'rn' | 'stream' | 'draggable';
  /** Receives the list, to scroll it from outside. */
  innerRef?: Ref<ListHandle>;
  /** Shared with a table that takes turns with the list. */
  readRow?: ReadRow;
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
  /** Without it there is no pull to refresh. */
  onRefresh?: () => void;
  refreshing?: boolean;
  /** The flag says whether the list is near its end, where collapsing headers must not move. */
  onScroll?: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
  /** Of "draggable": the list in its new order. */
  onDragEnd?: (result: { data: Item[] }) => void;
  /** Of "draggable": how far a finger must move before a drag begins. */
  activationDistance?: number;
};

const NO_ITEMS: readonly never[] = [];

/** The standard list of the app: rows or a grid, with pull to refresh. */
export function FlatList<Item>({
  data,
  renderItem,
  keyField,
  keyExtractor,
  flatListComponent = 'rn',
  innerRef,
  readRow,
  showViewType = false,
  forceViewType,
  numColumns: fixedColumns,
  switcherPaddingTop = 150,
  isSwitchAnimated = true,
  isPriceProfile = false,
  onRefresh,
  refreshing = false,
  progressViewOffset = 0,
  onScroll,
  showsVerticalScrollIndicator = false,
  scrollEventThrottle,
  onEndReachedThreshold,
  onDragEnd,
  activationDistance,
  ...rest
}: FlatListProps<Item>) {
  const colors = useAppColors();
  const { isPortrait } = useOrientationContext();
  const listView = useListViewType(showViewType);
  const viewType = forceViewType ?? listView.viewType;
  const numColumns = fixedColumns || listView.numColumns;
  const isFirstRender = useIsFirstRender();

  // An open swipe row would keep the width from before the device was turned.
  useEffect(() => {
    const frame = requestAnimationFrame(() => SwipeRowCoordinator.closeAll());
    return () => cancelAnimationFrame(frame);
  }, [isPortrait]);

  const getKeys = (rows: readonly Item[]) =>
    getRowKeys(rows, (item, index) => {
      if (keyField) return item[keyField];
      if (!keyExtractor) console.error('Key extractor not provided');
      return keyExtractor?.(item, index);
    });
  const isGrid = numColumns > 1;
  const { shown: items, noteOffset } = useHeldBack(
    useItemsAtPress(data ?? NO_ITEMS, isGrid),
    getKeys,
    isGrid && flatListComponent === 'stream',
  );
  const keys = getKeys(items);
  // A draggable list shows its new order before `data` has it, and its old rows until a drop.
  const getKey = (item: Item, index: number) =>
    keys[items[index] === item ? index : items.indexOf(item)] ?? getKeys([item])[0] ?? '';

  const { list, getFirstIndex, handleScroll } = useListScroll({
    keys,
    numColumns,
    innerRef,
    readRow,
    // Also called without a scroll, when a turned device has brought the list back to its top.
    onScroll(event, isCloseToBottom) {
      noteOffset(event.nativeEvent.contentOffset.y);
      onScroll?.(event, isCloseToBottom);
    },
  });

  const cellStyle = useCellStyle(viewType, numColumns);
  // A single column needs no wrapper around its rows.
  const isWrapped = numColumns > 1 && (showViewType || forceViewType !== undefined);
  const renderCell: RenderRow<Item> = (row) =>
    isWrapped ? <View style={cellStyle(row.index)}>{renderItem(row)}</View> : renderItem(row);

  const engine: ListEngineProps<Item> = {
    ...rest,
    ref: list,
    getFirstIndex,
    data: items,
    keyExtractor: getKey,
    numColumns,
    onEndReachedThreshold: onEndReachedThreshold || 0.7,
    onScroll: handleScroll,
    refreshControl: onRefresh && (
      <RefreshControl
        colors={[colors.link]}
        onRefresh={onRefresh}
        progressViewOffset={progressViewOffset}
        refreshing={refreshing}
        tintColor={colors.headText}
      />
    ),
    renderItem: renderCell,
    scrollEventThrottle: scrollEventThrottle || 16,
    scrollIndicatorInsets: { right: 1 },
    showsHorizontalScrollIndicator: false,
    showsVerticalScrollIndicator,
  };

  const renderEngine = () => {
    switch (flatListComponent) {
      case 'draggable':
        return (
          <DraggableList
            {...engine}
            activationDistance={activationDistance}
            onDragEnd={onDragEnd}
          />
        );
      case 'stream':
        return (
          <ListEngine
            key={numColumns}
            {...engine}
            maintainVisibleContentPosition={visiblePositionSettings}
          />
        );
      default:
        return <ListEngine key={numColumns} {...engine} />;
    }
  };

  return (
    <FlatListContext value={{ viewType, numColumns }}>
      {listView.viewTypeSwitchEnabled && (
        <ListSwitchBar
          isAnimated={isSwitchAnimated}
          isPriceProfile={isPriceProfile}
          onChange={(next) => void listView.setViewType(next)}
          paddingTop={switcherPaddingTop}
          viewType={viewType}
        />
      )}
      {isFirstRender ? <Loader style={styles.fill} /> : renderEngine()}
    </FlatListContext>
  );
}

/** True until the rest of the screen has been drawn; the rows follow after that. */
function useIsFirstRender() {
  const [isFirst, setIsFirst] = useState(true);
  useEffect(() => {
    const timer = setTimeout(() => setIsFirst(false), 0);
    return () => clearTimeout(timer);
  }, []);
  return isFirst;
}

/** Columns share the width, with a gap between them. */
function useCellStyle(viewType: ListViewType, numColumns: number) {
  const { width } = useWindowDimensions();
  const { isPortrait } = useOrientationContext();
  const gap = (isPortrait ? 3 : 2.5) * metrics.gridStep;
  const apart = { marginRight: 2 * metrics.gridStep, maxWidth: width / numColumns - gap };

  return (index: number) => {
    const isLastColumn = index % numColumns === numColumns - 1;
    return [styles.cell, viewType === 'grid' && !isLastColumn && apart];
  };
}

const styles = StyleSheet.create({ fill: { flex: 1 }, cell: { flex: 1 } });
