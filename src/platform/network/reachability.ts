import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';
import axios from 'axios';

import { serviceAddress } from './serviceAddress';

export type Reachability = {
  isReachable: boolean;
};

// The package would ask Google, as Android does, which is blocked in China and in many offices.
NetInfo.configure({ reachabilityShouldRun: () => false });

const PATIENCE = 10_000;

/** Whether the service gave no answer, although there was a network. */
let isSilent = false;
let nextCheck: ReturnType<typeof setTimeout> | undefined;

const toReachability = ({ isConnected }: NetInfoState): Reachability => ({
  isReachable: isConnected === true && !isSilent,
});

/** Any answer will do, also a refusal. */
const hasAnswer = () =>
  axios.head(serviceAddress(), { timeout: PATIENCE, validateStatus: () => true }).then(
    () => true,
    () => false,
  );

/** Tells the listener the present state and then each change; gives the unsubscribe function. */
export const addReachabilityListener = (listener: (state: Reachability) => void): (() => void) =>
  NetInfo.addEventListener((state) => listener(toReachability(state)));

/**
 * Asks the service instead of relying on the last event, and lets all listeners know. Without an
 * answer it goes on asking.
 */
export async function forceNetworkCheck(): Promise<boolean> {
  clearTimeout(nextCheck);
  const [isAnswered, { isConnected }] = await Promise.all([hasAnswer(), NetInfo.fetch()]);
  isSilent = isConnected === true && !isAnswered;
  if (isSilent) nextCheck = setTimeout(forceNetworkCheck, PATIENCE);
  return toReachability(await NetInfo.refresh()).isReachable;
}
