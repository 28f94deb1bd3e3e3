import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useRef,
  useState,
} from 'react';
import {
  type CellRendererProps,
  FlatList,
  type LayoutChangeEvent,
  StyleSheet,
  View,
} from 'react-native';

import { getBarClearance } from './barClearance';
import { ListCell } from './ListCell';
import type { EngineHandle, ListEngineProps } from './listTypes';
import { useRowPlaces } from './useRowPlaces';

type PlatformListProps<Item> = ListEngineProps<Item> & {
  /** A row that is drawn over its neighbours. */
  liftedRow?: number;
};

/**
 * React Native's virtualised list: every list of the phones, and the draggable ones of the browser.
 */
export function PlatformList<Item>({
  ref,
  getFirstIndex = () => 0,
  renderItem,
  extraData,
  onScroll,
  onViewableItemsChanged,
  stickyRows,
  liftedRow,
  recycleItems: _recycleItems,
  ...rest
}: PlatformListProps<Item>) {
  const { numColumns = 1 } = rest;
  const list = useRef<FlatList<Item>>(null);
  const target = useRef<Parameters<EngineHandle['scrollToIndex']>[0]>({ index: 0 });
  const isOnItsWay = useRef(false);
  const goToTarget = () => {
    isOnItsWay.current = false;
    const count = list.current?.props.data?.length ?? 0;
    // The platform counts the rows of a grid.
    const index = Math.floor(target.current.index / numColumns);
    if (target.current.index < count) list.current?.scrollToIndex({ ...target.current, index });
  };
  const scrollToIndex: EngineHandle['scrollToIndex'] = (place) => {
    target.current = place;
    goToTarget();
  };

  const { paddingTop } = StyleSheet.flatten(rest.contentContainerStyle) ?? {};
  const covered = typeof paddingTop === 'number' ? paddingTop : 0;
  const offset = useRef(0);
  const { noteRow, findRowBelow } = useRowPlaces();
  const [firstIndex] = useState(getFirstIndex);

  useImperativeHandle(ref, () => ({
    scrollToOffset: (place) => list.current?.scrollToOffset(place),
    scrollToIndex,
    scrollToEnd: (options) => list.current?.scrollToEnd(options),
    firstIndex,
    getRowInView: () => (isOnItsWay.current ? undefined : findRowBelow(offset.current + covered)),
  }));

  const begin = useEffectEvent(() => {
    if (firstIndex >= numColumns) {
      scrollToIndex({ index: firstIndex, animated: false, viewOffset: covered });
    }
  });
  useEffect(() => begin(), []);

  return (
    <RowsContext value={{ liftedRow, noteRow }}>
      <FlatList
        {...rest}
        style={[rest.style, getBarClearance(rest.contentContainerStyle)]}
        ref={list}
        CellRendererComponent={RowView}
        extraData={extraData}
        onScroll={(event) => {
          offset.current = event.nativeEvent.contentOffset.y;
          onScroll?.(event);
        }}
        onScrollToIndexFailed={({ index, averageItemLength }) => {
          // The row has not been measured yet; scrolling near it draws it first.
          list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
          isOnItsWay.current = true;
          setTimeout(goToTarget, DRAW_TIME);
        }}
        onViewableItemsChanged={onViewableItemsChanged}
        renderItem={({ item, index }) => (
          <ListCell extraData={extraData} index={index} item={item} renderItem={renderItem} />
        )}
        // The platform counts the list's header as its first child.
        stickyHeaderIndices={stickyRows?.map((row) => row + (rest.ListHeaderComponent ? 1 : 0))}
      />
    </RowsContext>
  );
}

const DRAW_TIME = 100;

type Rows = { liftedRow?: number; noteRow: ReturnType<typeof useRowPlaces>['noteRow'] };

const RowsContext = createContext<Rows | null>(null);

type RowViewProps = CellRendererProps<unknown> & { onLayout?: (event: LayoutChangeEvent) => void };

function RowView({
  index,
  item: _item,
  cellKey: _cellKey,
  style,
  onLayout,
  ...rest
}: RowViewProps) {
  const rows = useContext(RowsContext);
  return (
    <View
      {...rest}
      onLayout={(event) => {
        rows?.noteRow(index, event.nativeEvent.layout);
        onLayout?.(event);
      }}
      style={[style, rows?.liftedRow === index && styles.lifted]}
    />
  );
}

const styles = StyleSheet.create({ lifted: { zIndex: 1 } });
