import WebSocket from 'partysocket/ws';

import type { PushEvent } from './push';
import { serviceAddress } from './serviceAddress';

/** Hears the pushes that the local service sends to the open app; gives the unsubscribe function. */
export function subscribePushSocket(listener: (event: PushEvent) => void): () => void {
  const socket = new WebSocket(`${serviceAddress().replace(/^http/, 'ws')}/vendor/push`);
  socket.addEventListener('message', ({ data }) => listener(JSON.parse(String(data)) as PushEvent));
  return () => socket.close();
}
