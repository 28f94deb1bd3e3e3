import { useEffect, useEffectEvent, useRef } from 'react';

import { useInFront } from '@/hooks/useInFront';
import { useLiveItems } from '@/hooks/useLiveItems';
import { eventBus } from '@/hub/eventBus';
import { DataType } from '@/services/realtime/dataType';
import { isPriceItemData } from '@/services/realtime/realtimeItems';

type LivePriceOptions = {
  /** Empty while there is none. */
  symbol: string;
  isShown: boolean;
  /** Called when the price has changed. */
  onChange: () => void;
  /** Called when the reader is back, or the connection: much may have changed. */
  onMissed: () => void;
};

/** Tells a screen that shows one price when to read it again. */
export function useLivePrice({ symbol, isShown, onChange, onMissed }: LivePriceOptions) {
  const isOn = isShown && symbol !== '';
  useLiveItems({
    dataType: DataType.Pricing,
    subscription: { symbols: [symbol] },
    isOn,
    onMissed,
  });
  useInFront((isReturn) => isReturn && isOn && onMissed(), { isLive: true });

  // A price arrives once for each screen that has subscribed to it.
  const last = useRef('');
  const receive = useEffectEvent((item: unknown) => {
    if (!isPriceItemData(item) || item.symbol !== symbol) return;
    const notice = JSON.stringify(item);
    if (notice !== last.current) onChange();
    last.current = notice;
  });
  useEffect(() => (isOn ? eventBus.addItemListener((item) => receive(item)) : undefined), [isOn]);
}
