import { useMemo, useRef } from 'react';

import type { NewsSearchItem } from '@/records/articles/types';

import type { ArticlePagerItem, ArticlePlace } from '../../types';
import { NewsDetailsList } from '../pager/NewsDetailsList';
import type { SourceProps } from './sourceTypes';
import { useArticleRequest } from './useArticleRequest';

type NewsItemsListProps = {
  items: readonly NewsSearchItem[];
  /** Makes the selector of the page of one article. */
  createSelector: (item: NewsSearchItem) => ArticlePagerItem['selector'];
  onEndReached?: () => void;
  /** The place of the articles in usage events. */
  place?: ArticlePlace;
  source: SourceProps;
};

/** A pager for a list of articles. Each is loaded when the reader comes to it. */
export function NewsItemsList({
  items,
  createSelector,
  onEndReached,
  place,
  source,
}: NewsItemsListProps) {
  const request = useArticleRequest(source);
  const selectorOf = useMemo(() => rememberSelectors(createSelector), [createSelector]);
  const isOpening = useRef(true);

  return (
    <NewsDetailsList
      {...place}
      initialItemId={source.itemId}
      items={items.map((item) => ({
        id: item.Id,
        selector: selectorOf(item),
        onRefresh: () => request(item.Id, { refresh: true }),
      }))}
      itemsBefore={source.reading?.items}
      onChangeCurrentItem={({ id }, list) => {
        source.onRead(id, list);
        // The sheet itself loads the article on which it opens.
        const isAskedFor = isOpening.current && id === source.itemId;
        isOpening.current = false;
        if (!isAskedFor) request(id);
      }}
      onEndReached={onEndReached}
      onPressRelatedNewsItem={source.onPressRelatedNewsItem}
      showAudio={source.showAudio}
    />
  );
}

/** Gives one selector for each record of the list, made when its page is first drawn. */
function rememberSelectors(createSelector: NewsItemsListProps['createSelector']) {
  const known = new WeakMap<NewsSearchItem, ArticlePagerItem['selector']>();

  return (item: NewsSearchItem) => {
    let lazy = known.get(item);
    if (!lazy) {
      let selector: ArticlePagerItem['selector'] | undefined;
      lazy = (state) => {
        selector ??= createSelector(item);
        return selector(state);
      };
      known.set(item, lazy);
    }
    return lazy;
  };
}
