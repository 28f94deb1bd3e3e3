import type { FastifyInstance } from 'fastify';
import { basePrefixes } from '../bases';
import { pageCodes } from '../data/users';
import type { Service } from '../service';

interface MenuQuery {
  type?: string;
  route?: string;
  appType?: string;
}

/** Menus, and the pages that a user may open. */
export function registerMenus(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.TavrinMenu}/menu-svc/v2/menu`;

  server.get<{ Querystring: MenuQuery }>(path, async (request) => {
    const { pages } = service.userOf(request);
    if (request.query.type === 'custom_pages') {
      return { items: pageCodes.map((code) => ({ code, isAuthorized: pages.includes(code) })) };
    }
    return { items: [] };
  });
}
