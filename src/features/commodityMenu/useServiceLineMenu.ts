import { useQuery } from '@tanstack/react-query';

import { menuApi } from '@/services/menu/menuApi';
import { queryClient } from '@/store/queryClient';

import { parseServiceLineMenuModel } from './commodityMenuModels';
import type { MenuItemNode } from './MenuItemNode';
import { getMenuTitles } from './menuTitles';

const getTitlesKey = (serviceLine: string | null) => ['service line menu', serviceLine];

const loadMenu = async (url?: string) =>
  parseServiceLineMenuModel(await menuApi.getLeftMenu({ url }));

/** The left menu of the service line that the entry stands for. */
export async function loadServiceLineMenu(baseItem: MenuItemNode) {
  const menu = await loadMenu(baseItem.Url);
  // The pages that are opened from it need not load it again.
  queryClient.setQueryData(getTitlesKey(baseItem.getBaseServiceLine()), getMenuTitles(menu));
  return menu;
}

/**
 * The titles in the menu of a service line, for one of its pages. The menu is loaded if the page was
 * not opened from it.
 */
export const useServiceLineTitles = (serviceLine: string, pageUrl: string) =>
  useQuery({
    queryKey: getTitlesKey(serviceLine),
    queryFn: async () => getMenuTitles(await loadMenu(pageUrl)),
    staleTime: Infinity,
  });
