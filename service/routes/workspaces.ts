import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { createPublicWorkspaces } from '../data/workspaces';
import { Refusal } from '../service';

export type TransformQuery = { payloadTransform?: string };

type Paged = { pages?: { id?: string; name?: string }[] };

/** If only the metadata of pages is requested, their containers are left out. */
export function transformPayloads<Stored extends { payload: unknown }>(
  records: Stored[],
  { payloadTransform }: TransformQuery,
) {
  if (payloadTransform !== 'dashboardPageMetadata') return records;
  return records.map((record) => {
    const payload = record.payload as Paged;
    const pages = payload.pages?.map(({ id, name }) => ({ id, name }));
    return { ...record, payload: { ...payload, pages } };
  });
}

/** The shared workspaces, which nobody can change. The users' own are among their preferences. */
export function registerWorkspaces(server: FastifyInstance) {
  const path = `${basePrefixes.TavrinMenu}/user-preferences/v1/public-configurations/dashboard`;
  const listPublished = () =>
    createPublicWorkspaces().map((workspace) => ({
      ...workspace,
      type: 'dashboard',
      createdAtUtc: '2024-03-05T14:07:00.000Z',
      updatedAtUtc: new Date().toISOString(),
    }));

  server.get<{ Querystring: TransformQuery }>(path, async ({ query }) => ({
    results: transformPayloads(listPublished(), query),
  }));

  server.get<{ Params: { id: string } }>(`${path}/:id`, async ({ params }) => {
    const result = listPublished().find(({ id }) => id === params.id);
    if (!result) throw new Refusal(404, `There is no configuration ${params.id}`);
    return { result };
  });
}
