import { useEffect, useEffectEvent } from 'react';

import { LoadType } from '@/constants/contentEnums';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { useTopic } from '@/hooks/useTopic';
import type { PagingStatus } from '@/store/createPagingReducerHandler';

import { getPageLoad } from '../lists/pageLoad';

type RestOfRows = {
  list: PagingStatus;
  /** Whether the table lacks rows that it needs. */
  isWanted: boolean;
  load: (loadType: LoadType) => void;
};

/**
 * Loads a list on by itself until its table has all rows that it needs: a table sorts and groups only
 * those that it has.
 */
export function useRestOfRows({ list, isWanted, load }: RestOfRows) {
  const { loadType, nextPage, error } = list;
  const isLoading = loadType !== LoadType.Idle;
  const isDue = isWanted && getPageLoad(list).canLoad;
  const { isOfflineMode } = useOfflineModeInfo();
  const hasFailed = isWanted && !isDue && !isLoading && Boolean(error);

  const loadOn = useEffectEvent(() => load(LoadType.PageLoad));
  useEffect(() => {
    if (isDue) loadOn();
  }, [isDue, nextPage]);

  // Rows that were stored for reading without a connection have no next page.
  const retry = () => load(nextPage === -1 ? LoadType.Load : LoadType.PageLoad);
  useTopic('connection-found', retry, hasFailed);

  return {
    isComing: isWanted && (isDue || isLoading),
    hasFailed,
    /** Undefined while another try would bring nothing. */
    retry: hasFailed && !isOfflineMode ? retry : undefined,
  };
}
