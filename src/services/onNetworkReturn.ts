import { addReachabilityListener } from '@/platform/network/reachability';

/**
 * Calls back each time the device gets a network after it had none. Returns the unsubscribe
 * function.
 */
export function onNetworkReturn(callBack: () => void): () => void {
  let wasReachable = true;
  return addReachabilityListener(({ isReachable }) => {
    if (isReachable && !wasReachable) callBack();
    wasReachable = isReachable;
  });
}
