import { LoadType } from '@/constants/contentEnums';
import type { PagingState } from '@/store/createPagingReducerHandler';

type PagedList = Pick<PagingState<unknown>, 'nextPage' | 'loadType' | 'error' | 'errorFrom'>;

/** Whether the next page is there, not on its way, and has not just failed. */
export const canLoadPage = ({ nextPage, loadType, error, errorFrom }: PagedList): boolean =>
  nextPage !== -1 && loadType !== LoadType.PageLoad && !(error && errorFrom === LoadType.PageLoad);
