import { useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { MENU_ROUTES } from '@/hub/names';
import { getPlace, type Place } from '@/hub/place';
import { tellLocked } from '@/services/menu/access';
import { getMenuLoader, lacksMenuItems } from '@/store/menu/selectors';
import { fetchMenu } from '@/store/menu/slice';

import type { TabNavigation } from './createTabPressHandler';

/**
 * Opens the workspace. The right to it comes with the menu: a press that is earlier asks for the menu
 * if that has failed, or fails then, and counts once it is there, unless its user has gone on to
 * something else. If the menu fails again, or has no workspace for him, he is told, and the press is
 * over.
 */
export function useWorkspacePress(
  navigation: TabNavigation,
  hasWorkspace: boolean,
  currentTab: string | undefined,
) {
  const dispatch = useDispatch();
  const isLoading = useSelector(getMenuLoader);
  const lacksMenu = useSelector(lacksMenuItems);
  /** The place of the press that waits, and whether it has asked for the menu. */
  const waiting = useRef<{ place: Place; hasAsked: boolean }>(undefined);
  const open = () => navigation.navigate(MENU_ROUTES.Workspace);

  const wait = (place: Place) => {
    // A second press does not begin a slow load anew.
    const asks = lacksMenu && !isLoading;
    waiting.current = { place, hasAsked: asks || Boolean(waiting.current?.hasAsked) };
    if (asks) dispatch(fetchMenu());
  };

  useEffect(
    () => () => {
      waiting.current = undefined;
    },
    [currentTab],
  );
  const goOn = useEffectEvent(() => {
    if (!waiting.current) return;
    const { place, hasAsked } = waiting.current;
    waiting.current = undefined;
    if (!place.isInFront()) return;
    if (hasWorkspace) open();
    else if (!lacksMenu) tellLocked();
    else if (!hasAsked) wait(place);
  });
  useEffect(() => {
    if (!isLoading) goOn();
  }, [isLoading]);

  return () => {
    if (hasWorkspace) open();
    else wait(getPlace());
  };
}
