import { eventBus } from '@/hub/eventBus';
import { isPriceItemData, type RealtimePriceItem } from '@/services/realtime/realtimeItems';
import { isCorrection, updateSymbolDataHelper } from '@/store/updateSymbolDataHelper';

import { listedPrices } from './listedPrices';
import type { SymbolPage } from './types';

/**
 * Puts the prices that arrive live during a search into its answer, which can be older: it would
 * take them back, and the next may come only tomorrow. A change counts from the price of the day
 * before, so that the search is made again if one of those was corrected.
 */
export async function keepLivePrices(read: () => Promise<SymbolPage>): Promise<SymbolPage> {
  const arrived: RealtimePriceItem[] = [];
  const stopListening = eventBus.addItemListener((item) => {
    if (isPriceItemData(item)) arrived.push(item);
  });
  try {
    const page = await read();
    const isCorrected = page.Items.some((row) =>
      arrived.some((item) => row.Symbol === item.symbol && isCorrection(row, item)),
    );
    const { Items, ...rest } = isCorrected ? await read().catch(() => page) : page;
    const putPrice = (rows: SymbolPage['Items'], item: RealtimePriceItem) =>
      updateSymbolDataHelper(item, rows);
    const newest = arrived.reduce(putPrice, Items);
    listedPrices.tell(newest);
    return { ...rest, Items: newest };
  } finally {
    stopListening();
  }
}
