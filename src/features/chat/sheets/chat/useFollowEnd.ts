import { useRef } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

/** Within this distance, the reader still counts as being at the end. */
const NEAR_END = 48;

/** Scrolls along with a growing list, unless the reader has scrolled back. */
export function useFollowEnd() {
  const list = useRef<ScrollView>(null);
  const isFollowing = useRef(true);
  const lastOffset = useRef(0);

  const scrollToEnd = () => list.current?.scrollToEnd({ animated: false });

  const listProps: ScrollViewProps = {
    scrollEventThrottle: 16,
    onScroll({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) {
      const rest = contentSize.height - layoutMeasurement.height - contentOffset.y;
      // The distance alone is not enough, because the list may have grown since the last scroll.
      if (rest <= NEAR_END) isFollowing.current = true;
      else if (contentOffset.y < lastOffset.current) isFollowing.current = false;
      lastOffset.current = contentOffset.y;
    },
    onContentSizeChange() {
      if (isFollowing.current) scrollToEnd();
    },
  };

  const followEnd = () => {
    isFollowing.current = true;
    scrollToEnd();
  };

  return { list, listProps, followEnd };
}
