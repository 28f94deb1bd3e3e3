import type { FastifyRequest } from 'fastify';

import { isRecord } from './isRecord';
import { Refusal } from './service';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** What a call that writes or asks brings along: a record, unless given. */
    body?: 'list' | 'nothing';
  }
}

const isFit = { list: Array.isArray, nothing: () => true };

/** So that no route has to look whether there is anything to read. */
export function requireBody({ method, body, is404, routeOptions }: FastifyRequest) {
  if (is404 || !['POST', 'PUT', 'PATCH'].includes(method)) return;
  const { body: kind } = routeOptions.config;
  if ((kind ? isFit[kind] : isRecord)(body)) return;
  throw new Refusal(400, `The body must be a ${kind ?? 'record'}`);
}
