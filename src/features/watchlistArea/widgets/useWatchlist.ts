import { keepPreviousData, useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useState } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useIsTold } from '@/components/feedback/selfRetry';
import { useLivePriceRows } from '@/features/prices/useLivePriceRows';
import { usePriceSubscription } from '@/features/prices/usePriceSubscription';
import { findPrices } from '@/features/watchlists/rows/findPrices';
import { sortFetchedSymbols, withMissingRows } from '@/features/watchlists/rows/helpers';
import { getErrorLoadingWatchlists, getWatchListsIsLoading } from '@/features/watchlists/selectors';
import { fetchWatchlists } from '@/features/watchlists/slice';
import { checQuerykNetworkError } from '@/features/workspace/checQuerykNetworkError';
import { wsQueryFail } from '@/features/workspace/slice';
import type { ClosePrices, PriceSymbol } from '@/records/prices/types';
import { searchApi } from '@/records/search/service';
import { readQuietly } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';
import { readForViews } from '@/store/readForViews';
import { updateSymbolDataHelper } from '@/store/updateSymbolDataHelper';

import { defaultGridColState } from './defaultGridColState';

/** Those of all columns, since the user may show any of them without a further request. */
const metadata = ['Code', 'Date', ...defaultGridColState.map(({ field }) => field)].join(',');

type WatchlistRequest = {
  symbolCodes: readonly string[];
  /** "20250303" */
  priceDates: readonly string[];
  /** Whether the days are the last ones, whichever these are. */
  isRolling: boolean;
  /** Whether the user sees the prices: only then are they live. */
  isShown: boolean;
};

export type WatchlistPrices = {
  sortedData: PriceSymbol[];
  symbolWisePriceData: readonly ClosePrices[];
};

/** The live prices of some symbols, with their closing prices on some days. */
export function useWatchlist({ symbolCodes, priceDates, isRolling, isShown }: WatchlistRequest) {
  const dispatch = useDispatch();
  const client = useQueryClient();
  const [beginRead] = useState(createNewestCheck);
  const hasCodes = symbolCodes.length > 0;
  const areListsLoading = useSelector(getWatchListsIsLoading);
  const listsError = useSelector(getErrorLoadingWatchlists);
  const isTold = useIsTold();
  // The last days of yesterday stay until those of today are there.
  const queryKey = ['watchlist', symbolCodes, isRolling || priceDates];

  const load = async (): Promise<WatchlistPrices> => {
    const [found, symbolWisePriceData] = await Promise.all([
      findPrices(symbolCodes, metadata),
      searchApi.getPriceDateForSymbols(priceDates, symbolCodes),
    ]);
    return { sortedData: withMissingRows(found, symbolCodes), symbolWisePriceData };
  };

  const { data, error, isPending, isPlaceholderData, refetch } = useQuery({
    queryKey,
    queryFn: (context) => readForViews(context, load),
    enabled: hasCodes,
    // The other rows of a list stay while one is being removed.
    placeholderData: keepPreviousData,
    staleTime: Infinity,
    gcTime: 0,
  });

  // If prices are visible already, they stay when a later load fails, without an error.
  const failure = data ? null : error;
  const tell = useEffectEvent(() => {
    if (!isTold() && checQuerykNetworkError(failure)) dispatch(wsQueryFail(failure));
  });
  useEffect(() => tell(), [failure]);

  const catchUp = () => {
    if (!data || isPlaceholderData) return;
    void readQuietly(() => refetch({ throwOnError: true }), beginRead('prices'));
  };
  const days = priceDates.join();
  const greet = useEffectEvent(() => {
    // The lists that are on their way may fail, and are then asked for once more.
    if (!hasCodes && areListsLoading) dispatch(fetchWatchlists({ silent: true }));
    else catchUp();
  });
  useEffect(() => {
    if (isShown) greet();
  }, [isShown, days]);
  usePriceSubscription({
    symbols: symbolCodes,
    isOn: isShown,
    isReading: hasCodes && isPending,
    onMissed: catchUp,
  });

  useLivePriceRows({
    isOn: isShown,
    getRows: () => data?.sortedData ?? [],
    onPrice: (item) =>
      client.setQueryData<WatchlistPrices>(
        queryKey,
        (held) => held && { ...held, sortedData: updateSymbolDataHelper(item, held.sortedData) },
      ),
    onCorrected: catchUp,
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
      fetchWlData: () => void dispatch(fetchWatchlists({ silent: isTold() })),
    };
  }
  return {
    prices,
    error: failure,
    isWlLoading: isPending || isPlaceholderData,
    fetchWlData: () => void refetch(),
  };
}
