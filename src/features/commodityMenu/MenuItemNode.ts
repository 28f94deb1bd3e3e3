import type { BffMenuItem } from '@/store/menu/types';

import type { MenuItem } from './menuItem';
import { MenuItemNavigationHandler } from './MenuItemNavigationHandler';
import { parseMenuUrl } from './menuUrlRules';
import { toMobileFlag } from './menuVisibility';

type NodeFields = {
  title: string;
  url?: string;
  parent?: MenuItemNode;
  visibilityFeatureFlag: string;
  code: string;
  nodeVisible?: boolean;
};

type BuildRules = {
  /** Whether a child is kept, at every depth. */
  isKept: (item: BffMenuItem) => boolean;
  /** Titles whose pages have no screen of the app's own. */
  responsiveTitles?: readonly string[];
  /** The titles of the whole left menu that a top node belongs to. */
  leftMenuTitles?: readonly string[];
};

/** An entry of the commodity menus: the data of the service, and the screen for its address. */
export class MenuItemNode implements MenuItem {
  readonly Title: string;
  readonly Url?: string;
  readonly Parent?: MenuItemNode;
  readonly visibilityFeatureFlag: string;
  readonly code: string;
  nodeVisible?: boolean;
  IsAuthorized = true;
  MenuItems: MenuItemNode[] = [];
  leftTopicItems: readonly string[] = [];

  MenuServiceLine?: string;
  ServiceLine?: string;
  Topic?: string;
  readonly KeySector?: string;
  readonly Commodity?: string;
  readonly Sector?: string;
  readonly DashboardName?: string;

  private constructor({ title, url, parent, ...rest }: NodeFields) {
    this.Title = title;
    this.Url = url || undefined;
    this.Parent = parent;
    this.visibilityFeatureFlag = rest.visibilityFeatureFlag;
    this.code = rest.code;
    this.nodeVisible = rest.nodeVisible;

    const query = new URLSearchParams(url?.split('?')[1]);
    const read = (...names: string[]) =>
      names.map((name) => query.get(name)).find(Boolean) ?? undefined;
    this.MenuServiceLine = read('menuServiceLine', 'menuserviceline');
    this.ServiceLine = read('serviceline', 'serviceLine');
    this.Topic = read('topic');
    this.KeySector = read('keySector');
    this.Commodity = read('commodity');
    this.Sector = read('sector');
    this.DashboardName = read('dashboardName');
  }

  /** Creates an entry that the app itself adds to a menu. */
  static create(title: string, url?: string, visibilityFlag = '', code = '', nodeVisible = true) {
    return new MenuItemNode({
      title,
      url,
      visibilityFeatureFlag: toMobileFlag(visibilityFlag),
      code,
      nodeVisible,
    });
  }

  static fromBffMenuItem(
    item: BffMenuItem,
    parent: MenuItemNode | undefined,
    { isKept, responsiveTitles = [], leftMenuTitles = [] }: BuildRules,
  ): MenuItemNode {
    const node = new MenuItemNode({
      title: item.title,
      url: item.url,
      parent,
      visibilityFeatureFlag: toMobileFlag(item.visibilityFeatureFlag),
      code: item.code ?? '',
      nodeVisible: item.nodeVisible,
    });
    if (responsiveTitles.includes(item.title)) node.convertToResponsive();
    node.IsAuthorized = item.isAuthorized ?? false;
    node.leftTopicItems = leftMenuTitles;
    node.MenuItems = item.items
      .filter(isKept)
      .map((child) => MenuItemNode.fromBffMenuItem(child, node, { isKept, responsiveTitles }));
    return node;
  }

  /** Leaves the node without a topic page, so that its address opens in the web sheet. */
  convertToResponsive() {
    this.MenuServiceLine = undefined;
    this.ServiceLine = undefined;
    this.Topic = undefined;
  }

  /** Whether the node leads to a page. Removes all nodes below it that do not. */
  postFilterDeep(): boolean {
    if (this.Url) return true;
    this.MenuItems = this.MenuItems.filter((child) => child.postFilterDeep());
    return this.MenuItems.length > 0;
  }

  hasNativeSupport() {
    return parseMenuUrl(this) !== null;
  }

  getNavigationHandler() {
    return new MenuItemNavigationHandler(this, parseMenuUrl(this));
  }

  /** The node on its own, as the only entry of a page. */
  asHeadless(): MenuItemNode {
    const copy = new MenuItemNode({
      title: this.Title,
      url: this.Url,
      visibilityFeatureFlag: this.visibilityFeatureFlag,
      code: this.code,
      nodeVisible: this.nodeVisible,
    });
    copy.IsAuthorized = this.IsAuthorized;
    copy.MenuItems = this.MenuItems;
    return copy;
  }

  /** The same node without a row of its own. Menus share their nodes, so the others keep theirs. */
  asHidden(): MenuItemNode {
    const copy: MenuItemNode = Object.assign(Object.create(MenuItemNode.prototype), this);
    copy.nodeVisible = false;
    return copy;
  }

  isLeaf() {
    return this.MenuItems.length === 0;
  }

  /** The service lines that the node and everything below it belong to. */
  getServiceLines(): string[] {
    if (this.isLeaf()) {
      const own = this.MenuServiceLine ?? this.ServiceLine ?? this.KeySector;
      return own ? [own] : [];
    }
    return [...new Set(this.MenuItems.flatMap((child) => child.getServiceLines()))];
  }

  /** The first leaf with a service line, when the whole subtree belongs to that one. */
  getBaseServiceLineItem(): MenuItemNode | null {
    if (this.getServiceLines().length !== 1) return null;
    if (this.isLeaf()) return this;
    for (const child of this.MenuItems) {
      const item = child.getBaseServiceLineItem();
      if (item) return item;
    }
    return null;
  }

  getBaseServiceLine(): string | null {
    return this.getBaseServiceLineItem()?.getServiceLines()[0] ?? null;
  }
}
