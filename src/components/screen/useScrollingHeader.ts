import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';

import type { ListScrollEvent } from '../lists/FlatList';

/** Further than any bar moves. Beyond it the bars are hidden, and scrolling on costs nothing. */
const MAX_TRAVEL = 800;

/**
 * Lets a collapsing header and its tab bar follow a list; returns its scroll listener. The bars
 * come back whenever the list is at its top or gets other rows, because it may then be too short to
 * scroll them back.
 */
export function useScrollingBars(setHeaderY: (y: number) => void, setTabY: (y: number) => void) {
  const isFocused = useIsFocused();
  const isArmed = useRef(false);
  const followed = useRef({ y: 0, travel: 0 });

  useEffect(() => {
    if (!isFocused) isArmed.current = false;
  }, [isFocused]);

  return ({ nativeEvent, isReplaced }: ListScrollEvent, isCloseToBottom = false) => {
    const y = Math.max(nativeEvent.contentOffset.y, 0);
    // The bars are shared: a list that changes behind another screen leaves them alone.
    const mustShow = isFocused && (isReplaced || y === 0);
    // At the end of a list the header would bounce with it.
    if (isCloseToBottom && !mustShow) return;
    // The first event only reports the list's position; the header has not moved with it.
    if (isArmed.current || mustShow) {
      const moved = followed.current.travel + y - followed.current.y;
      const travel = mustShow ? 0 : Math.min(Math.max(moved, 0), MAX_TRAVEL);
      followed.current = { y, travel };
      setHeaderY(travel);
      setTabY(travel);
    }
    isArmed.current = isFocused;
  };
}

/** The scroll listener of a list under the main header. */
export function useScrollingHeader() {
  const { setScrollHeaderY, setScrollTabY } = useHeaderAnimation();
  return useScrollingBars(setScrollHeaderY, setScrollTabY);
}
