import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import type { Service } from '../service';

/** The user's profile at the market-data service. */
export function registerProfile(server: FastifyInstance, service: Service) {
  server.get(
    `${basePrefixes.Tavrin}/search/v1/configuration/configurationbykey`,
    async (request, reply) => {
      const { countries } = service.userOf(request);
      if (countries) reply.header('x-countries', countries);
      return { Key: 'CountrySwapMapping', Value: null };
    },
  );

  server.get(`${basePrefixes.Tavrin}/heards/v1/cfs/profile`, async (request, reply) => {
    const { firstName, lastName, email, company, packages, typeOfUser } = service.userOf(request);
    reply.header('x-type-of-user', typeOfUser);
    return { firstName, lastName, email, company, packages };
  });
}
