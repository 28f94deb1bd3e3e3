import { DASHBOARD_TABS } from '@/hub/names';
import { watch } from '@/services/watch/watch';
import type { MenuConfigItem } from '@/store/menu/menuConfig';

/** Tells the companion watch which entries the bottom bar has, apart from the menu itself. */
export function sendMenuConfigToWidget(config: readonly MenuConfigItem[]) {
  const names = config
    .filter(({ name, params }) => params.isSelected && name !== DASHBOARD_TABS.Menu)
    .map(({ name }) => name);
  watch.sendBottomMenuItems(names);
}
