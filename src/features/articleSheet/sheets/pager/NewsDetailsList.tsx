import {
  type ComponentProps,
  use,
  useDeferredValue,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useDispatch, useSelector } from 'react-redux';

import { getViewablePage } from '@/components/pager/getViewablePage';
import type { SnapPagerHandle } from '@/components/pager/pagerTypes';
import { SnapPager } from '@/components/pager/SnapPager';
import { NewsDetailsSourceType } from '@/features/article/types';
import { AudioPlayer } from '@/features/audible/components/AudioPlayer';
import { isPlayerOpen } from '@/features/audible/selectors';
import { close, setScreen } from '@/features/audible/slice';
import { useAfterPaint } from '@/hooks/useAfterPaint';
import { useAppColors } from '@/hooks/useAppColors';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';

import { NewsDetails } from '../../components/NewsDetails';
import type { ArticlePagerItem, ArticlePlace } from '../../types';
import { NewsDetailsBottomSheetContext } from '../NewsDetailsBottomSheetContext';
import { useHeldItems } from './useHeldItems';

export type NewsDetailsListProps = ArticlePlace &
  Pick<ComponentProps<typeof NewsDetails>, 'onPressRelatedNewsItem'> & {
    items: readonly ArticlePagerItem[];
    initialItemId?: string;
    /** The list as it was when the reader came to that article, which may have left it since. */
    itemsBefore?: readonly ArticlePagerItem[];
    onChangeCurrentItem: (item: ArticlePagerItem, items: readonly ArticlePagerItem[]) => void;
    /** Absent when there are no further pages. */
    onEndReached?: () => void;
    bounces?: boolean;
    /** Offers to read articles aloud. */
    showAudio?: boolean;
  };

/** In portrait the neighbours show at both edges. */
const NEIGHBOUR_GAP = 20;
const PAGE_MARGIN = 3;
/** In milliseconds. A page that has stood in its place for so long has come to rest. */
const REST_TIME = 250;
/** The delay after which the pager follows the voice to the next article. */
const FOLLOW_DELAY = 1000;

/** The index to stay on when articles have been removed from the list. */
export function getCorrectCurrentIndex(initialIndex: number, lastIndex: number, length: number) {
  return initialIndex >= 0 ? initialIndex : Math.max(0, Math.min(lastIndex, length - 1));
}

const isAround = (other: number, index: number) => other - index <= 2 && index - other <= 1;

/** The articles of a list, turned by swiping. Only those around the current one are drawn. */
export function NewsDetailsList({
  items: latestItems,
  itemsBefore,
  initialItemId,
  onChangeCurrentItem,
  onEndReached,
  onPressRelatedNewsItem,
  location,
  location_name,
  bounces = true,
  showAudio = false,
}: NewsDetailsListProps) {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const colors = useAppColors();
  const { isOfflineMode } = useOfflineModeInfo();
  const [canTurn, setCanTurn] = useState(true);
  const pager = useRef<SnapPagerHandle>(null);
  const dispatch = useDispatch();
  const { playlist } = use(NewsDetailsBottomSheetContext);
  const isPlayerShown = useSelector(isPlayerOpen) && showAudio;

  // While the pages move, none may leave: the movement would end on another one.
  const [restingId, setRestingId] = useState(initialItemId);
  const restTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const items = useHeldItems(latestItems, restingId, itemsBefore);
  const [current, setCurrent] = useState({ id: initialItemId, index: 0 });
  const foundIndex = items.findIndex(({ id }) => id === current.id);
  // When it leaves the list, the article that has taken its place is shown.
  if (foundIndex >= 0 && foundIndex !== current.index) {
    setCurrent({ id: current.id, index: foundIndex });
  }
  const index = getCorrectCurrentIndex(foundIndex, current.index, items.length);
  const item = items[index];
  const paintedIndex = useDeferredValue(useAfterPaint(index));
  /** The page that the pager shows; React's state can be behind. */
  const place = useRef({ id: initialItemId, index });

  const isPortrait = width < height;
  const pageLength = isPortrait ? width - NEIGHBOUR_GAP : width;

  const handleMove = (position: number) => {
    clearTimeout(restTimer.current);
    const nearest = getViewablePage(position);
    const next = items[nearest];
    if (!next) return;
    place.current = { id: next.id, index: nearest };
    if (next.id !== current.id) setCurrent(place.current);
    const isInPlace = Math.abs(position - nearest) * pageLength < 1;
    if (isInPlace) restTimer.current = setTimeout(() => setRestingId(next.id), REST_TIME);
  };

  const announce = useEffectEvent(() => {
    if (item) onChangeCurrentItem(item, items);
  });
  useEffect(() => announce(), [item?.id]);

  // Articles may be added or removed before the current one, which must stay in view.
  useLayoutEffect(() => {
    if (items[place.current.index]?.id === place.current.id) return;
    place.current = { id: current.id, index };
    pager.current?.moveTo(index, false);
  }, [items, index, current.id]);

  const askForMore = useEffectEvent(() => onEndReached?.());
  const isNearEnd = items.length > 0 && index >= items.length - 2;
  useEffect(() => {
    if (isNearEnd) askForMore();
  }, [isNearEnd, index, items.length]);

  // An article that cannot be read aloud, such as a related one, leaves the voice below it alone.
  useEffect(() => {
    if (!showAudio) return undefined;
    dispatch(setScreen({ screen: NewsDetailsSourceType.News }));
    return () => {
      dispatch(close());
    };
  }, [dispatch, showAudio]);

  /** The article is loaded at once, and shown when the voice begins to read it. */
  const follow = (step: 1 | -1) => (id: string) => {
    const read = items.findIndex((other) => other.id === id);
    const target = read + step;
    const next = items[target];
    if (read === -1 || !next) return;
    onChangeCurrentItem(next, items);
    setTimeout(() => pager.current?.moveTo(target, true), FOLLOW_DELAY);
  };

  if (items.length === 0) return null;

  const order = items.map(({ id }) => id);
  // The current page is drawn first, then its neighbours. Neighbours that are already drawn stay.
  const isDrawn = (other: number) =>
    other === index ||
    (!isOfflineMode && paintedIndex !== undefined && isAround(other, paintedIndex));
  const pageStyle = [
    isPortrait ? styles.page : [styles.widePage, { backgroundColor: colors.panel }],
    { paddingLeft: insets.left, paddingRight: insets.right },
  ];

  return (
    <>
      <SnapPager
        ref={pager}
        bounces={bounces}
        count={items.length}
        initialIndex={index}
        inset={isPortrait ? NEIGHBOUR_GAP / 2 : 0}
        isEnabled={canTurn && !isOfflineMode}
        onMove={handleMove}
        pageLength={pageLength}
        pages={items.flatMap(({ id, selector, onRefresh }, itemIndex) => {
          if (!isDrawn(itemIndex)) return [];
          const isActive = itemIndex === index;
          const content = (
            <View style={pageStyle}>
              <NewsDetails
                getItemSelector={selector}
                isActive={isActive}
                landscapeMode={!isPortrait}
                location={location}
                location_name={location_name}
                onPressRelatedNewsItem={onPressRelatedNewsItem}
                onRefresh={onRefresh}
                onTouchTable={(isInsideTable) => {
                  pager.current?.touch();
                  setCanTurn(!isInsideTable);
                }}
                setScrollEnabled={setCanTurn}
                order={order}
                pageId={id}
                showAudio={showAudio}
              />
            </View>
          );
          return [{ index: itemIndex, key: id, isActive, content }];
        })}
      />
      {isPlayerShown && (
        <View style={styles.player}>
          <AudioPlayer
            extraPadding
            onNext={follow(1)}
            onPrevious={follow(-1)}
            playlist={playlist}
            screen={NewsDetailsSourceType.News}
          />
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, marginHorizontal: PAGE_MARGIN },
  widePage: { flex: 1 },
  player: { position: 'absolute', right: 0, bottom: 0, left: 0 },
});
