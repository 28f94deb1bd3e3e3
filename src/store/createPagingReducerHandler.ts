import { LoadType } from '@/constants/contentEnums';

/** A list that is loaded page by page. */
export type PagingState<Item> = {
  data: Item[];
  /** -1 when there is no further page. */
  nextPage: number;
  loadType: LoadType;
  /** The last failure, null after every start. */
  error: unknown;
  /** What was loading when the failure came. */
  errorFrom: LoadType | null;
};

/** The steps that every paged list takes; each gives a new record. */
export function createPagingReducerHandler() {
  return {
    getDefaults: <Item>(): PagingState<Item> => ({
      data: [],
      nextPage: -1,
      loadType: LoadType.Idle,
      error: null,
      errorFrom: null,
    }),

    start: <State extends PagingState<unknown>>(state: State, loadType: LoadType): State => ({
      ...state,
      error: null,
      errorFrom: null,
      loadType,
    }),

    success: <Item, State extends PagingState<Item>>(
      state: State & PagingState<Item>,
      items: Item[],
      page: number,
      totalPages: number,
    ): State => ({
      ...state,
      data: state.loadType === LoadType.PageLoad ? [...state.data, ...items] : items,
      nextPage: page >= totalPages ? -1 : page + 1,
      loadType: LoadType.Idle,
    }),

    fail: <State extends PagingState<unknown>>(state: State, error: unknown): State => ({
      ...state,
      error,
      errorFrom: state.loadType,
      loadType: LoadType.Idle,
    }),
  };
}
