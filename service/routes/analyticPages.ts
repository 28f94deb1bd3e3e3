import { randomUUID } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { Refusal, type Service } from '../service';

type Written = { configKey?: unknown; payload?: unknown };
type AnalyticPage = Written & { id: string; owner: string };

/** The filters that a user has chosen in each analytics template. */
export function registerAnalyticPages(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.analyticsPagesApiUrl}/user-preferences/v1/configurations/analyticPages`;
  const pages = service.memory.keep((): AnalyticPage[] => []);
  const listOf = (request: FastifyRequest) =>
    pages.current.filter(({ owner }) => owner === service.userOf(request).email);

  server.get<{ Querystring: { configKey?: string } }>(path, async (request) => {
    const wanted: unknown = JSON.parse(request.query.configKey ?? 'null');
    return {
      results: listOf(request).filter(({ configKey }) => isDeepStrictEqual(configKey, wanted)),
    };
  });

  server.post<{ Body: Written }>(path, async (request, reply) => {
    const { configKey, payload } = request.body;
    const page = { id: randomUUID(), owner: service.userOf(request).email, configKey, payload };
    pages.current.push(page);
    return reply.status(201).send(page);
  });

  server.patch<{ Params: { id: string }; Body: Written }>(`${path}/:id`, async (request) => {
    const page = listOf(request).find(({ id }) => id === request.params.id);
    if (!page) throw new Refusal(404, `There is no configuration ${request.params.id}`);
    return Object.assign(page, { payload: request.body.payload });
  });
}
