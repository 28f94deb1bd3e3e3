import { createReconnectingSocket } from '../network/reconnectingSocket';
import { serviceAddress } from '../network/serviceAddress';
import type { PushEvent } from './pushEvent';

/** Hears the pushes that the local service sends to the open app; gives the unsubscribe function. */
export function subscribePushSocket(listener: (event: PushEvent) => void): () => void {
  const url = `${serviceAddress().replace(/^http/, 'ws')}/vendor/push`;
  const socket = createReconnectingSocket({ url });
  socket.addEventListener('message', ({ data }) => listener(JSON.parse(String(data))));
  socket.reconnect();
  return () => socket.close();
}
