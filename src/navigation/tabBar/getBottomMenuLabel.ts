import type { IconName } from '@/components/pictures/Icon';
import { MAIN_ROUTES } from '@/hub/names';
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

export const getBottomMenuIcon = ({ name, params }: MenuConfigItem): IconName =>
  params.isMainMenu ? `Tavrin/${params.iconName}` : `Tavrin/tab_${name}`;
