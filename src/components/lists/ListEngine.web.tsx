import { LegendList, type LegendListRef, type ViewToken } from '@legendapp/list/react';
import {
  cloneElement,
  type CSSProperties,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';

import { getBarClearance } from './barClearance';
import { ListCell } from './ListCell';
import type { ListEngineProps } from './listTypes';
import { measureAsLaidOut } from './measureAsLaidOut';
import { orderAtRest } from './orderAtRest';
import { SkipLink } from './SkipLink';
import { useFocusInGrid } from './useFocusInGrid';

/** The items next to each other in one row: several in a grid, otherwise one. */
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
  getFirstIndex = () => 0,
  ListHeaderComponent,
  ListFooterComponent,
  ListEmptyComponent,
  ItemSeparatorComponent,
}: ListEngineProps<Item>) {
  const list = useRef<LegendListRef>(null);
  const rows = toRows(data, numColumns, keyExtractor);
  const isGrid = numColumns > 1;
  const noteFocus = useFocusInGrid(isGrid ? rows : NO_ROWS);
  const contentStyle = toContentStyle(StyleSheet.flatten(contentContainerStyle) ?? {});
  const { paddingTop, paddingBottom } = contentStyle;

  const [firstIndex, setFirstIndex] = useState(getFirstIndex);
  const firstRow = Math.floor(firstIndex / numColumns);
  const [firstKey] = useState(rows[firstRow]?.key);
  // The list would begin there again with each new set of rows.
  if (firstIndex > 0 && data.length === 0) setFirstIndex(0);

  /** Set while the list scrolls to its top by itself. */
  const wayToTop = useRef<Promise<void>>(undefined);
  useImperativeHandle(ref, () => ({
    scrollToOffset({ offset, animated = true }) {
      const way = list.current?.scrollToOffset({ offset, animated });
      wayToTop.current = offset === 0 ? way : undefined;
      void way?.then(() => {
        if (wayToTop.current === way) wayToTop.current = undefined;
      });
    },
    scrollToEnd: ({ animated = true } = {}) => void list.current?.scrollToEnd({ animated }),
    scrollToIndex: ({ index, animated = true, ...place }) =>
      void list.current?.scrollToIndex({
        ...place,
        animated,
        index: Math.floor(index / numColumns),
      }),
    firstIndex,
    getRowInView: () => {
      const top = list.current?.anchorVisibleContent({ hold: false });
      if (!list.current || !top) return undefined;
      const { indexByKey, positionAtIndex } = list.current.getState();
      let row = indexByKey(top.key) ?? 0;
      const line = positionAtIndex(row) + top.offset + paddingTop;
      const getMiddle = () => (positionAtIndex(row) + positionAtIndex(row + 1)) / 2;
      while (getMiddle() < line) row += 1;
      return row;
    },
  }));

  // Calls `onEndReached` once for each length of the list, and again after the owner has removed
  // the handler during a load, because the user may have reached the end meanwhile.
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

  // If the list is at its top, or on its way there, new items above become visible instead of being
  // scrolled past.
  const topZone = maintainVisibleContentPosition?.autoscrollToTopThreshold ?? -1;
  const position = {
    data: Boolean(maintainVisibleContentPosition),
    shouldRestorePosition: () =>
      !wayToTop.current && (list.current?.getState().scroll ?? 0) > topZone,
  };

  // A height from this function counts as fixed, so it returns none once the row can be measured.
  const drawnRows = useRef(new Set<string>());
  const foreseeHeight = ({ key, cells: [cell] }: Row<Item>) =>
    cell && !drawnRows.current.has(key) ? getLikelyHeight?.(cell.item) : undefined;

  const renderRow = ({ item: row }: { item: Row<Item> }) => (
    <div
      ref={(element) => {
        prepareRow(element);
        drawnRows.current.add(row.key);
      }}
      data-index={row.cells[0]?.index}
      onFocus={isGrid ? noteFocus(row) : undefined}
      style={isGrid ? across : down}
    >
      {row.cells.map(({ item, index, key }, column) => (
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
      // Rows are drawn again only if this changes.
      extraData={renderRow}
      getFixedItemSize={getLikelyHeight && numColumns === 1 ? foreseeHeight : undefined}
      initialScrollIndex={firstRow > 0 ? { index: firstRow, viewOffset: paddingTop } : undefined}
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
      onReady={() => {
        if (firstRow === 0 || !firstKey) return;
        // The page of a tab gets its width after the list, which moves the rows once more.
        const target = { key: firstKey, viewOffset: paddingTop, animated: false };
        setTimeout(() => void list.current?.scrollToKey(target), SETTLE_TIME);
      }}
      recycleItems={recycleItems}
      renderItem={renderRow}
      showsHorizontalScrollIndicator={false}
      showsVerticalScrollIndicator={showsVerticalScrollIndicator}
      stickyHeaderIndices={stickyRows && [...stickyRows]}
      style={{ ...scrollerStyle, ...getBarClearance({ paddingTop, paddingBottom }) }}
      tabIndex={tabIndex}
      {...(label && { role: 'group', 'aria-label': label })}
    />
  );

  const content = (
    <>
      {data.length > LONG && <SkipLink top={paddingTop} />}
      {scroller}
    </>
  );
  return refreshControl ? (
    cloneElement(refreshControl, { style }, content)
  ) : (
    <View style={[styles.frame, style]}>{content}</View>
  );
}

const NO_ROWS: readonly never[] = [];

const SETTLE_TIME = 100;

/** More rows than anybody wants to step through on the way to what stands behind them. */
const LONG = 12;

function toRows<Item>(
  data: readonly Item[],
  numColumns: number,
  keyExtractor: ListEngineProps<Item>['keyExtractor'],
) {
  const rows: Row<Item>[] = [];
  data.forEach((item, index) => {
    const cell = { item, index, key: keyExtractor(item, index) };
    if (index % numColumns > 0) rows.at(-1)?.cells.push(cell);
    // In a grid, a new item moves all others by one cell, so rows are identified by their position.
    else rows.push({ key: numColumns > 1 ? `row-${index}` : cell.key, cells: [cell] });
  });
  return rows;
}

function prepareRow(row: HTMLElement | null) {
  measureAsLaidOut(row);
  orderAtRest(row);
}

/** A row that stays in place need not be drawn again when others are added or removed. */
const isSameRow = (before: Row<unknown>, now: Row<unknown>) =>
  before.cells.length === now.cells.length &&
  now.cells.every(({ item, index }, column) => {
    const cell = before.cells[column];
    return cell?.item === item && cell.index === index;
  });

const getRowKey = ({ key }: Row<unknown>) => key;

const toItemTokens = <Item,>({ item: row, isViewable }: ViewToken<Row<Item>>) =>
  row?.cells.map((cell) => ({ ...cell, isViewable })) ?? [];

/** The list draws plain HTML elements, for which each side of a padding must be named. */
function toContentStyle(style: ViewStyle) {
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
  // Without a minimum height, a list that is as high as its rows would start at zero and draw none.
  minHeight: 1,
  // Without this, a list without a background of its own would be repainted for each step of a
  // scroll.
  willChange: 'scroll-position',
};

const styles = StyleSheet.create({ frame: { flexGrow: 1, flexShrink: 1 } });
