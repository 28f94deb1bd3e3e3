import { useImperativeHandle, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import type { SnapPagerProps } from './pagerTypes';

/** Pages side by side that snap to the middle. Only the given `pages` are drawn. */
export function SnapPager({
  ref,
  count,
  initialIndex,
  inset,
  pageLength,
  isEnabled,
  bounces,
  onMove,
  pages,
}: SnapPagerProps) {
  const scroller = useRef<ScrollView>(null);
  // A new offset moves the pages at once, even under the finger, so it is only set when their width
  // changes.
  const [start, setStart] = useState({ index: initialIndex, pageLength });
  if (start.pageLength !== pageLength) setStart({ index: initialIndex, pageLength });

  useImperativeHandle(ref, () => ({
    moveTo: (index, animated) => scroller.current?.scrollTo({ x: index * pageLength, animated }),
    touch: () => {},
  }));

  return (
    <ScrollView
      ref={scroller}
      horizontal
      bounces={bounces}
      contentContainerStyle={{ width: count * pageLength + 2 * inset }}
      contentOffset={{ x: start.index * pageLength, y: 0 }}
      decelerationRate="fast"
      disableIntervalMomentum
      onScroll={({ nativeEvent }) => onMove(nativeEvent.contentOffset.x / pageLength)}
      overScrollMode={bounces ? 'auto' : 'never'}
      scrollEnabled={isEnabled}
      scrollEventThrottle={16}
      showsHorizontalScrollIndicator={false}
      snapToInterval={pageLength}
      style={styles.scroller}
    >
      {pages.map(({ index, key, isActive, content }) => (
        <View
          key={key}
          accessible={!isActive}
          style={[styles.page, { left: inset + index * pageLength, width: pageLength }]}
        >
          {content}
        </View>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  scroller: { flex: 1 },
  page: { position: 'absolute', top: 0, bottom: 0 },
});
