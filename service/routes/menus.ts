import type { FastifyInstance } from 'fastify';

import { basePrefixes } from '../bases';
import { makeLeftMenu, topMenu, type MenuEntry } from '../data/menus';
import { isInChina } from '../data/news/typeNames';
import { pageCodes, type User, workspaceRight } from '../data/users';
import { widgetMenu } from '../data/workspaces';
import type { Service } from '../service';
import { getPageAddress } from './platform';

type MenuQuery = {
  type?: string;
  route?: string;
  appType?: string;
};

type MenuItem = Omit<MenuEntry, 'items' | 'needs' | 'titleInChina'> & {
  isAuthorized: boolean;
  items: MenuItem[];
};

/** The menu as this user gets it. */
const authorize = (entries: MenuEntry[], user: User): MenuItem[] =>
  entries.map(({ needs, items = [], title, titleInChina = title, ...entry }) => ({
    ...entry,
    title: isInChina(user) ? titleInChina : title,
    isAuthorized: !needs || user.pages.includes(needs),
    items: authorize(items, user),
  }));

/** The service line that the address of a page names. */
function findServiceLine(route: string) {
  const query = new URLSearchParams(route.split('?')[1]);
  const names = ['serviceline', 'serviceLine', 'keySector', 'dashboardName'];
  const name = names.map((key) => query.get(key)).find(Boolean) ?? '';
  return name.replace(/ Monitor$/, '');
}

/** Menus, and the pages that a user may open. */
export function registerMenus(server: FastifyInstance, service: Service) {
  const path = `${basePrefixes.TavrinMenu}/menu-svc/v2/menu`;

  server.get<{ Querystring: MenuQuery }>(path, async (request) => {
    const user = service.userOf(request);
    const { pages } = user;
    const { type, route = '' } = request.query;
    switch (type) {
      case 'custom_pages':
        // An escaped star asks for the user's features, a plain one for the rights to all pages.
        if (route === '%2A') return { items: pages.map((code) => ({ code })) };
        return { items: pageCodes.map((code) => ({ code, isAuthorized: pages.includes(code) })) };
      case 'top': {
        // The app offers the workspace to everybody whose menu has this entry, locked or not.
        const menu = topMenu.filter(({ code }) => code !== workspaceRight || pages.includes(code));
        return { items: authorize(menu, user) };
      }
      case 'left': {
        const menu = makeLeftMenu(findServiceLine(route), (name) => getPageAddress(request, name));
        return { items: authorize(menu, user) };
      }
      case 'action':
        return { items: route === '#tavrin/workspace' ? authorize(widgetMenu, user) : [] };
      default:
        return { items: [] };
    }
  });

  server.get<{ Querystring: { url?: string } }>(`${path}/authorized`, async (request) => {
    const { pages } = service.userOf(request);
    const route = request.query.url ?? '';
    // Outages of another service line are refused: if saved there, they would be saved twice.
    const mayOpenOutages = pages.includes('tvn__outages') && !route.includes('menuserviceline=');
    return { route, isAuthorized: !route.includes('quicksight') || mayOpenOutages };
  });
}
