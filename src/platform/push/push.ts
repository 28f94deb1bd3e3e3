import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  type Notification,
} from 'expo-notifications';

/** What a push carries beside its text, as its sender wrote it. */
export type PushExtras = Record<string, unknown>;

export type PushEvent = {
  /** "received" while the app is open, "response" when the user tapped the notification. */
  type: 'received' | 'response';
  extras: PushExtras;
};

const readExtras = ({ request }: Notification): PushExtras => ({ ...request.content.data });

/** Hands every push to the listener; gives the unsubscribe function. */
export function subscribePushes(listener: (event: PushEvent) => void): () => void {
  const subscriptions = [
    addNotificationReceivedListener((notification) =>
      listener({ type: 'received', extras: readExtras(notification) }),
    ),
    addNotificationResponseReceivedListener(({ notification }) =>
      listener({ type: 'response', extras: readExtras(notification) }),
    ),
  ];
  return () => subscriptions.forEach((subscription) => subscription.remove());
}
