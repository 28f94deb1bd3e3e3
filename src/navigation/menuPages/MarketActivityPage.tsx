import { useSelector } from 'react-redux';

import { MenuItemNode } from '@/features/commodityMenu/MenuItemNode';
import { hasMOCTab } from '@/features/moc/flags';
import { MAIN_ROUTES, type MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { checkAccess } from '@/services/menu/access';
import { getUserFlags } from '@/store/user/selectors';

import { CommonMenuPage } from './CommonMenuPage';

const mocUrl = '/moc';
const heardsUrl = '/heards';

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.MarketActivity]: { title?: string } | undefined;
  }
}

/** Market on close and heards. */
export function MarketActivityPage({ route }: ScreenProps<typeof MENU_ROUTES.MarketActivity>) {
  const { hasMOC } = useSelector(getUserFlags);

  const heards = MenuItemNode.create(t('mainMenu.marketActivityHeards'), heardsUrl);
  const menuItems =
    hasMOC && hasMOCTab()
      ? [MenuItemNode.create(t('mainMenu.marketActivityMoc'), mocUrl), heards]
      : [heards];

  return (
    <CommonMenuPage
      isWithRightIcons={false}
      menuItems={menuItems}
      onMenuItemPress={({ Url }) => {
        const name = Url === mocUrl ? MAIN_ROUTES.MOC : MAIN_ROUTES.Heards;
        if (checkAccess(name)) NavigationService.navigate(name);
      }}
      title={route.params?.title}
    />
  );
}
