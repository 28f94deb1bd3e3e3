import { useImperativeHandle, useRef } from 'react';
import { FlatList } from 'react-native';

import { ListCell } from './ListCell';
import type { ListEngineProps } from './listTypes';

/** The virtualised list of the platform. */
export function ListEngine<Item>({
  ref,
  renderItem,
  extraData,
  onViewableItemsChanged,
  ...rest
}: ListEngineProps<Item>) {
  const list = useRef<FlatList<Item>>(null);

  useImperativeHandle(ref, () => ({
    scrollToOffset: (target) => list.current?.scrollToOffset(target),
    scrollToIndex: (target) => list.current?.scrollToIndex(target),
    scrollToEnd: (options) => list.current?.scrollToEnd(options),
  }));

  return (
    <FlatList
      {...rest}
      ref={list}
      extraData={extraData}
      onViewableItemsChanged={onViewableItemsChanged}
      renderItem={({ item, index }) => (
        <ListCell extraData={extraData} index={index} item={item} renderItem={renderItem} />
      )}
    />
  );
}
