import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { makeTopicPage } from '../data/topicPages';
import type { Service } from '../service';

/** The pages to which the commodity menu leads. */
export function registerTopics(server: FastifyInstance, { library }: Service) {
  server.get<{ Querystring: { serviceline?: string; commodity?: string } }>(
    `${basePrefixes.Tavrin}/heards/v2/topic-pages`,
    async ({ query: { serviceline = '', commodity = '' } }) =>
      makeTopicPage(serviceline, commodity, library.priceDesk.prices),
  );
}
