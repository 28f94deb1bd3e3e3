import { useState } from 'react';
import { useSelector } from 'react-redux';

import type { MenuConfigItem } from '@/store/menu/menuConfig';
import { getDefaultMenuConfig, getMenuConfig } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { getFilteredMenuConfig } from './getFilteredMenuConfig';
import { sendMenuConfigToWidget } from './sendMenuConfigToWidget';

/** Adds entries that were dropped from a configuration while the user had no right to them. */
const complete = (config: readonly MenuConfigItem[], defaults: readonly MenuConfigItem[]) => [
  ...config,
  ...defaults
    .filter(({ name }) => !config.some((item) => item.name === name))
    .map((item) => ({ ...item, params: { ...item.params, isSelected: false } })),
];

/** A working copy of the bottom bar's configuration, with all that the user may see. */
export function useCustomizedNavigation(hasWorkspace: boolean) {
  const config = useSelector(getMenuConfig);
  const defaultConfig = useSelector(getDefaultMenuConfig);
  const flags = useSelector(getUserFlags);

  const restrict = (items: readonly MenuConfigItem[]) =>
    getFilteredMenuConfig(items, flags, hasWorkspace);

  const [demoMenuConfig, setDemoMenuConfig] = useState(() =>
    restrict(complete(config, defaultConfig)),
  );

  return {
    demoMenuConfig,
    setDemoMenuConfig,
    resetMenu: () => setDemoMenuConfig(restrict(defaultConfig)),
    sendMenuConfigToWidget,
  };
}
