import { createReconnectingSocket } from '../network/reconnectingSocket';
import { serviceAddress } from '../network/serviceAddress';
import type { PushEvent } from './pushEvent';

/** Tells this app's socket from those of other devices, whose users can be others. */
export const socketName = String(Math.random()).slice(2);

function readPush(frame: unknown): PushEvent | undefined {
  try {
    const { type, extras } = JSON.parse(String(frame));
    return type === 'received' || type === 'response' ? { type, extras: { ...extras } } : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Hears the pushes that the local service sends to the open app; gives the unsubscribe function.
 */
export function subscribePushSocket(listener: (event: PushEvent) => void): () => void {
  const url = `${serviceAddress().replace(/^http/, 'ws')}/vendor/push`;
  const socket = createReconnectingSocket({ url, getProtocol: async () => socketName });
  socket.addEventListener('message', ({ data }) => {
    const push = readPush(data);
    if (push) listener(push);
  });
  socket.reconnect();
  return () => socket.close();
}
