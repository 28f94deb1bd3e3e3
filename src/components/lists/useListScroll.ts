import {
  type Ref,
  useEffect,
  useEffectEvent,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
} from 'react';
import type { NativeScrollEvent } from 'react-native';

import { noteScroll } from '@/utils/scrollSpeed';

import { isListCloseToBottomEdge } from './isListCloseToBottomEdge';
import type { EngineHandle, ListHandle, ListScrollEvent } from './listTypes';
import type { ReadRow } from './useReadRow';

type ListScrollOptions = {
  keys: readonly string[];
  /** When it changes, the list is created anew. */
  numColumns: number;
  /** Receives the list. */
  innerRef?: Ref<ListHandle>;
  /** Where the list begins, and what it leaves behind. */
  readRow?: ReadRow;
  onScroll?: (event: ListScrollEvent, isCloseToBottom?: boolean) => void;
};

/**
 * Reports the scroll position of a list to its owner: when the user scrolls, and when the rows are
 * replaced.
 */
export function useListScroll({
  keys,
  numColumns,
  innerRef,
  readRow,
  onScroll,
}: ListScrollOptions) {
  const list = useRef<EngineHandle>(null);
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
  /** The item with which the list was created anew, as long as it is the one that is read. */
  const first = useRef<string>(undefined);

  const getKeyInView = () => {
    const row = list.current?.getRowInView();
    if (row === undefined) return first.current;
    const start = row * shown.current.numColumns;
    const cells = shown.current.keys.slice(start, start + shown.current.numColumns);
    if (first.current && cells.includes(first.current)) return first.current;
    return row > 0 ? cells[0] : undefined;
  };

  const noteReadRow = useEffectEvent(() => readRow?.note(getKeyInView()));
  useLayoutEffect(() => {
    first.current = readRow?.get();
    // Later, the list could no longer tell.
    return () => noteReadRow();
  }, [readRow]);

  const tellReplaced = useEffectEvent((isAtTop: boolean) => {
    if (!last.current) return;
    if (isAtTop) last.current = { ...last.current, contentOffset: { x: 0, y: 0 } };
    onScroll?.({ nativeEvent: last.current, isReplaced: true });
  });
  useEffect(() => {
    const before = shown.current;
    shown.current = { keys, numColumns };
    const isRebuilt = before.numColumns !== numColumns;
    const firstIndex = list.current?.firstIndex ?? 0;
    if (isRebuilt) first.current = firstIndex > 0 ? keys[firstIndex] : undefined;
    // When a page or live items are added, the first and the last row stay in the list.
    const isGone = (key: string | undefined) => key !== undefined && !keys.includes(key);
    if (isRebuilt || isGone(before.keys[0]) || isGone(before.keys.at(-1))) {
      // The placeholder can be so tall that the next rows would begin in the middle of them.
      if (keys.length === 0) list.current?.scrollToOffset({ offset: 0, animated: false });
      tellReplaced((isRebuilt && firstIndex < numColumns) || keys.length === 0);
    }
  }, [keys, numColumns]);

  return {
    list,
    /** The item with which a new engine begins: the one that was read in the engine before it. */
    getFirstIndex: () => Math.max(keys.indexOf(getKeyInView() ?? ''), 0),
    handleScroll({ nativeEvent }: { nativeEvent: NativeScrollEvent }) {
      last.current = nativeEvent;
      noteScroll(nativeEvent.contentOffset.y);
      // The list finds its place in several steps, which must not move the bars.
      const isReplaced = first.current !== undefined && getKeyInView() === first.current;
      if (!isReplaced) first.current = undefined;
      onScroll?.({ nativeEvent, isReplaced }, isListCloseToBottomEdge(nativeEvent));
    },
  };
}
