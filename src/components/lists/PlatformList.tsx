import { createContext, useContext, useImperativeHandle, useRef } from 'react';
import { type CellRendererProps, FlatList, StyleSheet, View } from 'react-native';

import { getBarClearance } from './barClearance';
import { ListCell } from './ListCell';
import type { ListEngineProps } from './listTypes';

type PlatformListProps<Item> = ListEngineProps<Item> & {
  /** A row that is drawn over its neighbours. */
  liftedRow?: number;
};

/**
 * React Native's virtualised list: every list of the phones, and the draggable ones of the browser.
 */
export function PlatformList<Item>({
  ref,
  renderItem,
  extraData,
  onViewableItemsChanged,
  stickyRows,
  liftedRow,
  recycleItems: _recycleItems,
  ...rest
}: PlatformListProps<Item>) {
  const list = useRef<FlatList<Item>>(null);

  useImperativeHandle(ref, () => ({
    scrollToOffset: (target) => list.current?.scrollToOffset(target),
    scrollToIndex: (target) => list.current?.scrollToIndex(target),
    scrollToEnd: (options) => list.current?.scrollToEnd(options),
  }));

  return (
    <LiftedRowContext value={liftedRow}>
      <FlatList
        {...rest}
        style={[rest.style, getBarClearance(rest.contentContainerStyle)]}
        ref={list}
        CellRendererComponent={RowView}
        extraData={extraData}
        onScrollToIndexFailed={({ index, averageItemLength }) => {
          // The row has not been measured yet; scrolling near it draws it first.
          list.current?.scrollToOffset({ offset: index * averageItemLength, animated: false });
          setTimeout(() => list.current?.scrollToIndex({ index }), DRAW_TIME);
        }}
        onViewableItemsChanged={onViewableItemsChanged}
        renderItem={({ item, index }) => (
          <ListCell extraData={extraData} index={index} item={item} renderItem={renderItem} />
        )}
        // The platform counts the list's header as its first child.
        stickyHeaderIndices={stickyRows?.map((row) => row + (rest.ListHeaderComponent ? 1 : 0))}
      />
    </LiftedRowContext>
  );
}

const DRAW_TIME = 100;

const LiftedRowContext = createContext<number | undefined>(undefined);

function RowView({
  index,
  item: _item,
  cellKey: _cellKey,
  style,
  ...rest
}: CellRendererProps<unknown>) {
  const isLifted = useContext(LiftedRowContext) === index;
  return <View {...rest} style={[style, isLifted && styles.lifted]} />;
}

const styles = StyleSheet.create({ lifted: { zIndex: 1 } });
