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
 * Merges the articles that a list has missed. If they do not reach down to the known ones, they
 * replace the list.
 */
export function mergeMissedArticles(list: NewsList, { items, nextPage, isJoined }: MissedArticles) {
  if (!isJoined) return { data: withoutRepeats(items), nextPage, error: null, errorFrom: null };
  const { error, errorFrom } = list;
  const data = mergeMissed(readRows(list), items, getArticleId);
  return { data, nextPage: list.nextPage, error, errorFrom };
}

/** The same for a live list, which counts them as unread. */
export function addMissedArticles(list: LiveNewsList, missed: MissedArticles) {
  const merged = mergeMissedArticles(list, missed);
  const added = missed.isJoined ? merged.data.length - readRows(list).length : 0;
  return { ...merged, unreadCount: list.unreadCount + added };
}
