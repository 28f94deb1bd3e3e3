import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import {
  getActiveBookmark,
  getBookmarkCategories,
  hasFailedToLoad,
} from '@/features/bookmarks/selectors';
import { fetchBookmarks, setActiveBookmarkArticle } from '@/features/bookmarks/slice';
import { BOOKMARKS_TABS } from '@/hub/names';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { BookmarkArticles } from './BookmarkArticles';
import { useRequestedTab } from './useRequestedTab';

/** The tab of the saved articles, one list at a time. */
export function Bookmarks() {
  const dispatch = useDispatch();
  const lists = useSelector(getBookmarkCategories);
  const active = useSelector(getActiveBookmark) ?? lists[0];
  const hasFailed = useSelector(hasFailedToLoad);
  useRequestedTab(BOOKMARKS_TABS.ARTICLES);
  useNewestList(lists.map(({ id }) => id));

  if (!active && hasFailed) {
    return <FailedLoad onRetry={() => dispatch(fetchBookmarks())} testId="bookmarks-error" />;
  }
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

/** Selects the last list whenever the lists have changed, since a new one is appended. */
function useNewestList(listIds: readonly string[]) {
  const dispatch = useDispatch();
  const last = listIds.at(-1) ?? null;
  const all = listIds.join('\r');
  const seen = useRef(all);

  useEffect(() => {
    if (seen.current === all) return;
    seen.current = all;
    dispatch(setActiveBookmarkArticle(last));
  }, [all, last, dispatch]);
}

const styles = StyleSheet.create({ empty: { paddingHorizontal: 5 * metrics.gridStep } });
