import { useIsFocused } from '@react-navigation/native';
import type { UnknownAction } from '@reduxjs/toolkit';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { useDispatch } from 'react-redux';

import type { ListHandle, ListScrollEvent } from '@/components/lists/FlatList';
import { visiblePositionSettings } from '@/components/lists/visiblePosition';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { socketEvents } from '@/services/realtime/createSocketClient';
import type { RealtimeNewsItem } from '@/services/realtime/realtimeItems';

type LiveListOptions = {
  /** Sets the list's unread count to 0. */
  actionOnScroll: UnknownAction;
  /** Creates the action for a live item; the effects ignore items of other lists. */
  wsActionGenerator: (item: RealtimeNewsItem) => UnknownAction;
  unreadCount: number;
  isHeaderAnimated?: boolean;
};

/** Handles the scrolling of a live list, and the items that arrive while it is in front. */
export function useRTNewsScrollHandlers({
  actionOnScroll,
  wsActionGenerator,
  unreadCount,
  isHeaderAnimated = true,
}: LiveListOptions) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const moveHeader = useScrollingHeader();
  const [isScrolledFromTop, setIsScrolledFromTop] = useState(false);
  const list = useRef<ListHandle>(null);
  const lastScrollValueRef = useRef(0);

  const receive = useEffectEvent((item: unknown) => {
    dispatch(wsActionGenerator(item as RealtimeNewsItem));
  });
  useEffect(() => {
    if (!isFocused) return;
    return socketEvents.addItemListener((item) => receive(item));
  }, [isFocused]);

  const handleScroll = (event: ListScrollEvent, isCloseToBottom = false) => {
    const { y } = event.nativeEvent.contentOffset;
    // Further down, new items stay out of sight above the others.
    const isAtTop = y <= visiblePositionSettings.autoscrollToTopThreshold;
    lastScrollValueRef.current = y;

    if (isHeaderAnimated) moveHeader(event, isCloseToBottom);
    setIsScrolledFromTop(!isAtTop);
    // Items that arrived while the reader was at the top have been seen when they leave it.
    if ((isAtTop || !isScrolledFromTop) && unreadCount !== 0) dispatch(actionOnScroll);
  };

  const handleScrollToTop = () => {
    setIsScrolledFromTop(false);
    dispatch(actionOnScroll);
    requestAnimationFrame(() => list.current?.scrollToOffset({ offset: 0, animated: true }));
  };

  return {
    list,
    lastScrollValueRef,
    isScrolledFromTop,
    handleScrollToTop,
    handleScroll,
    isFocused,
  };
}
