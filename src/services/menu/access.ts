import { getStore } from '@/hub/appStore';
import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { mayOpen } from '@/store/menu/mayOpen';
import { getAllItems, getMenuAccess } from '@/store/menu/selectors';
import { getUserFlags } from '@/store/user/selectors';

import { getLockedText } from './lockedText';
import { menuApi } from './menuApi';

export const tellLocked = () =>
  NavigationService.getNotificationManager()?.show({ message: getLockedText() });

/**
 * Whether the user may open a page. A user who may not is told so, as links and saved items show no
 * lock.
 */
export function checkAccess(name: string, given?: object): boolean {
  const state = getStore().getState();
  const params = { ...given };
  // Until the alerts have been read, nobody is told that he has none.
  const isUnknown = name === MAIN_ROUTES.Alerts && !state.alerts?.isRead;
  const isOpen =
    isUnknown || (getMenuAccess(state, name, params) ?? mayOpen(name, getUserFlags(state), params));
  if (!isOpen) tellLocked();
  return isOpen;
}

/** Whether the menu that leads to this address of the web platform has a lock on it. */
export async function isLocked(url: string): Promise<boolean> {
  const entries = getAllItems(await menuApi.getLeftMenu({ url }));
  return entries.find((entry) => entry.url === url)?.isAuthorized === false;
}
