import { useLiveItems } from '@/hooks/useLiveItems';
import { DataType } from '@/services/realtime/dataType';

type PriceForegroundRefresherProps = {
  /** The codes of the prices on the screen. A new array with the same codes changes nothing. */
  symbols: readonly string[] | undefined;
  /** Called whenever prices may have been missed, to read them again. */
  onMissed: () => void;
};

/** Subscribes to the prices of some symbols while the app is in front; the screen applies them. */
export function PriceForegroundRefresher({
  symbols = [],
  onMissed,
}: PriceForegroundRefresherProps) {
  useLiveItems({
    dataType: DataType.Pricing,
    subscription: { symbols: [...symbols] },
    isOn: symbols.length > 0,
    onMissed,
  });
  return null;
}
