import type { FastifyRequest } from 'fastify';

import { isRecord } from './isRecord';
import { Refusal } from './service';

declare module 'fastify' {
  interface FastifyContextConfig {
    /** The body that a POST, PUT or PATCH request needs; a record, unless given. */
    body?: 'list' | 'nothing';
  }
}

const isFit = { list: Array.isArray, nothing: () => true };

/** Refuses requests without the right kind of body, so that routes need not check it. */
export function requireBody({ method, body, is404, routeOptions }: FastifyRequest) {
  if (is404 || !['POST', 'PUT', 'PATCH'].includes(method)) return;
  const { body: kind } = routeOptions.config;
  if ((kind ? isFit[kind] : isRecord)(body)) return;
  throw new Refusal(400, `The body must be a ${kind ?? 'record'}`);
}
