import { useCallback, useRef, useState } from 'react';

import { FetchView } from '@/components/feedback/FetchView';
import {
  type CommodityMarketsParams,
  getLevel,
  getNextLevel,
} from '@/features/commodityMenu/commodityMarketsLevel';
import { useCommodityMarketsModel } from '@/features/commodityMenu/commodityMenuModels';
import { loadServiceLineMenu } from '@/features/commodityMenu/useServiceLineMenu';
import type { MenuItemNode } from '@/features/commodityMenu/MenuItemNode';
import { MENU_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { metrics } from '@/theme/metrics';

import { CommonMenuPage } from './CommonMenuPage';
import { EmbeddedServiceLineMenu } from './ServiceLineMenuPage';

declare module '@/hub/routes' {
  interface RouteParams {
    [MENU_ROUTES.CommodityMarkets]: CommodityMarketsParams | undefined;
  }
}

/** One level of the commodity markets, with the menu of its service line below the rows. */
export function CommodityMarketsPage({
  route: { params = {} },
  navigation,
}: ScreenProps<typeof MENU_ROUTES.CommodityMarkets>) {
  const model = useCommodityMarketsModel();
  const { menuItems } = getLevel(params, model);

  // When the menu is reloaded, the service line under the user's finger must not change.
  const [baseItem] = useState(() => getLevel(params, model).baseItem);
  const serviceLineItems = useRef(params.menuServiceLineItems);

  const openNode = (node: MenuItemNode) => {
    const nextLevel = getNextLevel(node);
    if (!nextLevel) {
      node.getNavigationHandler().handle();
      return;
    }
    navigation.push(MENU_ROUTES.CommodityMarkets, {
      ...nextLevel,
      menuServiceLineItems: serviceLineItems.current,
    });
  };

  return (
    <CommonMenuPage menuItems={menuItems} onMenuItemPress={openNode} title={params.title}>
      {baseItem && (
        <ServiceLineMenu
          baseItem={baseItem}
          loadedItems={params.menuServiceLineItems}
          onLoad={(items) => {
            serviceLineItems.current = items;
          }}
        />
      )}
    </CommonMenuPage>
  );
}

type ServiceLineMenuProps = {
  baseItem: MenuItemNode;
  /** Passed on from the level above, so that they need not be loaded again. */
  loadedItems?: MenuItemNode[];
  onLoad: (items: MenuItemNode[]) => void;
};

function ServiceLineMenu({ baseItem, loadedItems, onLoad }: ServiceLineMenuProps) {
  // `FetchView` loads again for every new function.
  const load = useCallback(() => loadServiceLineMenu(baseItem), [baseItem]);
  const renderMenu = (items: MenuItemNode[]) => (
    <EmbeddedServiceLineMenu items={items} serviceLine={baseItem.getBaseServiceLine() ?? ''} />
  );

  if (loadedItems) return renderMenu(loadedItems);
  return (
    <FetchView
      errorStyle={styles.belowRows}
      loaderStyle={styles.belowRows}
      onDataLoaded={onLoad}
      onLoad={load}
      renderContent={renderMenu}
    />
  );
}

const styles = { belowRows: { marginTop: 4 * metrics.gridStep } };
