import { queryOptions } from '@tanstack/react-query';

import { getMarketDay } from './days';
import { mocApi } from './service';

/** The time zone of a market, which only comes with its orders; empty on a day without a window. */
export const zoneQuery = (market = '') =>
  queryOptions({
    queryKey: ['moc', 'zone', market],
    async queryFn() {
      const date = getMarketDay(Date.now(), undefined);
      const { Metadata } = await mocApi.getTradeData({ market, date });
      return Metadata[0]?.Zone ?? '';
    },
    gcTime: Infinity,
    staleTime: Infinity,
  });
