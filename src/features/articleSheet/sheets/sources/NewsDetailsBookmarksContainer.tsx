import { useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { fetchOldArticle } from '@/features/article/oldNewsDetails';
import { getSuppressedBookmarkLinksByCategoryId } from '@/features/bookmarks/selectors';

import { type BookmarkLink, getArticleInfo } from '../../getArticleInfo';
import type { ArticlePagerItem } from '../../types';
import { getNewsDetailsByBookmarkLink } from '../../viewModels';
import { NewsDetailsList } from '../pager/NewsDetailsList';
import type { SourceProps } from './sourceTypes';
import { useArticleRequest } from './useArticleRequest';

/** The saved articles of a list of bookmarks. */
export function NewsDetailsBookmarksContainer(source: SourceProps) {
  const dispatch = useDispatch();
  const request = useArticleRequest(source);
  const { bookmarkCategoryId = '', itemId } = source;
  const [getLinks] = useState(() => getSuppressedBookmarkLinksByCategoryId(bookmarkCategoryId));
  const links = useSelector(getLinks);
  const pages = useBookmarkPages();

  const load = (link: BookmarkLink, refresh = false) => {
    const info = getArticleInfo(link);
    const isUrgent = refresh || link.id === itemId;
    if (info?.isOld) dispatch(fetchOldArticle({ articleId: info.articleId, refresh }));
    else if (info) request(info.articleId, { refresh, isUrgent });
  };

  return (
    <NewsDetailsList
      initialItemId={itemId}
      items={links.map((link) => ({
        id: link.id,
        selector: pages(link),
        onRefresh: () => load(link, true),
      }))}
      itemsBefore={source.reading?.items}
      location="Saved Items"
      location_name="SavedItems"
      onChangeCurrentItem={({ id }, items) => {
        source.onRead(id, items);
        const link = links.find((other) => other.id === id);
        if (link) load(link);
      }}
      onPressRelatedNewsItem={source.onPressRelatedNewsItem}
    />
  );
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
