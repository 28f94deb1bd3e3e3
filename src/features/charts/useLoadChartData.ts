import type { CancelTokenSource } from 'axios';
import { useCallback, useEffect, useRef, useState } from 'react';

import { AppConstants } from '@/constants/appConstants';
import {
  getDayMonthsAgo,
  getSymbolHighcharts,
  type HistoryPoint,
} from '@/records/prices/symbolHistory';
import { CancelToken } from '@/services/http/apiClient';
import { createAnswerOrder } from '@/store/createAnswerOrder';

import { getCache, type PriceFields, storeCache } from './chartHistoryCache';

type PriceRow = PriceFields & { Symbol: string };

/** Loads the recent history of a price in a list, unless the cache has it for the current price. */
export function useLoadChartData(row: PriceRow) {
  const [loaded, setLoaded] = useState<{ symbol: string; data: HistoryPoint[] }>();
  const cancelSource = useRef<CancelTokenSource>(null);
  const [beginLoad] = useState(createAnswerOrder);

  useEffect(() => {
    const source = CancelToken.source();
    cancelSource.current = source;
    return () => source.cancel(AppConstants.ERROR_CANCEL_LOAD);
  }, []);

  // Memoised, because callers load again whenever the function changes.
  const loadChartData = useCallback(
    async (months: number) => {
      const isNewer = beginLoad();
      const fromDate = getDayMonthsAgo(months);
      const known = getCache(row.Symbol, fromDate, row);
      if (known?.isCurrent) {
        isNewer();
        setLoaded({ symbol: row.Symbol, data: known.data });
        return;
      }
      // A row that has just been drawn shows what others have shown, until its answer comes.
      if (known) {
        const shown = { symbol: row.Symbol, data: known.data };
        setLoaded((current) => (current?.symbol === row.Symbol ? current : shown));
      }
      try {
        const { data } = await getSymbolHighcharts({
          code: row.Symbol,
          fromDate,
          cancelToken: cancelSource.current?.token,
        });
        if (!isNewer()) return;
        const { Price, High, Low, DeltaPrice } = row;
        storeCache(row.Symbol, fromDate, { Price, High, Low, DeltaPrice, data });
        setLoaded({ symbol: row.Symbol, data });
      } catch {
        // Without its small chart, the price is still useful.
      }
    },
    [beginLoad, row],
  );

  // A list may reuse the row for another price, which must not show this one's history meanwhile.
  return { loadChartData, chartData: loaded?.symbol === row.Symbol ? loaded.data : undefined };
}
