import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { fetchOldArticle } from '@/features/article/oldNewsDetails';
import { getSuppressedBookmarkLinksByCategoryId } from '@/features/bookmarks/selectors';

import { type BookmarkLink, getArticleInfo } from '../../getArticleInfo';
import { getNewsDetailsByBookmarkLink } from '../../viewModels';
import { type ArticlePagerItem, NewsDetailsList } from '../pager/NewsDetailsList';
import type { SourceProps } from './sourceTypes';
import { useArticleRequest } from './useArticleRequest';

/** The saved articles of a list of bookmarks. */
export function NewsDetailsBookmarksContainer(source: SourceProps) {
  const dispatch = useDispatch();
  const request = useArticleRequest(source);
  const { bookmarkCategoryId = '', itemId } = source;
  const links = useLinks(bookmarkCategoryId);
  const pages = useBookmarkPages();

  const load = (link: BookmarkLink, refresh = false) => {
    const info = getArticleInfo(link);
    const isUrgent = refresh || link.id === itemId;
    if (info?.isOld) dispatch(fetchOldArticle({ articleId: info.articleId, refresh }));
    else if (info) request(info.articleId, { refresh, isUrgent });
  };

  const isEmpty = links.length === 0;
  const close = useEffectEvent(source.onDismiss);
  useEffect(() => {
    if (isEmpty) close();
  }, [isEmpty]);

  return (
    <NewsDetailsList
      initialIndex={source.reading?.index}
      initialItemId={itemId}
      items={links.map((link) => ({
        id: link.id,
        selector: pages(link),
        onRefresh: () => load(link, true),
      }))}
      location="Saved Items"
      location_name="SavedItems"
      onChangeCurrentItem={({ id }, index) => {
        source.onRead(id, index);
        const link = links.find((other) => other.id === id);
        if (link) load(link);
      }}
      onPressRelatedNewsItem={source.onPressRelatedNewsItem}
    />
  );
}

/** How long an article stays after it has left the list. */
const PARTING_MS = 1500;

/**
 * The links of a list, with removed ones staying for a moment. So the reader can put an article
 * back that was removed by mistake, and the second tap of a double tap does not hit the next
 * article.
 */
function useLinks(listId: string): readonly BookmarkLink[] {
  const [getLinks] = useState(() => getSuppressedBookmarkLinksByCategoryId(listId));
  const current = useSelector(getLinks);
  const [links, setLinks] = useState(current);
  useEffect(() => {
    const timer = setTimeout(() => setLinks(current), PARTING_MS);
    return () => clearTimeout(timer);
  }, [current]);
  return links;
}

/** One selector for each link. */
function useBookmarkPages() {
  const [selectors] = useState(() => new WeakMap<BookmarkLink, ArticlePagerItem['selector']>());
  return (link: BookmarkLink) => {
    const selector = selectors.get(link) ?? getNewsDetailsByBookmarkLink(link);
    selectors.set(link, selector);
    return selector;
  };
}
