import NetInfo, { type NetInfoState } from '@react-native-community/netinfo';

export type Reachability = {
  isReachable: boolean;
};

// Before the system has tried the connection, a network that is there counts as reachable.
const toReachability = ({ isConnected, isInternetReachable }: NetInfoState): Reachability => ({
  isReachable: isConnected === true && isInternetReachable !== false,
});

/** Tells the listener the present state and then each change; gives the unsubscribe function. */
export const addReachabilityListener = (listener: (state: Reachability) => void): (() => void) =>
  NetInfo.addEventListener((state) => listener(toReachability(state)));

/** Looks again instead of relying on the last event, and lets all listeners know. */
export const forceNetworkCheck = async (): Promise<boolean> =>
  toReachability(await NetInfo.refresh()).isReachable;
