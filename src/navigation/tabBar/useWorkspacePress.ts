import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { MENU_ROUTES } from '@/hub/names';
import { lacksMenuItems } from '@/store/menu/selectors';
import { fetchMenu } from '@/store/menu/slice';

import type { TabNavigation } from './createTabPressHandler';

/**
 * Opens the workspace. The right to it comes with the menu: a press that is earlier asks for the menu
 * if that has failed, or fails then, and counts once it is there, unless its user has turned to another
 * tab.
 */
export function useWorkspacePress(
  navigation: TabNavigation,
  hasWorkspace: boolean,
  currentTab: string | undefined,
) {
  const dispatch = useDispatch();
  const lacksMenu = useSelector(lacksMenuItems);
  const pressedIn = useRef<string>(undefined);
  const open = () => navigation.navigate(MENU_ROUTES.Workspace);

  const openLate = useEffectEvent(() => {
    if (pressedIn.current && pressedIn.current === currentTab) open();
    pressedIn.current = undefined;
  });
  useEffect(() => {
    if (hasWorkspace) openLate();
  }, [hasWorkspace]);

  const loadAgain = useEffectEvent(() => {
    if (pressedIn.current) dispatch(fetchMenu());
  });
  useEffect(() => {
    if (lacksMenu) loadAgain();
  }, [lacksMenu]);

  return () => {
    if (hasWorkspace) {
      open();
      return;
    }
    pressedIn.current = currentTab;
    if (lacksMenu) dispatch(fetchMenu());
  };
}
