import { isDraft, original } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import { type PagingState, startLoad } from '@/store/createPagingReducerHandler';

import type { NewsSearchItem, NewsSearchPage } from './types';

/** A list of articles as it is loaded page by page; null until the first page has arrived. */
export type NewsList = Omit<PagingState<NewsSearchItem>, 'data'> & {
  data: NewsSearchItem[] | null;
};

function withoutRepeats(items: readonly NewsSearchItem[]): NewsSearchItem[] {
  const seen = new Set<string>();
  return items.filter(({ Id }) => !seen.has(Id) && seen.add(Id));
}

/** Reading the rows of a draft would make a draft of each. */
const readRows = (list: NewsList) => ((isDraft(list) && original(list)) || list).data ?? [];

/**
 * What a page makes of the list that asked for it. The kind is that of its own request, since the
 * list can have changed its own meanwhile.
 */
export function addPage(
  list: NewsList,
  { Page, TotalPages, Items }: NewsSearchPage,
  loadType: LoadType,
) {
  const held = loadType === LoadType.PageLoad ? readRows(list) : [];
  return {
    data: withoutRepeats([...held, ...Items]),
    nextPage: Page >= TotalPages ? -1 : Page + 1,
    ...startLoad(list, LoadType.Idle),
  };
}

/**
 * What live articles, the newest first, make of a list. One that is listed already is renewed where
 * it stands, since it may be the one that is being read.
 */
export function addLiveArticles(
  list: NewsList & { unreadCount: number },
  items: readonly NewsSearchItem[],
) {
  const arrived = new Map(withoutRepeats(items).map((item) => [item.Id, item]));
  const held = readRows(list).map((item) => {
    const renewed = arrived.get(item.Id);
    arrived.delete(item.Id);
    return renewed ?? item;
  });
  return { data: [...arrived.values(), ...held], unreadCount: list.unreadCount + arrived.size };
}
