import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import type { ListHandle, ListScrollEvent } from '@/components/lists/FlatList';
import { PagingSectionList } from '@/components/lists/PagingSectionList';
import { visiblePositionSettings } from '@/components/lists/visiblePosition';
import { NewItemsBar } from '@/components/notices/NewItemsBar';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { LoadType } from '@/constants/contentEnums';
import { useTabListLayout } from '@/features/alertEditor/useTabListLayout';
import { getSections } from '@/features/alerts/feed/sections';
import {
  fetchAlertFeed,
  fetchAlertFeedUnreadCount,
  getArrivals,
  getFeedList,
} from '@/features/alerts/feed/slice';
import type { AlertFeedDataType } from '@/features/alerts/feed/types';
import { BelowHeader } from '@/features/news/components/BelowHeader';
import { useNow } from '@/hooks/useNow';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { AlertFeedListItem } from './AlertFeedListItem';

/**
 * Counts the entries that have come above a reader who is further down. The feed marks them as read,
 * so nothing else would tell of them.
 */
function useNewAbove(ids: readonly string[]) {
  /** The newest entry when the reader left the top; null at the top. */
  const [newestSeen, setNewestSeen] = useState<string | null>(null);
  return {
    count: newestSeen === null ? 0 : Math.max(ids.indexOf(newestSeen), 0),
    notePlace({ nativeEvent }: ListScrollEvent) {
      const isAtTop =
        nativeEvent.contentOffset.y <= visiblePositionSettings.autoscrollToTopThreshold;
      setNewestSeen((seen) => (isAtTop ? null : (seen ?? ids[0] ?? null)));
    },
  };
}

function FeedList({ dataType }: { dataType: AlertFeedDataType }) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const layout = useTabListLayout();
  const moveHeader = useScrollingHeader();
  const { culture } = useSelector(getPreferences);
  const { data, loadedAt, ...status } = useSelector(getFeedList(dataType));
  const arrivals = useSelector(getArrivals);
  const sections = getSections(data, culture, useNow('day'));
  const list = useRef<ListHandle>(null);
  const newAbove = useNewAbove(sections.flatMap((section) => section.data.map(({ id }) => id)));

  const handleScroll = (event: ListScrollEvent, isCloseToBottom?: boolean) => {
    newAbove.notePlace(event);
    moveHeader(event, isCloseToBottom);
  };

  const load = (loadType: LoadType) => dispatch(fetchAlertFeed({ dataType, loadType }));

  const hasAsked = useRef(false);
  const bringUpToDate = useEffectEvent(() => {
    if (!hasAsked.current || (status.error && sections.length === 0)) load(LoadType.Load);
    else if (loadedAt !== arrivals) load(LoadType.CatchUp);
    hasAsked.current = true;
  });
  useEffect(() => {
    if (isFocused) bringUpToDate();
  }, [isFocused, arrivals]);

  // In a window that is never left, this is how the app hears of alerts that come without a push.
  const count = useEffectEvent(() => {
    if (data) dispatch(fetchAlertFeedUnreadCount());
  });
  useEffect(() => {
    if (isFocused) count();
  }, [isFocused]);

  // Before the first answer, and while empty pages are being skipped.
  const isWaiting =
    sections.length === 0 && !status.error && (data === null || status.nextPage !== -1);

  return (
    <>
      <PagingSectionList
        {...layout}
        {...status}
        emptyMessage={t('alertFeed.emptyMessage')}
        emptyTestId="alert-feed-empty"
        emptyTitle={t('alertFeed.emptyTitle')}
        errorTestId="alert-feed-error"
        innerRef={list}
        keyField="id"
        loadType={isWaiting ? LoadType.Load : status.loadType}
        onLoad={load}
        onScroll={isFocused ? handleScroll : undefined}
        renderItem={({ item }) => (
          <View style={styles.entry}>
            <AlertFeedListItem item={item} />
          </View>
        )}
        sections={sections}
      />
      <BelowHeader>
        <NewItemsBar
          onPress={() => list.current?.scrollToOffset({ offset: 0, animated: true })}
          visible={newAbove.count > 0}
        >
          {t('news.newNewsBar', { count: newAbove.count })}
        </NewItemsBar>
      </BelowHeader>
    </>
  );
}

/**
 * The notifications of one kind, by day. They are loaded when their tab is first in front, and after
 * that whenever there are new ones.
 */
export const AlertFeedScene = SafeAreaViewHOC(FeedList);

const styles = StyleSheet.create({ entry: { paddingBottom: 2 * metrics.gridStep } });
