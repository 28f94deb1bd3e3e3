/*
 * Asks the menu service for the top menu, a left menu or the custom pages. All three go through
 * getBffCustomMenu, which sends the query and reads the answer by a shape. The top and left menus
 * are then cleaned by fromBffMenu, while the feature list is returned as it was read.
 */
import { configService } from '@/config/configService';
import { getStore } from '@/hub/appStore';
import type { BffMenuItem } from '@/store/menu/types';
import { isChinaUser } from '@/store/user/selectors';
import { boolean, lazy, list, readAnswer, record, required, type Shape, text } from '@/utils/shape';

import { apiClient } from '../http/apiClient';

type ServiceMenuItem = Omit<BffMenuItem, 'title' | 'titleEnglish' | 'items'> & {
  title?: string;
  titleEnglish?: string | null;
  items?: ServiceMenuItem[];
};

type MenuQuery = { type: 'top' | 'left' | 'custom_pages'; route: string };
type MenuAnswer<Item> = { items: Item[] };

/**
 * `lazy` puts off the reference to menuItem, which has no value yet while its own shape is being
 * built.
 */
const menuItem: Shape<ServiceMenuItem> = record<ServiceMenuItem>({
  code: text,
  title: text,
  titleEnglish: text,
  url: text,
  isAuthorized: boolean,
  visibilityFeatureFlag: text,
  nodeVisible: boolean,
  items: list(lazy(() => menuItem)),
});

const feature = record<{ code: string }>({ code: required(text) });

/** Marks a column of the web menu. */
const COLUMN_BREAK = '__COLUMN_BREAK__';

/**
 * Children are cleaned before their parent is judged, and missing `items` become an empty list. A
 * title ' Copper ' becomes 'Copper'; an item with a blank title or a column break goes, along with
 * its children.
 */
export const fromBffMenu = (items: ServiceMenuItem[] = []): BffMenuItem[] =>
  items
    .map((item) => ({
      ...item,
      title: item.title?.trim() ?? '',
      titleEnglish: null,
      items: fromBffMenu(item.items),
    }))
    .filter(({ code, title }) => code !== COLUMN_BREAK && title !== '');

async function getBffCustomMenu<Item>(
  item: Shape<Item>,
  { type, route }: MenuQuery,
): Promise<MenuAnswer<Item>> {
  const { TavrinMenu, menuAppKey } = configService.getEnv();
  const { data } = await apiClient.get(`${TavrinMenu}/menu-svc/v2/menu`, {
    params: { type, route, appType: 'mobile' },
    headers: {
      'Cache-Control': 'no-cache',
      'Accept-Language': 'EN',
      appkey: menuAppKey,
      ...(isChinaUser(getStore().getState()) && { Country: 'China' }),
    },
  });
  return readAnswer(record<MenuAnswer<Item>>({ items: required(list(item)) }), data);
}

const getBffMenu = async (query: MenuQuery) =>
  fromBffMenu((await getBffCustomMenu(menuItem, query)).items);

export const menuApi = {
  getMenu: () => getBffMenu({ type: 'top', route: '*' }),

  /** The left menu of a service line; `url` is the web address of one of its pages. */
  async getLeftMenu({ url }: { url?: string }) {
    // An empty address is refused like a missing one; as the method is async, the caller gets a
    // rejected promise.
    if (!url) throw new Error('Left menu fetch route not present');
    return getBffMenu({ type: 'left', route: url });
  },

  getFeatureLevelMenu: (query: MenuQuery) => getBffCustomMenu(feature, query),
};
