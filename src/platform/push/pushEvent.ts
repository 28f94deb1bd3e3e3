/** What a push carries beside its text, as its sender wrote it. */
export type PushPayload = Record<string, unknown>;

export type PushEvent = {
  /** "received" while the app is open, "response" when the user tapped the notification. */
  type: 'received' | 'response';
  extras: PushPayload;
};
