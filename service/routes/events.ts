import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { listEvents } from '../data/events';
import { getPageAddress } from './platform';

export function registerEvents(server: FastifyInstance) {
  server.post<{ Body: { sectors?: string[]; pageSize?: number } }>(
    `${basePrefixes.Tavrin}/news/v1/search/events`,
    async (request) =>
      listEvents(request.body.sectors)
        .slice(0, request.body.pageSize)
        .map((event) => ({ ...event, Link: getPageAddress(request, event.Link) })),
  );
}
