import { LegendList, type LegendListRef, type ViewToken } from '@legendapp/list/react';
import {
  cloneElement,
  type CSSProperties,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
} from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { ListCell } from './ListCell';
import type { ListEngineProps } from './listTypes';
import { measureAsLaidOut } from './measureAsLaidOut';
import { orderAtRest } from './orderAtRest';

/** The items that stand side by side; one, unless the list is a grid. */
type Row<Item> = { key: string; cells: { item: Item; index: number; key: string }[] };

/** The virtualised list of the browser. */
export function ListEngine<Item>({
  ref,
  data,
  renderItem,
  keyExtractor,
  extraData,
  numColumns = 1,
  stickyRows,
  recycleItems = false,
  estimatedItemSize,
  getLikelyHeight,
  maintainVisibleContentPosition,
  onViewableItemsChanged,
  onEndReached,
  onEndReachedThreshold,
  onScroll,
  refreshControl,
  style,
  contentContainerStyle,
  showsVerticalScrollIndicator,
  testID,
  tabIndex,
  'aria-label': label,
  ListHeaderComponent,
  ListFooterComponent,
  ListEmptyComponent,
  ItemSeparatorComponent,
}: ListEngineProps<Item>) {
  const list = useRef<LegendListRef>(null);
  const rows = toRows(data, numColumns, keyExtractor);

  useImperativeHandle(ref, () => ({
    scrollToOffset: ({ offset, animated = true }) =>
      void list.current?.scrollToOffset({ offset, animated }),
    scrollToEnd: ({ animated = true } = {}) => void list.current?.scrollToEnd({ animated }),
    scrollToIndex: ({ index, animated = true, ...place }) =>
      void list.current?.scrollToIndex({
        ...place,
        animated,
        index: Math.floor(index / numColumns),
      }),
  }));

  // The owner is asked once for a number of items, and again when he has withdrawn his handler for
  // the time of a load: the reader may have come to the end meanwhile.
  const askedAt = useRef<number>(undefined);
  const handleEndReached = (end: { distanceFromEnd: number }) => {
    if (!onEndReached || askedAt.current === data.length) return;
    askedAt.current = data.length;
    onEndReached(end);
  };
  const checkEnd = useEffectEvent(() => {
    const state = list.current?.getState();
    if (data.length > 0 && state?.isNearEnd) {
      handleEndReached({ distanceFromEnd: state.distanceFromEnd });
    }
  });
  const isEndWanted = Boolean(onEndReached);
  useEffect(() => {
    if (!isEndWanted) return;
    const frame = requestAnimationFrame(() => checkEnd());
    return () => {
      cancelAnimationFrame(frame);
      askedAt.current = undefined;
    };
  }, [isEndWanted]);

  // Whoever stands at the top is shown what arrives above.
  const topZone = maintainVisibleContentPosition?.autoscrollToTopThreshold ?? -1;
  const position = {
    data: Boolean(maintainVisibleContentPosition),
    shouldRestorePosition: () => (list.current?.getState().scroll ?? 0) > topZone,
  };

  // The list takes a height that it is told for fixed, so it is told none once it can measure the row.
  const drawnRows = useRef(new Set<string>());
  const foreseeHeight = ({ key, cells: [cell] }: Row<Item>) =>
    cell && !drawnRows.current.has(key) ? getLikelyHeight?.(cell.item) : undefined;

  const renderRow = ({ item: { key: rowKey, cells } }: { item: Row<Item> }) => (
    <div
      ref={(row) => {
        prepareRow(row);
        drawnRows.current.add(rowKey);
      }}
      data-index={cells[0]?.index}
      style={numColumns > 1 ? across : down}
    >
      {cells.map(({ item, index, key }, column) => (
        <ListCell
          key={recycleItems ? column : key}
          extraData={extraData}
          index={index}
          item={item}
          renderItem={renderItem}
        />
      ))}
    </div>
  );

  const contentStyle = toContentStyle(StyleSheet.flatten(contentContainerStyle) ?? {});
  // Bars and buttons float over the paddings: what takes the focus is scrolled clear of them.
  const clearance = {
    scrollPaddingTop: contentStyle.paddingTop,
    scrollPaddingBottom: contentStyle.paddingBottom,
  };

  const scroller = (
    <LegendList
      ref={list}
      ItemSeparatorComponent={ItemSeparatorComponent}
      ListEmptyComponent={ListEmptyComponent}
      ListFooterComponent={ListFooterComponent}
      ListHeaderComponent={ListHeaderComponent}
      contentContainerStyle={contentStyle}
      data={rows}
      data-testid={testID}
      estimatedItemSize={estimatedItemSize}
      // Rows are drawn again for other extra data only.
      extraData={renderRow}
      getFixedItemSize={getLikelyHeight && numColumns === 1 ? foreseeHeight : undefined}
      itemsAreEqual={isSameRow}
      keyExtractor={getRowKey}
      maintainVisibleContentPosition={position}
      onEndReached={onEndReached && handleEndReached}
      onEndReachedThreshold={onEndReachedThreshold}
      onScroll={onScroll}
      onViewableItemsChanged={({ viewableItems, changed }) =>
        onViewableItemsChanged?.({
          viewableItems: viewableItems.flatMap(toItemTokens),
          changed: changed.flatMap(toItemTokens),
        })
      }
      recycleItems={recycleItems}
      renderItem={renderRow}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      stickyHeaderIndices={stickyRows && [...stickyRows]}
      style={{ ...scrollerStyle, ...clearance }}
      tabIndex={tabIndex}
      {...(label && { role: 'group', 'aria-label': label })}
    />
  );

  return refreshControl ? (
    cloneElement(refreshControl, { style }, scroller)
  ) : (
    <View style={[styles.frame, style]}>{scroller}</View>
  );
}

function toRows<Item>(
  data: readonly Item[],
  numColumns: number,
  keyExtractor: ListEngineProps<Item>['keyExtractor'],
) {
  const rows: Row<Item>[] = [];
  data.forEach((item, index) => {
    const cell = { item, index, key: keyExtractor(item, index) };
    if (index % numColumns > 0) rows.at(-1)?.cells.push(cell);
    // One item more moves all others of a grid on by a cell, so its rows are known by their places.
    else rows.push({ key: numColumns > 1 ? `row-${index}` : cell.key, cells: [cell] });
  });
  return rows;
}

function prepareRow(row: HTMLElement | null) {
  measureAsLaidOut(row);
  orderAtRest(row);
}

/** A row that stays where it is need not be drawn again when others come or go. */
const isSameRow = (before: Row<unknown>, now: Row<unknown>) =>
  before.cells.length === now.cells.length &&
  now.cells.every(({ item, index }, column) => {
    const cell = before.cells[column];
    return cell?.item === item && cell.index === index;
  });

const getRowKey = ({ key }: Row<unknown>) => key;

const toItemTokens = <Item,>({ item: row, isViewable }: ViewToken<Row<Item>>) =>
  row?.cells.map((cell) => ({ ...cell, isViewable })) ?? [];

/** The list draws plain elements, which know each side of a padding by its own name only. */
function toContentStyle(style: ViewStyle): CSSProperties {
  const { padding, paddingVertical = padding, paddingHorizontal = padding } = style;
  const toPixels = (length: unknown) => (typeof length === 'number' ? length : 0);
  return {
    ...down,
    flex: '1 0 auto',
    minHeight: 0,
    paddingTop: toPixels(style.paddingTop ?? paddingVertical),
    paddingBottom: toPixels(style.paddingBottom ?? paddingVertical),
    paddingLeft: toPixels(style.paddingLeft ?? paddingHorizontal),
    paddingRight: toPixels(style.paddingRight ?? paddingHorizontal),
  };
}

const down: CSSProperties = { display: 'flex', flexDirection: 'column' };
const across: CSSProperties = { display: 'flex', flexDirection: 'row' };
const scrollerStyle: CSSProperties = {
  ...down,
  flex: '1 1 auto',
  // A list that takes the height of its rows would draw none while it has no height at all.
  minHeight: 1,
  // A list without a background of its own would be painted again for each step that it moves.
  willChange: 'scroll-position',
};

const styles = StyleSheet.create({ frame: { flexGrow: 1, flexShrink: 1 } });
