import { StackActions, useNavigation, useRoute } from '@react-navigation/native';

import type { MenuItemNode } from '@/features/commodityMenu/MenuItemNode';
import { useThemeStyle } from '@/hooks/useThemeStyle';
import { MENU_ROUTES } from '@/hub/names';
import type { Palette } from '@/theme/colors';

import { CommonMenuPage } from './CommonMenuPage';

type ServiceLineMenu = {
  serviceLine: string;
  items: readonly MenuItemNode[];
};

function useServiceLineNavigation(serviceLine: string) {
  const navigation = useNavigation();

  return (node: MenuItemNode) => {
    if (node.isLeaf()) {
      node.getNavigationHandler().handle();
      return;
    }
    navigation.dispatch(
      StackActions.push(MENU_ROUTES.ServiceLineMenu, {
        navEventScreenName: `${serviceLine}/${node.Title}`,
        serviceLine,
        title: node.Title,
        items: node.MenuItems,
      }),
    );
  };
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
export function ServiceLineMenuPage() {
  const { serviceLine, items } = useRoute().params as ServiceLineMenu;
  const openNode = useServiceLineNavigation(serviceLine);
  return <CommonMenuPage menuItems={items} onMenuItemPress={openNode} />;
}

const styleCreator = (colors: Palette) => ({
  embedded: { borderTopWidth: 1, borderTopColor: colors.border2 },
});
