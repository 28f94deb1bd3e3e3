import { LoadType } from '@/constants/contentEnums';

import { createPagingReducerHandler, type PagingState } from './createPagingReducerHandler';

/** One page of a news search as the service answers it. */
export type NewsSearchPage<Item> = { Items: Item[]; Page: number; TotalPages: number };

/** The reducer steps of a paged news search. */
export function createSearchNewsHandler<Item>() {
  const paging = createPagingReducerHandler();

  return {
    initialState: paging.getDefaults<Item>(),
    reducerHelpers: {
      /** A fresh load never shows the old list; a refresh keeps it until the answer arrives. */
      searchStart<State extends PagingState<Item>>(
        state: State,
        { payload: { loadType } }: { payload: { loadType: LoadType } },
      ): State {
        const started = paging.start(state, loadType);
        return loadType === LoadType.Load ? { ...started, data: [] } : started;
      },
      searchSuccess: <State extends PagingState<Item>>(
        state: State,
        { payload: { Items, Page, TotalPages } }: { payload: NewsSearchPage<Item> },
      ): State => paging.success<Item, State>(state, Items, Page, TotalPages),
      searchFail: <State extends PagingState<Item>>(state: State, error: unknown): State =>
        paging.fail(state, error),
    },
  };
}
