import type { PushEvent } from './pushEvent';
import { subscribePushSocket } from './pushSocket';

/** Hands every push to the listener; gives the unsubscribe function. */
export const subscribePushes = (listener: (event: PushEvent) => void): (() => void) =>
  subscribePushSocket(listener);
