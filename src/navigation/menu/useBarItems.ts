import { useSelector } from 'react-redux';

import { useTabletContext } from '@/hooks/context/useTabletContext';
import { getSelectedMenuItems, mayChooseWorkspace } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { getFilteredMenuConfig } from './getFilteredMenuConfig';

/** The entries that the bottom bar shows, in bar order. */
export function useBarItems() {
  const { isTablet } = useTabletContext();
  const selectedItems = useSelector(getSelectedMenuItems);
  const flags = useSelector(getUserFlags);
  const hasWorkspace = useSelector(mayChooseWorkspace(isTablet));
  return getFilteredMenuConfig(selectedItems, flags, hasWorkspace);
}
