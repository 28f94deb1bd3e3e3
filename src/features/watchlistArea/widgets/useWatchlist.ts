import { keepPreviousData, useQuery } from '@tanstack/react-query';
import { useDispatch, useSelector } from 'react-redux';

import { sortFetchedSymbols, toCodesQuery } from '@/features/watchlists/rows/helpers';
import { getErrorLoadingWatchlists, getWatchListsIsLoading } from '@/features/watchlists/selectors';
import { fetchWatchlists } from '@/features/watchlists/slice';
import { checQuerykNetworkError } from '@/features/workspace/checQuerykNetworkError';
import { wsQueryFail } from '@/features/workspace/slice';
import type { ClosePrices, PriceSymbol } from '@/records/prices/types';
import { searchApi } from '@/records/search/service';

const metadata =
  'Description,Code,Delivery_Region,Currency,UOM,Date,ModifiedDateTime,Price,High,Low,DeltaPrice,DeltaPercent,Volume';

export type WatchlistRequest = {
  symbolCodes: readonly string[];
  /** "20250303" */
  priceDates: readonly string[];
};

export type WatchlistPrices = {
  sortedData: readonly PriceSymbol[];
  symbolWisePriceData: readonly ClosePrices[];
};

/** The data that the full view passes to its card: the prices, and the request that they answer. */
export type WatchlistWidgetUpdate = { request: WatchlistRequest; data: WatchlistPrices };

type Options = { widgetId: string; pageSize: number; enabled: boolean };

/**
 * The first prices of a list, with their closing prices on some days. Each view of a widget loads
 * its own.
 */
export function useWatchlist(request: WatchlistRequest, { widgetId, pageSize, enabled }: Options) {
  const dispatch = useDispatch();
  const { symbolCodes, priceDates } = request;
  const hasCodes = symbolCodes.length > 0;
  const areListsLoading = useSelector(getWatchListsIsLoading);
  const listsError = useSelector(getErrorLoadingWatchlists);

  const load = async (): Promise<WatchlistPrices> => {
    const searchText = toCodesQuery(symbolCodes);
    const [{ Items }, symbolWisePriceData] = await Promise.all([
      searchApi
        .getSymbols({ searchText, page: 1, pageSize, appendAstericks: false, metadata })
        .catch((error: unknown) => {
          if (checQuerykNetworkError(error)) dispatch(wsQueryFail(error));
          throw error;
        }),
      searchApi.getPriceDateForSymbols(priceDates, symbolCodes),
    ]);
    return { sortedData: Items, symbolWisePriceData };
  };

  const { data, error, isPending, isPlaceholderData, refetch } = useQuery({
    queryKey: ['watchlist', widgetId, pageSize, symbolCodes, priceDates],
    queryFn: load,
    enabled: enabled && hasCodes,
    // The other rows of a list stay while one is being removed.
    placeholderData: keepPreviousData,
    staleTime: Infinity,
    gcTime: 0,
    retry: false,
  });

  const prices: WatchlistPrices = {
    sortedData: sortFetchedSymbols(data?.sortedData ?? [], symbolCodes),
    symbolWisePriceData: data?.symbolWisePriceData ?? [],
  };
  // The codes may only be missing because the lists have not been loaded yet.
  if (!hasCodes) {
    return {
      prices,
      error: listsError,
      isWlLoading: areListsLoading,
      fetchWlData: () => void dispatch(fetchWatchlists()),
    };
  }
  return {
    prices,
    error,
    isWlLoading: isPending || isPlaceholderData,
    fetchWlData: () => void refetch(),
  };
}
