import { randomUUID } from 'node:crypto';
import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { createBookmarks } from '../data/bookmarks';
import { createSavedItems } from '../data/savedItems';
import { savedQueries } from '../data/upstream/dataSets';
import type { User, UserProfile } from '../data/users';
import { createWatchlists } from '../data/watchlists';
import { createWorkspaces } from '../data/workspaces';
import { listPreferences, type PreferencesQuery } from '../listPreferences';
import { Refusal, type Service } from '../service';

type Configuration = {
  id: string;
  parentId: string | null;
  type: string;
  configKey: Record<string, unknown>;
  payload: unknown;
  createdAtUtc: string;
  updatedAtUtc: string;
};

type Written = Partial<Pick<Configuration, 'parentId' | 'configKey' | 'payload'>>;

type ByKind = {
  Params: { kind: string };
  Querystring: PreferencesQuery;
  Body: Written;
};

type ById = {
  Params: { kind: string; id: string };
  Body: Written;
};

const SAVED_SEARCHES = 'searchBookmarks';
const WATCHLISTS = 'listmanagement';

const getSeedId = ({ uid }: User, kind: string, index: number) => `${kind}-${uid}-${index + 1}`;

/** Lists, layouts and choices that a user has saved. */
export function registerPreferences(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.TavrinMenu}/user-preferences/v1`;
  const saved = service.memory.keep(() => new Map<string, Configuration[]>());

  /** What regular users have saved from the start, by kind. */
  const seeds: Partial<Record<string, (user: User) => Written[]>> = {
    bookmarks: () => [
      { payload: { bookmarks: createBookmarks(service.library.newsroom.articles) } },
    ],
    ...createSavedItems(service.library),
    dashboard: (user) => createWorkspaces(getSeedId(user, WATCHLISTS, 0)),
    queryPanelFilters: () => savedQueries,
    [WATCHLISTS]: () =>
      createWatchlists().map(({ name, codes }) => ({ configKey: { name }, payload: codes })),
  };

  const getSeeds = (user: User, kind: string): Configuration[] => {
    if (!user.isRegular) return [];
    const now = new Date().toISOString();
    return (seeds[kind]?.(user) ?? []).map((written, index) => ({
      id: getSeedId(user, kind, index),
      parentId: null,
      type: kind,
      configKey: {},
      payload: {},
      ...written,
      createdAtUtc: now,
      updatedAtUtc: now,
    }));
  };

  const listOf = (user: User, kind: string) => {
    const key = `${user.uid}/${kind}`;
    const list = saved.current.get(key) ?? getSeeds(user, kind);
    saved.current.set(key, list);
    return list;
  };

  /** By user: the saved searches before the last write, and until when reads still get them. */
  const outdated = service.memory.keep(
    () => new Map<User['uid'], { list: Configuration[]; until: number }>(),
  );

  const listToRead = (user: User, kind: string) => {
    const old = kind === SAVED_SEARCHES ? outdated.current.get(user.uid) : undefined;
    return old && Date.now() < old.until ? old.list : listOf(user, kind);
  };

  const listToWrite = (user: User, kind: string) => {
    if (kind === SAVED_SEARCHES) {
      const until = Date.now() + service.savedSearchLag.current;
      outdated.current.set(user.uid, { list: [...listToRead(user, kind)], until });
    }
    return listOf(user, kind);
  };

  const indexOf = (list: Configuration[], id: string) => {
    const index = list.findIndex((one) => one.id === id);
    if (index < 0) throw new Refusal(404, `There is no configuration ${id}`);
    return index;
  };

  server.get<ByKind>(`${path}/configurations/:kind`, async (request) => {
    const user = service.userOf(request);
    const { kind } = request.params;
    if (kind === 'userprofile') {
      if (!user.profile) return { results: [] };
      const { Country, ...payload } = user.profile;
      const now = new Date().toISOString();
      return {
        results: [
          {
            id: `profile-${user.uid}`,
            parentId: null,
            type: kind,
            configKey: { name: user.email },
            Country,
            payload: { theme: 'light', ...payload },
            createdAtUtc: now,
            updatedAtUtc: now,
          },
        ],
      };
    }
    return listPreferences(listToRead(user, kind), request.query);
  });

  server.get<ById>(`${path}/configurations/:kind/:id`, async (request) => {
    const list = listToRead(service.userOf(request), request.params.kind);
    return { result: list[indexOf(list, request.params.id)] };
  });

  server.post<ByKind>(`${path}/configurations/:kind`, async (request, reply) => {
    const { kind } = request.params;
    const now = new Date().toISOString();
    const created: Configuration = {
      id: randomUUID(),
      parentId: null,
      type: kind,
      configKey: {},
      payload: {},
      ...request.body,
      createdAtUtc: now,
      updatedAtUtc: now,
    };
    const user = service.userOf(request);
    if (kind === 'userprofile') user.profile ??= created.payload as UserProfile;
    else listToWrite(user, kind).push(created);
    return reply.status(201).send(created);
  });

  server.route<ById>({
    method: ['PATCH', 'PUT'],
    url: `${path}/configurations/:kind/:id`,
    handler: async (request) => {
      const user = service.userOf(request);
      const { kind, id } = request.params;
      if (kind === 'userprofile') {
        if (!user.profile) throw new Refusal(404, `There is no configuration ${id}`);
        Object.assign(user.profile, request.body.payload);
        return { id };
      }
      const list = listToWrite(user, kind);
      const index = indexOf(list, id);
      const changed = {
        ...(list[index] as Configuration),
        ...request.body,
        updatedAtUtc: new Date().toISOString(),
      };
      list[index] = changed;
      return changed;
    },
  });

  server.delete<ById>(`${path}/configurations/:kind/:id`, async (request) => {
    const { kind, id } = request.params;
    const list = listToWrite(service.userOf(request), kind);
    const [removed] = list.splice(indexOf(list, id), 1);
    return removed;
  });
}
