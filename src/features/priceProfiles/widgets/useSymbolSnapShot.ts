import { useQuery } from '@tanstack/react-query';

import { priceApi } from '@/records/prices/service';

/** The price of one symbol, shared by all snapshots of it. */
export function useSymbolSnapShot({ name }: { name: string }) {
  const { data, error, isFetching, refetch } = useQuery({
    queryKey: ['snapshot', name],
    queryFn: () => priceApi.getSymbol({ code: name }),
    enabled: name !== '',
    retry: false,
    // Not cached, because the next user may have other rights.
    gcTime: 0,
  });
  return { priceData: data, error, isFetching, retry: () => void refetch() };
}
