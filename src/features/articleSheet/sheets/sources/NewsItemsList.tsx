import { useMemo, useRef, useState } from 'react';

import type { NewsSearchItem } from '@/records/articles/types';

import type { ArticlePlace } from '../../types';
import { type ArticlePagerItem, NewsDetailsList } from '../pager/NewsDetailsList';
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
  const [openId, setOpenId] = useState(source.itemId);
  const held = useHeldItems(items, openId);
  const selectorOf = useMemo(() => rememberSelectors(createSelector), [createSelector]);
  const isOpening = useRef(true);

  return (
    <NewsDetailsList
      {...place}
      initialIndex={source.reading?.index}
      initialItemId={source.itemId}
      items={held.map((item) => ({
        id: item.Id,
        selector: selectorOf(item),
        onRefresh: () => request(item.Id, { refresh: true }),
      }))}
      onChangeCurrentItem={({ id }, index) => {
        setOpenId(id);
        source.onRead(id, index);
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

/**
 * The articles of a list as long as the open one is among them, or else those of before: a list can
 * be loaded anew or filtered behind its reader.
 */
function useHeldItems(items: readonly NewsSearchItem[], openId: string | undefined) {
  const [held, setHeld] = useState(items);
  const isIn = (list: readonly NewsSearchItem[]) => list.some(({ Id }) => Id === openId);
  if (held === items || (!isIn(items) && isIn(held))) return held;
  setHeld(items);
  return items;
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
