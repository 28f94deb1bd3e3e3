import { useEffect, useState } from 'react';

import { eventBus } from '@/hub/eventBus';
import type { SymbolMetadata } from '@/records/prices/types';
import { isPriceItemData } from '@/services/realtime/realtimeItems';
import { withPrice } from '@/store/updateSymbolDataHelper';

/**
 * A price that moves on after it has been read, by the notices for which other screens have
 * subscribed: a menu says the same as the row behind it.
 */
export function useMovingPrice(read: SymbolMetadata | null) {
  const [moved, setMoved] = useState({ read, price: read });

  useEffect(
    () =>
      eventBus.addItemListener((item) => {
        if (!read || !isPriceItemData(item) || item.symbol !== read.Symbol) return;
        setMoved((last) => ({
          read,
          price: withPrice((last.read === read && last.price) || read, item),
        }));
      }),
    [read],
  );

  return moved.read === read ? moved.price : read;
}
