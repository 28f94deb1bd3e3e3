import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getLastNotificationResponse,
  type Notification,
  type NotificationResponse,
} from 'expo-notifications';

import { isLocalService } from '../network/serviceAddress';
import type { PushEvent, PushPayload } from './pushEvent';
import { subscribePushSocket } from './pushSocket';

/** On iOS the extras of a push stand beside its "aps", and not in its content. */
function readExtras({ request: { content, trigger } }: Notification): PushPayload {
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined;
  return { ...payload, ...content.data };
}

/**
 * Hands every push to the listener, first of all one that was tapped while nobody listened, as when
 * it started the app; gives the unsubscribe function.
 */
export function subscribePushes(listener: (event: PushEvent) => void): () => void {
  const handOverTap = ({ notification }: NotificationResponse) => {
    // The system keeps the last tap, and the next listener must not open it again.
    clearLastNotificationResponse();
    listener({ type: 'response', extras: readExtras(notification) });
  };

  const subscriptions = [
    addNotificationReceivedListener((notification) =>
      listener({ type: 'received', extras: readExtras(notification) }),
    ),
    addNotificationResponseReceivedListener(handOverTap),
  ];
  const endSocket = isLocalService() ? subscribePushSocket(listener) : undefined;

  const missedTap = getLastNotificationResponse();
  if (missedTap) handOverTap(missedTap);

  return () => {
    subscriptions.forEach((subscription) => subscription.remove());
    endSocket?.();
  };
}
