import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { singleSession } from '../data/users';
import type { Realtime } from '../realtime';
import { Refusal, type Service } from '../service';

type Parts = {
  service: Service;
  realtime: Realtime;
};

type ById = {
  Params: { id: string };
};

/** Users of metal-exchange data may have one session at a time; this keeps track of it. */
export function registerLmeSession(server: FastifyInstance, { service, realtime }: Parts) {
  const path = `${basePrefixes.Tavrin}/heards/v1/session`;
  /** The current session id of each user. */
  const held = service.memory.keep(() => new Map<number, string>());

  server.post<{ Querystring: { forceOverwrite?: string } }>(
    path,
    { config: { body: 'nothing' } },
    async (request) => {
      const user = service.userOf(request);
      const earlier = held.current.get(user.uid);
      if (earlier && user.pages.includes(singleSession)) {
        if (request.query.forceOverwrite !== 'true') {
          throw new Refusal(409, 'The user has a session on another device');
        }
        realtime.publish('alert-feeds', { ids: [earlier], action: 'Logout User' });
      }
      const SessionID = randomUUID();
      held.current.set(user.uid, SessionID);
      return { SessionID };
    },
  );

  const requireHeld = (uid: number, id: string) => {
    if (held.current.get(uid) !== id) throw new Refusal(404, 'The session has ended');
  };

  server.get<ById>(`${path}/validate/:id`, async (request) => {
    requireHeld(service.userOf(request).uid, request.params.id);
    return { SessionID: request.params.id };
  });

  server.put<ById>(`${path}/:id`, { config: { body: 'nothing' } }, async (request) => {
    requireHeld(service.userOf(request).uid, request.params.id);
    return { SessionID: request.params.id };
  });

  server.delete<ById>(`${path}/:id`, async (request, reply) => {
    const { uid } = service.userOf(request);
    requireHeld(uid, request.params.id);
    held.current.delete(uid);
    return reply.status(204).send();
  });
}
