import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent, useRef, useState } from 'react';

import { priceApi } from '@/records/prices/service';
import { readQuietly } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';

/** The price of one symbol, shared by all snapshots of it. */
export function useSymbolSnapShot({ name }: { name: string }) {
  const [beginRead] = useState(createNewestCheck);
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: ['snapshot', name],
    queryFn: () => priceApi.getSymbol({ code: name }),
    enabled: name !== '',
    // Not cached, because the next user may have other rights.
    gcTime: 0,
  });

  /**
   * Reads the price again once a read that is under way has ended. Were that dropped, a slow
   * connection would never show a price that moves. A price that is shown does not tell of a
   * failure, so that it is asked for until it comes.
   */
  const isBehind = useRef(false);
  const renew = () => {
    isBehind.current = isFetching;
    if (isFetching) return;
    const isWanted = beginRead('price');
    const read = () => refetch({ cancelRefetch: false, throwOnError: true });
    if (data) void readQuietly(read, isWanted);
    else void refetch({ cancelRefetch: false });
  };
  const catchUp = useEffectEvent(() => {
    if (isBehind.current) renew();
  });
  useEffect(() => {
    if (!isFetching) catchUp();
  }, [isFetching]);

  return { priceData: data, error, isFetching, renew };
}
