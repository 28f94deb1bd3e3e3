import type { AddressInfo } from 'node:net';

import { createServer } from './server';

export type ServiceOptions = {
  /** 0 takes a free port. */
  port?: number;
  host?: string;
  /** A factor for the usual number of articles and price symbols. */
  seedScale?: number;
  /** The pace of the market: 1 is that of a real day. Without a pace it stands still. */
  pace?: number;
  /** Signs the tokens; a service that starts again with the same one keeps its users signed in. */
  tokenKey?: string;
  /** Folder with a web build of the app, served from the same port. */
  dist?: string;
  /** Whether today's closing windows count as over at any hour, so that tests find their orders. */
  isAfterClose?: boolean;
};

export type RunningService = {
  address: string;
  port: number;
  close(): Promise<void>;
};

/** Starts the local service; it answers as the Tavrin service does until it is closed. */
export async function startService({
  port = 0,
  host = '127.0.0.1',
  seedScale = 1,
  pace = 0,
  tokenKey,
  dist,
  isAfterClose = false,
}: ServiceOptions = {}): Promise<RunningService> {
  const server = await createServer({ seedScale, pace, tokenKey, dist, isAfterClose });
  try {
    await server.listen({ port, host });
  } catch (error) {
    // The market's timers would keep the process alive.
    await server.close();
    throw error;
  }
  const { port: boundPort } = server.server.address() as AddressInfo;
  const reachable = host === '0.0.0.0' || host === '::' ? 'localhost' : host;
  return {
    address: `http://${reachable}:${boundPort}`,
    port: boundPort,
    close: () => server.close(),
  };
}
