import { useRef } from 'react';
import type { ScrollView, ScrollViewProps } from 'react-native';

/** Who is no further than this from the end has not left it. */
const NEAR_END = 48;

/** Keeps the end of a growing list in sight, unless the reader has gone back in it. */
export function useFollowEnd() {
  const list = useRef<ScrollView>(null);
  const isFollowing = useRef(true);
  const lastOffset = useRef(0);

  const scrollToEnd = () => list.current?.scrollToEnd({ animated: false });

  const listProps: ScrollViewProps = {
    scrollEventThrottle: 16,
    onScroll({ nativeEvent: { contentOffset, contentSize, layoutMeasurement } }) {
      const rest = contentSize.height - layoutMeasurement.height - contentOffset.y;
      // The distance alone does not tell: the list may have grown since it was scrolled.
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
