import { useVirtualizer } from '@tanstack/react-virtual';
import {
  type ComponentType,
  isValidElement,
  type ReactElement,
  useCallback,
  useEffect,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';

import { ListCell } from './ListCell';
import type { ListEngineProps } from './listTypes';
import { useRowRange } from './useRowRange';
import { useViewability } from './useViewability';

/** Assumed of a row until it has been drawn once. */
const ROW_HEIGHT = 100;

/**
 * The virtualised list of the browser. The rows in view are drawn at once and those around them a
 * few a frame; rows in view stay where they are when others arrive above them.
 */
export function ListEngine<Item>({
  ref,
  data,
  renderItem,
  keyExtractor,
  extraData,
  numColumns = 1,
  columnWrapperStyle,
  ListHeaderComponent,
  ListHeaderComponentStyle,
  ListFooterComponent,
  ListFooterComponentStyle,
  ListEmptyComponent,
  ItemSeparatorComponent,
  maintainVisibleContentPosition,
  initialScrollIndex,
  viewabilityConfig,
  onViewableItemsChanged,
  onEndReached,
  onEndReachedThreshold,
  onScroll,
  onContentSizeChange,
  style,
  ...rest
}: ListEngineProps<Item>) {
  // The virtualiser changes in place, which memoised renders would not notice.
  'use no memo';

  const scroller = useRef<ScrollView>(null);
  const rowsView = useRef<HTMLElement>(null);
  const heightAtEnd = useRef(0);
  const [rowsTop, setRowsTop] = useState(0);
  const rowCount = Math.ceil(data.length / numColumns);
  const getElement = () => toElement(scroller.current?.getScrollableNode());

  // A new function would have every row measured anew.
  const getItemKey = useCallback(
    (row: number) => {
      const index = row * numColumns;
      const item = data[index];
      return item === undefined ? `row-${row}` : keyExtractor(item, index);
    },
    [data, numColumns, keyExtractor],
  );

  const virtualizer = useVirtualizer({
    count: rowCount,
    getScrollElement: getElement,
    estimateSize: () => ROW_HEIGHT,
    getItemKey,
    scrollMargin: rowsTop,
    rangeExtractor: useRowRange(),
    anchorTo: maintainVisibleContentPosition ? 'end' : 'start',
    // Only chats follow the end; here it is where further pages arrive.
    scrollEndThreshold: -1,
    directDomUpdates: true,
    useFlushSync: false,
  });

  const checkViewability = useViewability({
    data,
    keyExtractor,
    viewabilityConfig,
    onViewableItemsChanged,
  });

  const checkPosition = () => {
    const element = getElement();
    if (!element || element.clientHeight === 0) return;
    const { scrollTop, clientHeight, scrollHeight } = element;

    const distanceFromEnd = scrollHeight - clientHeight - scrollTop;
    if (distanceFromEnd > (onEndReachedThreshold ?? 2) * clientHeight) {
      heightAtEnd.current = 0;
    } else if (data.length > 0 && heightAtEnd.current !== scrollHeight) {
      heightAtEnd.current = scrollHeight;
      onEndReached?.({ distanceFromEnd });
    }

    const positions = virtualizer.getVirtualItems().flatMap((row) =>
      itemsOfRow(row.index, numColumns, data.length).map((index) => ({
        index,
        start: row.start - scrollTop,
        end: row.end - scrollTop,
      })),
    );
    checkViewability(positions, clientHeight);
  };
  // After every render: the rows, their heights or the height of the view may have changed.
  useEffect(checkPosition);

  const handleScroll = (event: NativeSyntheticEvent<NativeScrollEvent>) => {
    onScroll?.(event);
    checkPosition();
  };
  const handleContentSizeChange = (width: number, height: number) => {
    setRowsTop(rowsView.current?.offsetTop ?? 0);
    onContentSizeChange?.(width, height);
    checkPosition();
  };

  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated = true }) =>
      scroller.current?.scrollTo({ y: offset, animated }),
    scrollToEnd: ({ animated = true } = {}) => scroller.current?.scrollToEnd({ animated }),
    scrollToIndex: ({ index, animated = true, viewPosition = 0, viewOffset = 0 }) => {
      const row = Math.floor(index / numColumns);
      const behavior = animated ? 'smooth' : 'auto';
      const align = alignmentOf(viewPosition);
      virtualizer.scrollToIndex(row, {
        align,
        behavior,
        onSettled: (isThere) => {
          if (isThere && viewOffset !== 0) virtualizer.scrollBy(-viewOffset, { behavior });
        },
      });
    },
  }));

  useEffect(() => {
    // The virtualiser holds the rows in place; the browser would do it a second time.
    getElement()?.style.setProperty('overflow-anchor', 'none');
    if (initialScrollIndex) {
      virtualizer.scrollToIndex(Math.floor(initialScrollIndex / numColumns), { align: 'start' });
    }
    // Only the first index counts.
    // oxlint-disable-next-line react/exhaustive-deps
  }, []);

  const renderRow = (row: number) => {
    const cells = itemsOfRow(row, numColumns, data.length).map((index) => {
      const item = data[index];
      return item === undefined ? null : (
        <ListCell
          key={keyExtractor(item, index)}
          extraData={extraData}
          index={index}
          item={item}
          renderItem={renderItem}
        />
      );
    });
    return numColumns > 1 ? (
      <View style={[styles.columns, columnWrapperStyle]}>{cells}</View>
    ) : (
      cells
    );
  };

  return (
    <ScrollView
      {...rest}
      ref={scroller}
      onContentSizeChange={handleContentSizeChange}
      onScroll={handleScroll}
      style={style}
    >
      <View style={ListHeaderComponentStyle}>{renderSlot(ListHeaderComponent)}</View>
      {data.length === 0 && renderSlot(ListEmptyComponent)}
      <View
        ref={(view) => {
          rowsView.current = toElement(view);
          virtualizer.containerRef(rowsView.current);
        }}
      >
        {virtualizer.getVirtualItems().map(({ key, index }) => (
          <View
            key={key}
            ref={(view) => {
              const element = toElement(view);
              element?.setAttribute('data-index', String(index));
              virtualizer.measureElement(element);
            }}
            style={styles.row}
          >
            {renderRow(index)}
            {index < rowCount - 1 && renderSlot(ItemSeparatorComponent)}
          </View>
        ))}
      </View>
      <View style={ListFooterComponentStyle}>{renderSlot(ListFooterComponent)}</View>
    </ScrollView>
  );
}

const toElement = (node: unknown) => (node instanceof HTMLElement ? node : null);

const itemsOfRow = (row: number, numColumns: number, count: number) =>
  Array.from(
    { length: Math.min(numColumns, count - row * numColumns) },
    (_, column) => row * numColumns + column,
  );

const alignmentOf = (viewPosition: number) => {
  if (viewPosition === 0) return 'start';
  return viewPosition === 1 ? 'end' : 'center';
};

function renderSlot(Slot: ComponentType | ReactElement | null | undefined) {
  if (!Slot) return null;
  return isValidElement(Slot) ? Slot : <Slot />;
}

const styles = StyleSheet.create({
  row: { position: 'absolute', top: 0, left: 0, right: 0 },
  columns: { flexDirection: 'row' },
});
