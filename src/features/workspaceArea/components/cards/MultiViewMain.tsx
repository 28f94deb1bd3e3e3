import { useDeferredValue, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { getActiveContainerInfo, getContainerIdList } from '@/features/workspace/selectors';
import { setActiveContainerId } from '@/features/workspace/slice';
import { useTopic } from '@/hooks/useTopic';

import { useScreenReaderCover } from '../useScreenReaderCover';
import { CARD_GAP, CARDS_PER_ROW, getNearRows, getRowHeight } from './cardLayout';
import { MultiViewItem } from './MultiViewItem';

type MultiViewMainProps = {
  /** False while the full view or a price profile covers the cards. */
  isListFocused: boolean;
  /** Shows a container in full. */
  onOpen: (containerId: string, index: number) => void;
};

/** Time for a new card to be laid out. */
const SCROLL_DELAY = 50;

/**
 * The cards of the open page. All frames stay mounted, because each keeps the data that its widget
 * has published. Only those near the visible area contain a widget, which can be a whole page with
 * a chart or a map.
 */
export function MultiViewMain({ isListFocused, onOpen }: MultiViewMainProps) {
  const dispatch = useDispatch();
  const cover = useScreenReaderCover();
  const containers = useSelector(getContainerIdList);
  const window = useWindowDimensions();
  const rowHeight = getRowHeight(window.width, window.height >= window.width);

  const [offset, setOffset] = useState(0);
  // Widgets that are quickly scrolled past need not be mounted.
  const near = getNearRows(useDeferredValue(offset), window.height, rowHeight);
  const handleScroll = (next: number) =>
    setOffset((known) => {
      const before = getNearRows(known, window.height, rowHeight);
      const after = getNearRows(next, window.height, rowHeight);
      return before.first === after.first && before.last === after.last ? known : next;
    });

  // When the full view of a chart is closed, its card saves the layout, so that card must be
  // mounted wherever it is.
  const { containerId } = useSelector(getActiveContainerInfo);
  const [lastOpened, setLastOpened] = useState('');
  if (!isListFocused && containerId && containerId !== lastOpened) setLastOpened(containerId);

  useEffect(() => {
    if (isListFocused) dispatch(setActiveContainerId({ containerId: '', index: -1 }));
  }, [dispatch, isListFocused]);

  const list = useRef<ScrollView>(null);
  const rowsAbove = useRef(0);
  // The rows of a turned tablet have another height, and those that were read stay in sight.
  useLayoutEffect(() => {
    if (rowsAbove.current > 0) {
      list.current?.scrollTo({ y: rowsAbove.current * rowHeight, animated: false });
    }
  }, [rowHeight]);
  useTopic('multiview_scroll_to_bottom', () => {
    setTimeout(() => list.current?.scrollToEnd({ animated: true }), SCROLL_DELAY);
  });

  return (
    <ScrollView
      {...cover}
      nestedScrollEnabled
      contentContainerStyle={styles.cards}
      onScroll={({ nativeEvent }) => {
        rowsAbove.current = nativeEvent.contentOffset.y / rowHeight;
        handleScroll(nativeEvent.contentOffset.y);
      }}
      ref={list}
      scrollEventThrottle={100}
      showsVerticalScrollIndicator={false}
      testID="workspace-cards"
    >
      {containers.map(({ id, widgetCount, containerIndex }, position) => {
        const row = Math.floor(position / CARDS_PER_ROW);
        return (
          <View key={id} style={[styles.place, { height: rowHeight }]}>
            <MultiViewItem
              containerId={id}
              hasWidget={(row >= near.first && row <= near.last) || id === lastOpened}
              index={containerIndex}
              isListFocused={isListFocused}
              onIemPress={onOpen}
              widgetCount={widgetCount}
            />
          </View>
        );
      })}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', flexWrap: 'wrap', padding: CARD_GAP / 2, paddingBottom: 160 },
  place: { width: `${100 / CARDS_PER_ROW}%`, padding: CARD_GAP / 2 },
});
