import { useState } from 'react';

import { useLivePriceRows } from '@/features/prices/useLivePriceRows';
import type { SymbolMetadata } from '@/records/prices/types';
import { withPrice } from '@/store/updateSymbolDataHelper';

type MovingPriceOptions = {
  symbol: string;
  /** As it was read last. */
  read: SymbolMetadata | null;
  /** The answer that is on its way may be older than a price that comes now. */
  isLoading: boolean;
  readAgain: () => void;
};

/**
 * A price that moves on after it has been read, by the notices for which other screens have
 * subscribed: a menu says the same as the row behind it.
 */
export function useMovingPrice({ symbol, read, isLoading, readAgain }: MovingPriceOptions) {
  const [moved, setMoved] = useState({ read, price: read });

  const price = moved.read === read ? moved.price : read;

  useLivePriceRows({
    getRows: () => (price ? [price] : []),
    onPrice(item) {
      if (item.symbol !== (read?.Symbol ?? symbol)) return;
      if (isLoading) readAgain();
      setMoved((last) => {
        const shown = last.read === read ? last.price : read;
        return { read, price: shown && withPrice(shown, item) };
      });
    },
    onCorrected: readAgain,
  });
  return price;
}
