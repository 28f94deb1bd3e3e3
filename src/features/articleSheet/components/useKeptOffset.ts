import { use, useRef, useState } from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  type ScrollView,
  useWindowDimensions,
} from 'react-native';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';

import { NewsDetailsContext } from './NewsDetailsContext';

/** In milliseconds. */
const SCROLL_INTERVAL = 160;

/**
 * Notes how far an article has been read, and returns there once another sheet has stood in place of
 * this one. The result is for the scroll view, whose content is as wide as the window up to
 * `maxWidth`.
 */
export function useKeptOffset(pageId: string, maxWidth: number) {
  const { offsets } = use(NewsDetailsContext);
  const [isScreenReaderOn] = useAccessibility();
  const window = useWindowDimensions();
  const scroller = useRef<ScrollView>(null);
  // The wider a text, the lower it is: the device may have been turned meanwhile.
  const width = Math.min(window.width, maxWidth);
  const [areaAbove, setAreaAbove] = useState(() => offsets?.get(pageId) ?? 0);
  const start = areaAbove / width;

  return {
    ref: scroller,
    /** The text is drawn a moment later. Until the reader moves it, there is room for the way back. */
    minHeight: start > 0 ? start + window.height : undefined,
    onContentSizeChange: () => {
      if (start > 0) scroller.current?.scrollTo({ y: start, animated: false });
    },
    onScroll: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
      const { y } = nativeEvent.contentOffset;
      if (!isScreenReaderOn) offsets?.set(pageId, y * width);
      if (start > 0 && Math.abs(y - start) > 1) setAreaAbove(0);
    },
    scrollEventThrottle: SCROLL_INTERVAL,
  };
}
