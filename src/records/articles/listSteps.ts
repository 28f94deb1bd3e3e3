import type { PagingState } from '@/store/createPagingReducerHandler';
import { addMissed, findNew, type MissedRows, readRows } from '@/store/listRows';

import type { NewsSearchItem } from './types';

/** A list of articles as it is loaded page by page; null until the first page has arrived. */
export type NewsList = Omit<PagingState<NewsSearchItem>, 'data'> & {
  data: NewsSearchItem[] | null;
};

/** `unreadCount` counts the live articles since the reader was last at the top. */
export type LiveNewsList = NewsList & { unreadCount: number };

export type MissedArticles = MissedRows<NewsSearchItem>;

export const getArticleId = ({ Id }: NewsSearchItem) => Id;

/**
 * Adds live articles, newest first, to a list. An article that is in the list already is updated
 * where it stands, since someone may be reading it.
 */
export function addLiveArticles(list: LiveNewsList, items: readonly NewsSearchItem[]) {
  const arrived = new Map(findNew(items, [], getArticleId).map((item) => [item.Id, item]));
  const held = readRows(list).map((item) => {
    const renewed = arrived.get(item.Id);
    arrived.delete(item.Id);
    return renewed ?? item;
  });
  return { data: [...arrived.values(), ...held], unreadCount: list.unreadCount + arrived.size };
}

/** Adds the articles that a live list has missed, and counts them as unread. */
export function addMissedArticles(list: LiveNewsList, missed: MissedArticles) {
  const merged = addMissed(list, missed, getArticleId);
  const added = missed.isJoined ? merged.data.length - readRows(list).length : 0;
  return { ...merged, unreadCount: list.unreadCount + added };
}
