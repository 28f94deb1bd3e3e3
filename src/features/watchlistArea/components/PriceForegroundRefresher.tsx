import {
  type PriceSubscriptionOptions,
  usePriceSubscription,
} from '@/features/prices/usePriceSubscription';

/** Subscribes to the prices of a list for as long as it is there. */
export function PriceForegroundRefresher(props: PriceSubscriptionOptions) {
  usePriceSubscription(props);
  return null;
}
