import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { curatedWatchlists } from '../data/watchlists';
import { listPreferences, type PreferencesQuery } from '../listPreferences';

/** The shared watchlists. The users' own are among their preferences. */
export function registerWatchlists(server: FastifyInstance) {
  const path = `${basePrefixes.TavrinMenu}/user-preferences/v1/public-configurations/listmanagement`;

  server.get<{ Querystring: PreferencesQuery }>(path, async ({ query }) =>
    listPreferences(
      curatedWatchlists.map(({ id, name, codes }) => ({
        id,
        parentId: null,
        type: 'listmanagement',
        configKey: { name },
        payload: codes,
      })),
      query,
    ),
  );
}
