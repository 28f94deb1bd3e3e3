import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';

import type { ListScrollEvent } from '../lists/FlatList';

/** More than any bar travels. Beyond it the bars are out of sight, and scrolling on costs nothing. */
const MAX_TRAVEL = 800;

/**
 * Lets a collapsing header and its tab bar follow a list; gives its scroll listener. They show
 * whenever the list stands at its top or is replaced, which may leave nothing to scroll them back by.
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
    // The first event only says where the list stands: the header has not moved with it.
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
