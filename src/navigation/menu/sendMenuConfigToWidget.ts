import { DASHBOARD_TABS } from '@/hub/names';
import { appleConnectivity, wear } from '@/platform/companionWatch';

import type { MenuConfigItem } from './menuConfig';

/** Tells the companion watch which entries the bottom bar has, apart from the menu itself. */
export function sendMenuConfigToWidget(config: readonly MenuConfigItem[]) {
  const names = config
    .filter(({ name, params }) => params.isSelected && name !== DASHBOARD_TABS.Menu)
    .map(({ name }) => name);
  void appleConnectivity?.sendMessage({ bottomNavBar: names });
  void wear?.sendBottomMenuItems(names);
}
