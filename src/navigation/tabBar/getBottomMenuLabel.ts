import type { IconName } from '@/components/pictures/Icon';
import { DASHBOARD_TABS, MAIN_ROUTES } from '@/hub/names';
import { tIn } from '@/i18n/t';
import type { MenuConfigItem } from '@/store/menu/menuConfig';

/** The full name of an entry of the bottom bar. */
export const getBottomMenuTitle = ({ name, params }: MenuConfigItem) =>
  tIn(params.isMainMenu ? 'mainMenu' : 'bottomNavigationMenu', name);

/** The same, short enough for the bar. */
export function getBottomMenuLabel(item: MenuConfigItem) {
  const title = getBottomMenuTitle(item);
  return item.name === MAIN_ROUTES.AdvancedCharting ? (title.split(' ')[0] ?? title) : title;
}

const tabIcons: { [Name in MenuConfigItem['name']]?: IconName } = {
  [DASHBOARD_TABS.News]: 'Tavrin/tab_news',
  [DASHBOARD_TABS.Watchlist]: 'Tavrin/tab_watchlist',
  [DASHBOARD_TABS.Search]: 'Tavrin/tab_search',
};

export const getBottomMenuIcon = ({ name, params }: MenuConfigItem): IconName =>
  params.iconName ? `Tavrin/${params.iconName}` : (tabIcons[name] ?? 'Tavrin/tab_menu');
