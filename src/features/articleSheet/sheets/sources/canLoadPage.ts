import { LoadType } from '@/constants/contentEnums';
import type { PagingState } from '@/store/createPagingReducerHandler';

type PagedList = Pick<PagingState<unknown>, 'nextPage' | 'loadType' | 'error' | 'errorFrom'>;

/** Whether there is a next page that is not being loaded and has not just failed. */
export const canLoadPage = ({ nextPage, loadType, error, errorFrom }: PagedList): boolean =>
  nextPage !== -1 && loadType !== LoadType.PageLoad && !(error && errorFrom === LoadType.PageLoad);
