import { useEffect, useEffectEvent, useRef } from 'react';

import { useLiveItems } from '@/hooks/useLiveItems';
import { DataType } from '@/services/realtime/dataType';

export type PriceSubscriptionOptions = {
  /** The codes of the prices on the screen. A new array with the same codes changes nothing. */
  symbols: readonly string[];
  isOn?: boolean;
  /** All rows are being read, perhaps for the first time. */
  isReading: boolean;
  /** Called whenever prices may have been missed, to read them again. */
  onMissed: () => void;
};

/** Rows that took longer may show prices that moved before anybody could subscribe to them. */
const LONGEST_READ = 2000;

/** Subscribes to the prices of a list while the app is in front; the list applies them. */
export function usePriceSubscription({
  symbols,
  isOn = true,
  isReading,
  onMissed,
}: PriceSubscriptionOptions) {
  const readSince = useRef(Infinity);
  const isBehind = useRef(false);
  const catchUp = () => {
    // The answer that is on its way may be older than what was missed.
    isBehind.current = isReading;
    if (!isReading) onMissed();
  };

  useLiveItems({
    dataType: DataType.Pricing,
    subscription: { symbols: [...symbols] },
    isOn: isOn && symbols.length > 0,
    isLate: () => Date.now() - readSince.current > LONGEST_READ,
    onMissed: catchUp,
  });

  const endReading = useEffectEvent(() => {
    if (isBehind.current) catchUp();
  });
  // Comes after the subscription, which begins with the first rows.
  useEffect(() => {
    readSince.current = isReading ? Date.now() : Infinity;
    if (!isReading) endReading();
  }, [isReading]);
}
