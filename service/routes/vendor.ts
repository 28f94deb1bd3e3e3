import type { WebSocket } from '@fastify/websocket';
import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { Refusal, type Service } from '../service';
import type {
  VendorEvent,
  VendorEvents,
  VendorFlagsRequest,
  VendorPush,
  VendorPushUser,
  VendorReport,
} from '../vendor';
import { getDashboardSettings } from './dashboards';
import { getPageSettings } from './platform';

type SeenEvent = VendorEvent & { userId?: string };
type SeenReport = VendorReport & { type: 'report'; at: string };

/** Remote configuration, feature flags, usage events, reports and pushes. */
export function registerVendor(server: FastifyInstance, service: Service) {
  const path = basePrefixes.vendor;
  const events = service.memory.keep<(SeenEvent | SeenReport)[]>(() => []);
  const openApps = new Set<WebSocket>();
  /** The user of each socket, by its name. */
  const users = service.memory.keep(() => new Map<string, string | null>());

  server.get(`${path}/config`, async (request) => ({
    ...getPageSettings(request),
    ...getDashboardSettings(request),
    ...service.config.current,
  }));

  server.post<{ Body: VendorFlagsRequest }>(`${path}/flags`, async () => service.flags.current);

  server.post<{ Body: VendorEvents }>(`${path}/events`, async ({ body }, reply) => {
    if (!Array.isArray(body.events)) throw new Refusal(400, 'There are no events');
    const at = new Date().toISOString();
    events.current.push(...body.events.map((event) => ({ at, userId: body.userId, ...event })));
    return reply.status(204).send();
  });

  server.post<{ Body: VendorReport }>(`${path}/reports`, async ({ body }, reply) => {
    events.current.push({ ...body, type: 'report', at: new Date().toISOString() });
    return reply.status(204).send();
  });

  server.post<{ Body: VendorPushUser }>(`${path}/push/user`, async ({ body }, reply) => {
    users.current.set(body.socket, body.user);
    return reply.status(204).send();
  });

  server.get(`${path}/push`, { websocket: true }, (socket) => {
    openApps.add(socket);
    socket.on('close', () => openApps.delete(socket));
  });

  function push(notice: VendorPush, sockets = [...openApps]): number {
    for (const socket of sockets) socket.send(JSON.stringify(notice));
    return sockets.length;
  }

  return {
    events,
    push,
    /** Reaches all devices of the user, and nobody else. */
    pushTo: (user: string, notice: VendorPush) =>
      push(
        notice,
        [...openApps].filter(({ protocol }) => users.current.get(protocol) === user),
      ),
  };
}

export type VendorLink = ReturnType<typeof registerVendor>;
