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

/** The load state of a list, without its items. */
export type PagingStatus = Omit<PagingState<unknown>, 'data'>;

/** While another load runs, its answer decides which rows a page would be appended to. */
export const canLoadPage = ({ nextPage, loadType }: PagingStatus) =>
  nextPage !== -1 && loadType === LoadType.Idle;

/**
 * What the start of a load changes in its list: nothing for a load in the background, or for a page
 * that cannot be loaded now.
 */
export const startLoad = (list: PagingStatus, loadType: LoadType): Partial<PagingStatus> =>
  loadType === LoadType.CatchUp || (loadType === LoadType.PageLoad && !canLoadPage(list))
    ? {}
    : { error: null, errorFrom: null, loadType };

/** The page that a worker has to request; none when the list has refused the load. */
export function getPageToLoad(list: PagingStatus, loadType: LoadType): number | undefined {
  if (loadType !== LoadType.PageLoad) return 1;
  return list.loadType === LoadType.PageLoad ? list.nextPage : undefined;
}

/** The start of another search: the rows of the last one must go, even if this one fails. */
export const restartList = <Item = never>(): PagingState<Item> => ({
  data: [],
  nextPage: -1,
  loadType: LoadType.Load,
  error: null,
  errorFrom: null,
});

export const failLoad = ({ loadType }: PagingStatus, error: unknown) => ({
  error,
  errorFrom: loadType,
  loadType: LoadType.Idle,
});

/** The steps that every paged list takes; each gives a new record. */
export function createPagingReducerHandler() {
  return {
    getDefaults: <Item>(): PagingState<Item> => ({ ...restartList(), loadType: LoadType.Idle }),

    start: <State extends PagingState<unknown>>(state: State, loadType: LoadType): State => ({
      ...state,
      ...startLoad(state, loadType),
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
      ...failLoad(state, error),
    }),
  };
}
