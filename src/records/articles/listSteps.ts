import { isDraft, original } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import { mergeMissed, type MissedRows } from '@/store/catchUp';
import { type PagingState, startLoad } from '@/store/createPagingReducerHandler';

import type { NewsSearchItem, NewsSearchPage } from './types';

/** A list of articles as it is loaded page by page; null until the first page has arrived. */
export type NewsList = Omit<PagingState<NewsSearchItem>, 'data'> & {
  data: NewsSearchItem[] | null;
};

/** `unreadCount` counts the live articles since the reader was last at the top. */
export type LiveNewsList = NewsList & { unreadCount: number };

export type MissedArticles = MissedRows<NewsSearchItem>;

export const getArticleId = ({ Id }: NewsSearchItem) => Id;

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
export function addLiveArticles(list: LiveNewsList, items: readonly NewsSearchItem[]) {
  const arrived = new Map(withoutRepeats(items).map((item) => [item.Id, item]));
  const held = readRows(list).map((item) => {
    const renewed = arrived.get(item.Id);
    arrived.delete(item.Id);
    return renewed ?? item;
  });
  return { data: [...arrived.values(), ...held], unreadCount: list.unreadCount + arrived.size };
}

/**
 * Merges what a list has missed while it was not live. If that does not reach down to its articles,
 * the list begins anew.
 */
export function addMissedArticles(
  list: LiveNewsList,
  { items, nextPage, isJoined }: MissedArticles,
) {
  const held = readRows(list);
  const { unreadCount, error, errorFrom } = list;
  if (!isJoined) {
    return { data: withoutRepeats(items), nextPage, unreadCount, error: null, errorFrom: null };
  }
  const data = mergeMissed(held, items, getArticleId);
  const added = data.length - held.length;
  return { data, nextPage: list.nextPage, unreadCount: unreadCount + added, error, errorFrom };
}
