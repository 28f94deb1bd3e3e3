import { useNavigation } from '@react-navigation/native';

import type { MenuItemNode } from '@/features/commodityMenu/MenuItemNode';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MENU_ROUTES } from '@/hub/names';
import type { ScreenNavigation, ScreenProps } from '@/hub/routes';
import type { Palette } from '@/theme/colors';

import { CommonMenuPage } from './CommonMenuPage';

type ServiceLineMenu = {
  serviceLine: string;
  items: readonly MenuItemNode[];
};

function useServiceLineNavigation(serviceLine: string) {
  const navigation = useNavigation<ScreenNavigation>();

  return (node: MenuItemNode) => {
    if (node.isLeaf()) {
      node.getNavigationHandler().handle();
      return;
    }
    navigation.push(MENU_ROUTES.ServiceLineMenu, {
      navEventScreenName: `${serviceLine}/${node.Title}`,
      serviceLine,
      title: node.Title,
      items: node.MenuItems,
    });
  };
}

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.ServiceLineMenu]: ServiceLineMenu & { title: string; navEventScreenName: string };
  }
}

/** One level of a service line's menu below the rows of another page. */
export function EmbeddedServiceLineMenu({ serviceLine, items }: ServiceLineMenu) {
  const styles = useThemeStyle(styleCreator);
  const openNode = useServiceLineNavigation(serviceLine);
  return (
    <CommonMenuPage
      contentContainerStyle={styles.embedded}
      isEmbedded
      menuItems={items}
      onMenuItemPress={openNode}
    />
  );
}

/** One level of a service line's menu as a page of its own. */
export function ServiceLineMenuPage({ route }: ScreenProps<typeof MENU_ROUTES.ServiceLineMenu>) {
  const { serviceLine, items, title } = route.params;
  const openNode = useServiceLineNavigation(serviceLine);
  return <CommonMenuPage menuItems={items} onMenuItemPress={openNode} title={title} />;
}

const styleCreator = (colors: Palette) => ({
  embedded: { borderTopWidth: 1, borderTopColor: colors.border2 },
});
