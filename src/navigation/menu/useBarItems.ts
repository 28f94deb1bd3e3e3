import { useSelector } from 'react-redux';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { getSelectedMenuItems, hasWorkspaceMenuAccessMini } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { getFilteredMenuConfig } from './getFilteredMenuConfig';

/** The entries that the bottom bar shows, in bar order. */
export function useBarItems() {
  const { isTablet } = useTabletContext();
  const selectedItems = useSelector(getSelectedMenuItems);
  const flags = useSelector(getUserFlags);
  const hasWorkspace = useSelector(hasWorkspaceMenuAccessMini(isTablet));
  return getFilteredMenuConfig(selectedItems, flags, hasWorkspace);
}
