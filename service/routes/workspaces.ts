import type { FastifyInstance, FastifyRequest } from 'fastify';

import { basePrefixes } from '../bases';
import { createPublicWorkspaces } from '../data/workspaces';
import { workspaceRight } from '../data/users';
import { listPreferences, type PreferencesQuery } from '../listPreferences';
import { Refusal, type Service } from '../service';

/** The shared workspaces, which nobody can change. The users' own are among their preferences. */
export function registerWorkspaces(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.TavrinMenu}/user-preferences/v1/public-configurations/dashboard`;
  const listPublished = (request: FastifyRequest) => {
    const isAllowed = service.userOf(request).pages.includes(workspaceRight);
    return (isAllowed ? createPublicWorkspaces() : []).map((workspace) => ({
      ...workspace,
      type: 'dashboard',
      createdAtUtc: '2024-03-05T14:07:00.000Z',
      updatedAtUtc: new Date().toISOString(),
    }));
  };

  server.get<{ Querystring: PreferencesQuery }>(path, async (request) =>
    listPreferences(listPublished(request), request.query),
  );

  server.get<{ Params: { id: string } }>(`${path}/:id`, async (request) => {
    const { id } = request.params;
    const result = listPublished(request).find((one) => one.id === id);
    if (!result) throw new Refusal(404, `There is no configuration ${id}`);
    return { result };
  });
}
