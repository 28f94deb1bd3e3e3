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
import { useViewability } from './useViewability';
import { useVirtualRows } from './useVirtualRows';

const NO_ROWS: readonly number[] = [];

/**
 * The virtualised list of the browser. The rows in view are drawn at once and those around them a
 * few a frame.
 */
export function ListEngine<Item>({
  ref,
  data,
  renderItem,
  keyExtractor,
  extraData,
  numColumns = 1,
  columnWrapperStyle,
  stickyRows = NO_ROWS,
  liftedRow,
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
  const scroller = useRef<ScrollView>(null);
  const rowsView = useRef<HTMLElement>(null);
  const [rowsTop, setRowsTop] = useState(0);
  const rowCount = Math.ceil(data.length / numColumns);
  const getScroller = () => toElement(scroller.current?.getScrollableNode());

  // The rows are measured anew for another function.
  const getFirstKey = useCallback(
    (row: number) => {
      const index = row * numColumns;
      const item = data[index];
      return item === undefined ? `row-${row}` : keyExtractor(item, index);
    },
    [data, numColumns, keyExtractor],
  );

  const { list, rows } = useVirtualRows({
    count: rowCount,
    getKey: numColumns > 1 ? getPlace : getFirstKey,
    getScroller,
    top: rowsTop,
    keepsPosition: Boolean(maintainVisibleContentPosition),
    followsTopWithin: maintainVisibleContentPosition?.autoscrollToTopThreshold,
    stickyRows,
  });

  const checkViewability = useViewability({
    data,
    keyExtractor,
    viewabilityConfig,
    onViewableItemsChanged,
  });

  // What the owner was asked at the end of: he is asked again for other rows, after the user has
  // been away from the end, and after the handler has been withdrawn for the time of a load.
  const askedAt = useRef<string>(undefined);
  const checkEnd = ({ scrollTop, clientHeight, scrollHeight }: HTMLElement) => {
    const distanceFromEnd = scrollHeight - clientHeight - scrollTop;
    // Before the last row has been drawn its place is a guess.
    const isLastDrawn = rowCount > 0 && rows.at(-1)?.index === rowCount - 1;
    const isNear = isLastDrawn && distanceFromEnd <= (onEndReachedThreshold ?? 2) * clientHeight;
    if (!onEndReached || !isNear) {
      askedAt.current = undefined;
      return;
    }
    const end = `${rowCount} ${getFirstKey(rowCount - 1)}`;
    if (askedAt.current === end) return;
    askedAt.current = end;
    onEndReached({ distanceFromEnd });
  };

  const checkPosition = () => {
    const element = getScroller();
    if (!element || element.clientHeight === 0) return;
    checkEnd(element);
    const positions = rows.flatMap(({ index: row, start, end }) =>
      itemsOfRow(row, numColumns, data.length).map((index) => ({
        index,
        start: start - element.scrollTop,
        end: end - element.scrollTop,
      })),
    );
    checkViewability(positions, element.clientHeight);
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
    scrollToOffset: ({ offset, animated = true }) => list.scrollToOffset(offset, animated),
    scrollToEnd: ({ animated = true } = {}) => list.scrollToEnd(animated),
    scrollToIndex: ({ index, animated = true, viewPosition = 0, viewOffset = 0 }) =>
      list.scrollToRow(
        Math.floor(index / numColumns),
        alignmentOf(viewPosition),
        animated,
        viewOffset,
      ),
  }));

  // Only the first index counts.
  const [firstRow] = useState(() => Math.floor((initialScrollIndex ?? 0) / numColumns));
  useEffect(() => {
    if (firstRow > 0) list.scrollToRow(firstRow, 'start', false, 0);
  }, [firstRow, list]);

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
          list.setContainer(rowsView.current);
        }}
      >
        {rows.map(({ key, index }) => (
          <View
            key={key}
            ref={(view) => list.setRow(toElement(view), index)}
            style={[styles.row, index === liftedRow && styles.lifted]}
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

/** One item more moves all others of a grid on by a cell, so its rows are known by their places. */
const getPlace = (row: number) => `row-${row}`;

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
  row: { position: 'absolute', left: 0, right: 0 },
  lifted: { zIndex: 1 },
  columns: { flexDirection: 'row' },
});
