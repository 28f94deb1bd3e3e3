import { type CancelTokenSource, isCancel } from 'axios';
import { useCallback, useEffect, useRef, useState } from 'react';

import { AppConstants } from '@/constants/appConstants';
import {
  getDayMonthsAgo,
  getSymbolHighcharts,
  type HistoryPoint,
} from '@/records/prices/symbolHistory';
import { CancelToken } from '@/services/http/apiClient';
import { createAnswerOrder } from '@/store/createAnswerOrder';
import { shareAnswer } from '@/store/shareAnswer';
import { getSignInMark } from '@/store/signInMark';

import { getCache, type PriceFields, priceKeyOf, storeCache } from './chartHistoryCache';

type PriceRow = PriceFields & { Symbol: string };

/** The history that is on its way, and what to ask for after it. */
type Turn = { key: string; next?: () => Promise<void> };

/**
 * The history up to the present price of a row. Rows that look alike share it; if the one that has
 * asked is removed, which cancels its request, another asks anew.
 */
async function readHistory(row: PriceRow, fromDate: string, source: CancelTokenSource | null) {
  const signIn = getSignInMark();
  let hasAsked = false;
  const ask = () => {
    hasAsked = true;
    return getSymbolHighcharts({ code: row.Symbol, fromDate, cancelToken: source?.token });
  };
  const question = ['history', priceKeyOf(`${row.Symbol} ${fromDate}`, row)];
  for (;;) {
    try {
      return (await shareAnswer(question, ask)).data;
    } catch (error) {
      if (!isCancel(error) || hasAsked || signIn.hasEnded) throw error;
    }
  }
}

/**
 * Loads the recent history of a price in a list, unless the cache has it for the current price. A
 * price that moves meanwhile waits for the answer, so that a slow line does not go on loading what
 * is out of date by then.
 */
export function useLoadChartData(row: PriceRow) {
  const [loaded, setLoaded] = useState<{ symbol: string; data: HistoryPoint[] }>();
  const cancelSource = useRef<CancelTokenSource>(null);
  const [beginLoad] = useState(createAnswerOrder);
  const turn = useRef<Turn>(null);

  useEffect(() => {
    const source = CancelToken.source();
    cancelSource.current = source;
    return () => source.cancel(AppConstants.ERROR_CANCEL_LOAD);
  }, []);

  // Memoised, because callers load again whenever the function changes.
  const loadChartData = useCallback(
    async (months: number) => {
      const fromDate = getDayMonthsAgo(months);
      const known = getCache(row.Symbol, fromDate, row);
      if (known?.isCurrent) {
        turn.current = null;
        beginLoad()();
        setLoaded({ symbol: row.Symbol, data: known.data });
        return;
      }
      // A row that has just been drawn shows what others have shown, until its answer comes.
      if (known) {
        const shown = { symbol: row.Symbol, data: known.data };
        setLoaded((current) => (current?.symbol === row.Symbol ? current : shown));
      }

      const ask = async () => {
        const isNewer = beginLoad();
        try {
          const data = await readHistory(row, fromDate, cancelSource.current);
          if (!isNewer()) return;
          storeCache(row.Symbol, fromDate, row, data);
          setLoaded({ symbol: row.Symbol, data });
        } catch {
          // Without its small chart, the price is still useful.
        }
      };
      const key = `${row.Symbol} ${fromDate}`;
      if (turn.current?.key === key) {
        turn.current.next = ask;
        return;
      }
      const own: Turn = { key, next: ask };
      turn.current = own;
      while (turn.current === own && own.next) {
        const next = own.next;
        own.next = undefined;
        await next();
      }
      if (turn.current === own) turn.current = null;
    },
    [beginLoad, row],
  );

  // A list may reuse the row for another price, which must not show this one's history meanwhile.
  return { loadChartData, chartData: loaded?.symbol === row.Symbol ? loaded.data : undefined };
}
