import { useState } from 'react';
import { useSelector } from 'react-redux';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import type { MenuConfigItem } from '@/store/menu/menuConfig';
import {
  getDefaultMenuConfig,
  getMenuConfig,
  hasWorkspaceMenuAccessMini,
} from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { getFilteredMenuConfig } from './getFilteredMenuConfig';
import { sendMenuConfigToWidget } from './sendMenuConfigToWidget';
import { useBarItems } from './useBarItems';

/** The bottom bar as it is, and a working copy of its configuration to edit. */
export function useCustomizedNavigation(hasWorkspaceMenuAccess: boolean) {
  const { isTablet } = useTabletContext();
  const config = useSelector(getMenuConfig);
  const defaultConfig = useSelector(getDefaultMenuConfig);
  const flags = useSelector(getUserFlags);
  const hasWorkspace = useSelector(hasWorkspaceMenuAccessMini(isTablet));
  const filteredSelectedMenuItem = useBarItems();

  const isRestricted = !flags.hasNews || !flags.hasReports || !hasWorkspaceMenuAccess;
  const restrict = (items: MenuConfigItem[]) =>
    isRestricted ? getFilteredMenuConfig(items, flags, hasWorkspace) : items;

  const [demoMenuConfig, setDemoMenuConfig] = useState(() => restrict(config));

  return {
    demoMenuConfig,
    setDemoMenuConfig,
    resetMenu: () => setDemoMenuConfig(restrict(defaultConfig)),
    sendMenuConfigToWidget,
    filteredSelectedMenuItem,
  };
}
