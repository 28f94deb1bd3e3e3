import { randomUUID } from 'node:crypto';
import type { WebSocket } from '@fastify/websocket';
import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';

import { basePrefixes } from './bases';
import { type Criteria, meetsCriteria, readCriteria } from './criteria';
import type { Service } from './service';

export const dataTypes = [
  'pricing',
  'heards',
  'articles',
  'alert-feeds',
  'StructuredHeards',
] as const;

export type DataType = (typeof dataTypes)[number];

type ClientMessage = {
  action?: string;
  dataType?: DataType;
  criteria?: unknown;
  metadata?: { channelId?: string | null; channelIds?: string[] };
};

type Subscription = {
  socket: WebSocket;
  dataType: DataType;
  channelId: string;
  criteria: Criteria;
};

/** The realtime channel: keeps the subscriptions, and sends them what happens. */
export function createRealtime(server: FastifyInstance, service: Service) {
  const sockets = new Set<WebSocket>();
  let subscriptions: Subscription[] = [];
  /** Until then no socket opens. */
  let closedUntil = 0;

  const send = (socket: WebSocket, frame: object) =>
    socket.send(JSON.stringify({ statusCode: 200, ...frame }));

  function handle(socket: WebSocket, message: ClientMessage) {
    const { action, dataType, metadata } = message;
    const criteria = readCriteria(message.criteria);
    if (action === 'subscribe' && dataType && dataTypes.includes(dataType)) {
      const channelId = randomUUID();
      subscriptions.push({ socket, dataType, channelId, criteria });
      send(socket, {
        action: 'subscribe',
        metadata: dataType === 'pricing' ? { channelId, channelIds: [channelId] } : { channelId },
      });
    } else if (action === 'unsubscribe') {
      const closed = new Set([metadata?.channelId, ...(metadata?.channelIds ?? [])]);
      subscriptions = subscriptions.filter(
        (one) => one.socket !== socket || !closed.has(one.channelId),
      );
    }
  }

  const route = {
    websocket: true,
    async preValidation(_request: FastifyRequest, reply: FastifyReply) {
      if (Date.now() < closedUntil) await reply.status(503).send();
    },
  } as const;
  server.get(basePrefixes.realtime, route, (socket, request) => {
    const token = request.headers['sec-websocket-protocol']?.split(',')[0]?.trim() ?? '';
    if (!service.tokens.read(token, 'access')) {
      socket.close(1008, 'The access token is missing, unknown or expired');
      return;
    }
    sockets.add(socket);
    socket.on('message', (data) => {
      try {
        handle(socket, JSON.parse(String(data)));
      } catch {
        send(socket, { statusCode: 400, message: 'The message cannot be read' });
      }
    });
    socket.on('close', () => {
      sockets.delete(socket);
      subscriptions = subscriptions.filter((one) => one.socket !== socket);
    });
  });

  return {
    /** Sends the message to every open subscription that matches it; returns their number. */
    publish(dataType: DataType, message: unknown, messageId: string = randomUUID()): number {
      const listeners = subscriptions.filter(
        (one) => one.dataType === dataType && meetsCriteria(message, one.criteria),
      );
      for (const { socket, channelId } of listeners) {
        send(socket, {
          action: dataType === 'alert-feeds' ? 'create' : 'data',
          metadata: { channelId, messageId },
          message,
        });
      }
      return listeners.length;
    },
    /** The values for which there are open subscriptions, such as symbols of prices; each once. */
    listWanted: (dataType: DataType) =>
      new Set(
        subscriptions
          .filter((one) => one.dataType === dataType)
          .flatMap(({ criteria }) => criteria.values ?? []),
      ),
    /** Closes all sockets, and lets none open for so many seconds. */
    closeAll(seconds = 0): number {
      closedUntil = Date.now() + seconds * 1000;
      const open = [...sockets];
      open.forEach((socket) => socket.close(1012, 'The service restarts'));
      return open.length;
    },
  };
}

export type Realtime = ReturnType<typeof createRealtime>;
