import { eventBus } from '@/hub/eventBus';
import { isPriceItemData, type RealtimePriceItem } from '@/services/realtime/realtimeItems';
import { updateSymbolDataHelper } from '@/store/updateSymbolDataHelper';

import type { SymbolPage } from './types';

/**
 * Puts the prices that arrive live during a search into its answer, which can be older: it would
 * take them back, and the next may come only tomorrow.
 */
export async function keepLivePrices(read: () => Promise<SymbolPage>): Promise<SymbolPage> {
  const arrived: RealtimePriceItem[] = [];
  const stopListening = eventBus.addItemListener((item) => {
    if (isPriceItemData(item)) arrived.push(item);
  });
  try {
    const page = await read();
    const putPrice = (rows: SymbolPage['Items'], item: RealtimePriceItem) =>
      updateSymbolDataHelper(item, rows);
    return { ...page, Items: arrived.reduce(putPrice, page.Items) };
  } finally {
    stopListening();
  }
}
