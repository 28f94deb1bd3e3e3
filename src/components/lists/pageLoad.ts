import { LoadType } from '@/constants/contentEnums';
import { canLoadPage, type PagingStatus } from '@/store/createPagingReducerHandler';

/** Whether the next page of a list can be loaded, and whether that has failed. */
export function getPageLoad(list: PagingStatus) {
  const hasFailed = Boolean(list.error) && list.errorFrom === LoadType.PageLoad;
  return { hasFailed, canLoad: canLoadPage(list) && !hasFailed };
}
