import { useState } from 'react';

import { useLivePriceRows } from '@/features/prices/useLivePriceRows';
import type { SymbolMetadata } from '@/records/prices/types';
import { withPrice } from '@/store/updateSymbolDataHelper';

/**
 * A price that moves on after it has been read, by the notices for which other screens have
 * subscribed: a menu says the same as the row behind it.
 */
export function useMovingPrice(read: SymbolMetadata | null, onCorrected: () => void) {
  const [moved, setMoved] = useState({ read, price: read });

  const price = moved.read === read ? moved.price : read;

  useLivePriceRows({
    getRows: () => (price ? [price] : []),
    onPrice: (item) =>
      setMoved((last) => {
        const shown = last.read === read ? last.price : read;
        return { read, price: shown?.Symbol === item.symbol ? withPrice(shown, item) : shown };
      }),
    onCorrected,
  });
  return price;
}
