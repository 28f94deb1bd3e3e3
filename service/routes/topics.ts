import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { makeTopicPage } from '../data/topicPages';
import type { Service } from '../service';
import { listTopicDashboards } from './dashboards';

/** The pages of the commodity menu. */
export function registerTopics(server: FastifyInstance, { library }: Service) {
  server.get<{ Querystring: { serviceline?: string; serviceLine?: string; commodity?: string } }>(
    `${basePrefixes.Tavrin}/heards/v2/topic-pages`,
    async ({ query: { serviceLine = '', serviceline = serviceLine, commodity = '' } }) => ({
      ...makeTopicPage(serviceline, commodity, library.priceDesk.prices),
      dashboards: listTopicDashboards(commodity),
    }),
  );
}
