import type { PriceSymbol } from '@/records/prices/types';
import { searchApi } from '@/records/search/service';
import { socketEvents } from '@/services/realtime/createSocketClient';
import { isPriceItemData } from '@/services/realtime/realtimeItems';
import { readQuietly } from '@/store/catchUp';
import { createLoadTurns } from '@/store/createLoadTurns';

import { toCodesQuery } from './helpers';

const beginRead = createLoadTurns();

/**
 * The current prices of these symbols, for a screen that may have missed some. They are loaded in
 * the background, and failures show no notice.
 */
export async function readMissedPrices(codes: readonly string[]): Promise<PriceSymbol[]> {
  const searchText = toCodesQuery(codes);
  const isWanted = beginRead(searchText);
  // A price that arrives live during the load is newer than the answer.
  const renewed = new Set<string>();
  const stopListening = socketEvents.addItemListener((item) => {
    if (isPriceItemData(item)) renewed.add(item.symbol);
  });
  const page = await readQuietly(
    () =>
      searchApi.getSymbols({
        searchText,
        page: 1,
        pageSize: codes.length,
        appendAstericks: false,
      }),
    isWanted,
  );
  stopListening();
  return page?.Items.filter((row) => !renewed.has(row.Symbol)) ?? [];
}
