import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import type { NextOffset } from '@/hooks/header/collapsingHeader';
import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';

import type { ListScrollEvent } from '../lists/FlatList';

/** Places and heights come as whole pixels, so that two distances can differ by this without cause. */
const ROUNDING = 2;
/** Further than any bar moves. Beyond it the bars are hidden, and scrolling on costs nothing. */
const MAX_TRAVEL = 800;

/**
 * Lets a collapsing header and its tab bar follow a list; returns its scroll listener. The bars
 * come back whenever the list is at its top or gets other rows, because it may then be too short to
 * scroll them back.
 */
export function useScrollingBars(
  setHeaderY: (next: NextOffset) => void,
  setTabY: (next: NextOffset) => void,
) {
  const isFocused = useIsFocused();
  const isArmed = useRef(false);
  /** The reader has been elsewhere since the last event. */
  const isBack = useRef(false);
  const followed = useRef({ y: 0, height: 0 });
  const last = useRef({ y: 0, height: 0 });

  useEffect(() => {
    if (isFocused) return;
    isArmed.current = false;
    isBack.current = true;
  }, [isFocused]);

  return ({ nativeEvent, isReplaced }: ListScrollEvent, isCloseToBottom = false) => {
    const y = Math.max(nativeEvent.contentOffset.y, 0);
    const height = nativeEvent.contentSize?.height ?? 0;
    // A slow phone reports a long way down at once. If the bars have not followed it, the way back
    // up must not hide them. With other rows above, a lower place is no way up.
    const isWayUp = y < last.current.y && height === last.current.height;
    const from = isWayUp ? last.current : followed.current;
    last.current = { y, height };
    // The bars are shared: a list that changes behind another screen leaves them alone.
    const mustShow = isFocused && (isReplaced || y === 0);
    // At the end of a list the header would bounce with it.
    if (isCloseToBottom && !mustShow) return;
    const distance = y - from.y;
    const growth = height - from.height;
    // Rows that arrive above the reader make the list longer by as much as it moves on.
    const isStill = growth !== 0 && Math.abs(distance - growth) < ROUNDING;
    // The first event only reports the list's position; the header has not moved with it.
    const mustFollow = isArmed.current && !isStill;
    if (mustFollow || mustShow) {
      const move = (travel: number) =>
        mustShow ? 0 : Math.min(Math.max(travel + distance, 0), MAX_TRAVEL);
      setHeaderY(move);
      setTabY(move);
    }
    // Rows that came meanwhile have moved the list, not its reader, whatever their heights.
    const isMoved = isBack.current && growth !== 0;
    if (mustFollow || mustShow || isStill || isMoved || !isFocused) followed.current = last.current;
    isArmed.current = isFocused;
    isBack.current = !isFocused;
  };
}

/** The scroll listener of a list under the main header. */
export function useScrollingHeader() {
  const { setScrollHeaderY, setScrollTabY } = useHeaderAnimation();
  return useScrollingBars(setScrollHeaderY, setScrollTabY);
}
