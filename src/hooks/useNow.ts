import { useSyncExternalStore } from 'react';

import { getAppState, subscribeAppState } from '@/platform/device/appLife';
import { dayjs } from '@/utils/dayjs';
import { MINUTE } from '@/utils/durations';

const listeners = new Set<() => void>();
let stop = () => {};

function tell() {
  if (getAppState() === 'active') for (const listener of listeners) listener();
}

function start() {
  const timer = setInterval(tell, MINUTE);
  const unsubscribe = subscribeAppState(tell);
  return () => {
    clearInterval(timer);
    unsubscribe();
  };
}

/** Calls the listener every minute while the app is in front, and when it comes back. */
function subscribe(listener: () => void) {
  if (listeners.size === 0) stop = start();
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
    if (listeners.size === 0) stop();
  };
}

/**
 * What `read` makes of the present time: a text, a number or a flag. The component is drawn anew
 * when that changes, so that a long list does not do so every minute.
 */
export const useClock = <Value extends string | number | boolean>(
  read: (now: number) => Value,
): Value => useSyncExternalStore(subscribe, () => read(Date.now()));

/** When the present minute, or the present day on this device, has begun. */
export const useNow = (unit: 'minute' | 'day'): number =>
  useClock((now) => dayjs(now).startOf(unit).valueOf());
