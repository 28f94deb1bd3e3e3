import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { PagingSectionList } from '@/components/lists/PagingSectionList';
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
import { useNow } from '@/hooks/useNow';
import { t } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import { AlertFeedListItem } from './AlertFeedListItem';

function FeedList({ dataType }: { dataType: AlertFeedDataType }) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const layout = useTabListLayout();
  const handleScroll = useScrollingHeader();
  const { culture } = useSelector(getPreferences);
  const { data, loadedAt, ...status } = useSelector(getFeedList(dataType));
  const arrivals = useSelector(getArrivals);
  const sections = getSections(data, culture, useNow('day'));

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
    <PagingSectionList
      {...layout}
      {...status}
      emptyMessage={t('alertFeed.emptyMessage')}
      emptyTestId="alert-feed-empty"
      emptyTitle={t('alertFeed.emptyTitle')}
      errorTestId="alert-feed-error"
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
  );
}

/**
 * The notifications of one kind, by day. They are loaded when their tab is first in front, and after
 * that whenever there are new ones.
 */
export const AlertFeedScene = SafeAreaViewHOC(FeedList);

const styles = StyleSheet.create({ entry: { paddingBottom: 2 * metrics.gridStep } });
