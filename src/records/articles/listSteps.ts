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

/**
 * Rows are read from the original state: reading them from a draft would create a draft of each
 * row.
 */
const readRows = (list: NewsList) => ((isDraft(list) && original(list)) || list).data ?? [];

/**
 * Adds a loaded page to the list that asked for it. `loadType` must be that of the request, because
 * the list may have begun another load since.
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
 * Adds live articles, newest first, to a list. An article that is in the list already is updated
 * where it stands, since someone may be reading it.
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
