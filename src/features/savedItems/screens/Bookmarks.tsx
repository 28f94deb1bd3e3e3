import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { getActiveBookmark, hasFailedToLoad, isRead } from '@/features/bookmarks/selectors';
import { fetchBookmarks } from '@/features/bookmarks/slice';
import { BOOKMARKS_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { BookmarkArticles } from './BookmarkArticles';
import { useRequestedTab } from './useRequestedTab';

/** The tab of the saved articles, one list at a time. */
export function Bookmarks() {
  const dispatch = useDispatch();
  const active = useSelector(getActiveBookmark);
  const hasFailed = useSelector(hasFailedToLoad);
  const isKnown = useSelector(isRead);
  useRequestedTab(BOOKMARKS_TABS.ARTICLES);

  if (!active && hasFailed) {
    return <FailedLoad onRetry={() => dispatch(fetchBookmarks())} testId="bookmarks-error" />;
  }
  if (!active && !isKnown) return <Loader style={styles.loader} />;
  if (!active) {
    return (
      <Empty
        message={t('bookmarks.empty.message')}
        style={styles.empty}
        testId="bookmarks-empty"
        title={t('bookmarks.empty.title')}
      />
    );
  }
  return <BookmarkArticles key={active.id} list={active} />;
}

const styles = StyleSheet.create({
  empty: { paddingHorizontal: 5 * metrics.gridStep },
  loader: { flex: 1 },
});
