import { menuApi } from '@/services/menu/menuApi';

import { parseServiceLineMenuModel } from './commodityMenuModels';
import type { MenuItemNode } from './MenuItemNode';

/** The left menu of the service line that the entry stands for. */
export async function loadServiceLineMenu(baseItem: MenuItemNode) {
  const items = await menuApi.getLeftMenu({
    serviceline: baseItem.getBaseServiceLine(),
    url: baseItem.Url,
  });
  return parseServiceLineMenuModel(items);
}
