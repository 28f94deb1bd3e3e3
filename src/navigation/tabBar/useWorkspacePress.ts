import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { MENU_ROUTES } from '@/hub/names';
import { lacksMenuItems } from '@/store/menu/selectors';
import { fetchMenu } from '@/store/menu/slice';

import type { TabNavigation } from './createTabPressHandler';
import { hasOpenedAbove } from './useBarStart';

/**
 * Opens the workspace. The right to it comes with the menu: a press that is earlier asks for the menu
 * if that has failed, or fails then, and counts once it is there, unless its user has gone on to
 * something else.
 */
export function useWorkspacePress(
  navigation: TabNavigation,
  hasWorkspace: boolean,
  currentTab: string | undefined,
) {
  const dispatch = useDispatch();
  const lacksMenu = useSelector(lacksMenuItems);
  const isAwaited = useRef(false);
  const open = () => navigation.navigate(MENU_ROUTES.Workspace);

  useEffect(
    () => () => {
      isAwaited.current = false;
    },
    [currentTab],
  );
  const openLate = useEffectEvent(() => {
    if (isAwaited.current && !hasOpenedAbove()) open();
    isAwaited.current = false;
  });
  useEffect(() => {
    if (hasWorkspace) openLate();
  }, [hasWorkspace]);

  const loadAgain = useEffectEvent(() => {
    if (isAwaited.current) dispatch(fetchMenu());
  });
  useEffect(() => {
    if (lacksMenu) loadAgain();
  }, [lacksMenu]);

  return () => {
    if (hasWorkspace) {
      open();
      return;
    }
    isAwaited.current = true;
    if (lacksMenu) dispatch(fetchMenu());
  };
}
