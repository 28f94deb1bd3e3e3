import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef } from 'react';

import { useHeaderAnimation } from '@/hooks/header/useHeaderAnimation';

import type { ListScrollEvent } from '../lists/FlatList';

/** Lets the collapsing header and the tab bar follow a list; gives its scroll listener. */
export function useScrollingHeader() {
  const isFocused = useIsFocused();
  const { setScrollHeaderY, setScrollTabY } = useHeaderAnimation();
  const isArmed = useRef(false);

  useEffect(() => {
    if (!isFocused) isArmed.current = false;
  }, [isFocused]);

  return ({ nativeEvent }: ListScrollEvent, isCloseToBottom = false) => {
    // At the end of a list the header would bounce with it.
    if (isCloseToBottom) return;
    // The first event only says where the list stands: the header has not moved with it.
    if (isArmed.current) {
      setScrollHeaderY(nativeEvent.contentOffset.y);
      setScrollTabY(nativeEvent.contentOffset.y);
    }
    isArmed.current = true;
  };
}
