import { configService } from '@/config/configService';

import type { MenuItemNode } from './MenuItemNode';

/** The params of one level of the commodity-markets pages. */
export type CommodityMarketsParams = {
  title?: string;
  /** Identifies the level, since all levels are pages of one route. */
  navEventScreenName?: string;
  /** Absent on the first level, which shows the whole model. */
  menuItems?: MenuItemNode[];
  /** The service line's menu, once a level has loaded it. */
  menuServiceLineItems?: MenuItemNode[];
  menuServiceLineBaseItem?: MenuItemNode | null;
};

/**
 * If an entry with one of these titles is the only one, it would just repeat the title of its page.
 */
const hideWhenAlone = (node: MenuItemNode) =>
  configService.getTopMenuItemsIgnoreZeltPlus()?.includes(node.Title) ? node.asHidden() : node;

type Level = {
  menuItems: MenuItemNode[];
  /** The entry whose service line's menu stands below the rows. */
  baseItem: MenuItemNode | null;
};

/** The content of a page, given its params and the whole model. */
export function getLevel(
  { menuItems, menuServiceLineBaseItem = null }: CommodityMarketsParams,
  model: MenuItemNode[],
): Level {
  const nodes = menuItems ?? model;
  const [node] = nodes;
  if (!node || nodes.length > 1) return { menuItems: nodes, baseItem: menuServiceLineBaseItem };

  if (!node.Url) {
    const [topNode] = model;
    return model.length === 1 && topNode?.isLeaf()
      ? { menuItems: [hideWhenAlone(node)], baseItem: topNode }
      : { menuItems: nodes, baseItem: menuServiceLineBaseItem };
  }

  const hasFullAccess = configService
    .getCommodityMarketsCorrectFullAccessUsers()
    ?.includes(node.Url);
  const isOwnBase = (node.Parent || hasFullAccess) && !node.Parent?.Url;
  return { menuItems: nodes, baseItem: isOwnBase ? node : menuServiceLineBaseItem };
}

/** The level below an entry, or null for an entry that opens a page of its own. */
export function getNextLevel(node: MenuItemNode): CommodityMarketsParams | null {
  const level = { title: node.Title, navEventScreenName: `CommodityMarkets/${node.Title}` };

  if (!node.isLeaf()) {
    const [child, ...others] = node.MenuItems;
    return {
      ...level,
      menuItems: child && others.length === 0 ? [hideWhenAlone(child)] : node.MenuItems,
      menuServiceLineBaseItem: node.getBaseServiceLineItem(),
    };
  }
  if (!node.Parent) {
    return { ...level, menuItems: [], menuServiceLineBaseItem: node.getBaseServiceLineItem() };
  }
  if (node.Parent.getBaseServiceLine() === null) {
    const headless = node.asHeadless();
    return {
      ...level,
      menuItems: [hideWhenAlone(headless)],
      menuServiceLineBaseItem: headless.getBaseServiceLineItem(),
    };
  }
  return null;
}
