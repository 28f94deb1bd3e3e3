import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { listEvents } from '../data/events';

export function registerEvents(server: FastifyInstance) {
  server.post<{ Body: { sectors?: string[]; pageSize?: number } }>(
    `${basePrefixes.Tavrin}/news/v1/search/events`,
    async ({ body: { sectors, pageSize } }) => listEvents(sectors).slice(0, pageSize),
  );
}
