import { useQuery } from '@tanstack/react-query';
import { useDispatch } from 'react-redux';

import { useIsTold, useSelfRetry } from '@/components/feedback/selfRetry';
import { configService } from '@/config/configService';
import { isRefusal } from '@/services/http/callEnd';

import { wsQueryFail } from '../slice';
import { checQuerykNetworkError } from '../checQuerykNetworkError';

/** Lists that hardly ever change are asked for again after hours, not whenever they are needed. */
export const getListLifetime = () => ({
  staleTime: configService.getSettings().workspace_query_stale_time,
  gcTime: Infinity,
});

/**
 * The options of a filter, loaded once for all widgets. A list that could not be loaded is
 * undefined; a card tries again by itself, and so does the next widget that needs it.
 */
export function useFilterList<List>(key: string, load: () => Promise<List>, enabled = true) {
  const dispatch = useDispatch();
  const isTold = useIsTold();
  const { data, error, isFetched, isFetching, refetch } = useQuery({
    queryKey: [key],
    queryFn: () =>
      load().catch((error: unknown) => {
        if (!isTold() && checQuerykNetworkError(error)) dispatch(wsQueryFail(error));
        throw error;
      }),
    enabled,
    ...getListLifetime(),
  });
  const retry = () => void refetch();
  // A card that lacks them would go on to show what does not belong there.
  useSelfRetry(enabled && isFetched && data === undefined && !isRefusal(error), retry);

  const isSettled = data !== undefined || (isFetched && !isFetching);
  return { data, error, isSettled, retry };
}
