import { LoadType } from '@/constants/contentEnums';
import type { PagingState } from '@/store/createPagingReducerHandler';

/** How a list stands with its next page. */
export function getPageLoad({
  nextPage,
  loadType,
  error,
  errorFrom,
}: Omit<PagingState<unknown>, 'data'>) {
  const hasFailed = Boolean(error) && errorFrom === LoadType.PageLoad;
  // While anything else runs, its answer decides which rows there are to append to.
  const canLoad = nextPage !== -1 && loadType === LoadType.Idle && !hasFailed;
  return { hasFailed, canLoad };
}
