import { type Ref, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';
import type { NativeScrollEvent } from 'react-native';

import { noteScroll } from '@/utils/scrollSpeed';

import { isListCloseToBottomEdge } from './isListCloseToBottomEdge';
import type { ListHandle, ListScrollEvent } from './listTypes';

type ListScrollOptions = {
  keys: readonly string[];
  /** When it changes, the list is created anew and starts at its top. */
  numColumns: number;
  /** Receives the list. */
  innerRef?: Ref<ListHandle>;
  onScroll?: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
};

/**
 * Reports the scroll position of a list to its owner: when the user scrolls, and when the rows are
 * replaced.
 */
export function useListScroll({ keys, numColumns, innerRef, onScroll }: ListScrollOptions) {
  const list = useRef<ListHandle>(null);
  useImperativeHandle(
    innerRef,
    () => ({
      scrollToOffset: (target) => list.current?.scrollToOffset(target),
      scrollToIndex: (target) => list.current?.scrollToIndex(target),
      scrollToEnd: (options) => list.current?.scrollToEnd(options),
    }),
    [],
  );

  const last = useRef<NativeScrollEvent>(undefined);
  const shown = useRef({ keys, numColumns });

  const tellReplaced = useEffectEvent((isAtTop: boolean) => {
    if (!last.current) return;
    if (isAtTop) last.current = { ...last.current, contentOffset: { x: 0, y: 0 } };
    onScroll?.({ nativeEvent: last.current, isReplaced: true });
  });
  useEffect(() => {
    const before = shown.current;
    shown.current = { keys, numColumns };
    const isRebuilt = before.numColumns !== numColumns;
    // When a page or live items are added, the first and the last row stay in the list.
    const isGone = (key: string | undefined) => key !== undefined && !keys.includes(key);
    if (isRebuilt || isGone(before.keys[0]) || isGone(before.keys.at(-1))) {
      // The placeholder can be so tall that the next rows would begin in the middle of them.
      if (keys.length === 0) list.current?.scrollToOffset({ offset: 0, animated: false });
      tellReplaced(isRebuilt || keys.length === 0);
    }
  }, [keys, numColumns]);

  return {
    list,
    handleScroll(event: { nativeEvent: NativeScrollEvent }) {
      last.current = event.nativeEvent;
      noteScroll(event.nativeEvent.contentOffset.y);
      onScroll?.(event, isListCloseToBottomEdge(event.nativeEvent));
    },
  };
}
