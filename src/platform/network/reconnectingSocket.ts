import 'partysocket/event-target-polyfill';

import ReconnectingSocket from 'partysocket/ws';

// The socket copies every message into an object of this class, which phones do not have.
if (typeof MessageEvent === 'undefined') {
  class SocketMessageEvent extends Event {
    readonly data: unknown;

    constructor(type: string, init?: { data?: unknown }) {
      super(type);
      this.data = init?.data;
    }
  }
  Object.assign(globalThis, { MessageEvent: SocketMessageEvent });
}

export type SocketOptions = {
  url: string;
  /**
   * Returns the sub-protocol; called each time the socket opens. If it fails, the socket tries
   * again.
   */
  getProtocol?: () => Promise<string | undefined>;
  isDebugLogOn?: boolean;
};

// The sub-protocol is the user's token, so nothing but the steps themselves is logged.
const logStep = (_prefix: string, step: string) => console.warn('Realtime socket:', step);

/**
 * A socket that opens on `reconnect`, opens again by itself after an unexpected close, and stays
 * closed after `close`.
 */
export const createReconnectingSocket = ({ url, getProtocol, isDebugLogOn }: SocketOptions) =>
  new ReconnectingSocket(url, async () => (await getProtocol?.()) ?? null, {
    startClosed: true,
    // On a slow line, a shorter one would begin anew for ever.
    connectionTimeout: 20_000,
    // Subscriptions belong to one connection; none may wait for the next.
    maxEnqueuedMessages: 0,
    debug: isDebugLogOn,
    debugLogger: logStep,
  });
