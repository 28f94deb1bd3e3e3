import { isDraft, original } from '@reduxjs/toolkit';

import { LoadType } from '@/constants/contentEnums';
import type { PagingState } from '@/store/createPagingReducerHandler';

import type { NewsSearchItem, NewsSearchPage } from './types';

/** A list of articles as it is loaded page by page; null until the first page has arrived. */
export type NewsList = Omit<PagingState<NewsSearchItem>, 'data'> & {
  data: NewsSearchItem[] | null;
};

function withoutRepeats(items: readonly NewsSearchItem[]): NewsSearchItem[] {
  const seen = new Set<string>();
  return items.filter(({ Id }) => !seen.has(Id) && seen.add(Id));
}

export const startLoad = (loadType: LoadType) => ({ error: null, errorFrom: null, loadType });

/**
 * What a page makes of the list that asked for it. The kind is that of its own request, since the
 * list can have changed its own meanwhile.
 */
export function addPage(
  list: NewsList,
  { Page, TotalPages, Items }: NewsSearchPage,
  loadType: LoadType,
) {
  // Reading the rows of a draft would make a draft of each.
  const { data } = (isDraft(list) && original(list)) || list;
  const held = loadType === LoadType.PageLoad ? (data ?? []) : [];
  return {
    data: withoutRepeats([...held, ...Items]),
    nextPage: Page >= TotalPages ? -1 : Page + 1,
    ...startLoad(LoadType.Idle),
  };
}

export const failLoad = ({ loadType }: NewsList, error: unknown) => ({
  error,
  errorFrom: loadType,
  loadType: LoadType.Idle,
});
