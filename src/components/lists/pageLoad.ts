import { LoadType } from '@/constants/contentEnums';
import { canLoadPage, type PagingStatus } from '@/store/createPagingReducerHandler';

/** How a list stands with its next page. */
export function getPageLoad(list: PagingStatus) {
  const hasFailed = Boolean(list.error) && list.errorFrom === LoadType.PageLoad;
  return { hasFailed, canLoad: canLoadPage(list) && !hasFailed };
}
