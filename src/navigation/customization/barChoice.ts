import { AppConstants } from '@/constants/appConstants';
import { DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import type { MenuConfigItem } from '@/store/menu/menuConfig';

type Name = MenuConfigItem['name'];

/** The order of the entries that are not on the bar. */
const offerOrder: readonly Name[] = [
  DASHBOARD_TABS.Search,
  MAIN_ROUTES.Workspace,
  MAIN_ROUTES.Bookmarks,
  DASHBOARD_TABS.Watchlist,
  DASHBOARD_TABS.News,
  MAIN_ROUTES.Reports,
  MAIN_ROUTES.AdvancedCharting,
  MAIN_ROUTES.Alerts,
  DASHBOARD_TABS.AlertFeed,
];

const isMenu = ({ name }: MenuConfigItem) => name === DASHBOARD_TABS.Menu;

const withMenuLast = (config: readonly MenuConfigItem[]) => [
  ...config.filter((item) => !isMenu(item)),
  ...config.filter(isMenu),
];

const isOnBar = ({ params }: MenuConfigItem) => Boolean(params.isSelected);

/** The entries on the bar, in its order. */
export const getBar = (config: readonly MenuConfigItem[]) => config.filter(isOnBar);

/** Those of them that the user has chosen. */
export const getChosen = (config: readonly MenuConfigItem[]) =>
  getBar(config).filter(({ params }) => !params.isMandatory);

export const isBarFull = (config: readonly MenuConfigItem[]) =>
  getBar(config).length >= AppConstants.MAX_NAVIGATION_ITEMS_COUNT;

/** The entries that could be on the bar; only those that the default configuration knows. */
export function getOffered(
  config: readonly MenuConfigItem[],
  defaultConfig: readonly MenuConfigItem[],
) {
  return offerOrder
    .filter((name) => defaultConfig.some((item) => item.name === name))
    .flatMap((name) => config.filter((item) => item.name === name))
    .filter((item) => !isOnBar(item) && !item.params.isMandatory);
}

/** Takes an entry off the bar, or puts it there as the last one before the menu. */
export function toggleEntry(config: MenuConfigItem[], name: Name): MenuConfigItem[] {
  const item = config.find((other) => other.name === name);
  if (!item || (!isOnBar(item) && isBarFull(config))) return config;

  const toggled = { ...item, params: { ...item.params, isSelected: !isOnBar(item) } };
  return withMenuLast([...config.filter((other) => other !== item), toggled]);
}

/** Brings the chosen entries into the order of the given ones. */
export const reorderChosen = (
  config: readonly MenuConfigItem[],
  chosen: readonly MenuConfigItem[],
): MenuConfigItem[] =>
  withMenuLast([...chosen, ...config.filter((item) => !chosen.includes(item))]);
