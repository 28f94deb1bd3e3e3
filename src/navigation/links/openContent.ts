import { isAnyOf } from '@reduxjs/toolkit';
import axios from 'axios';

import { fetchViewFail } from '@/components/feedback/fetchViewFail';
import { getStore } from '@/hub/appStore';
import { eventBus } from '@/hub/eventBus';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { finishLink } from '@/platform/otherApps/links';
import { isDisconnected } from '@/services/http/callEnd';
import { checkAccess } from '@/services/menu/access';
import { createLoadTurns } from '@/store/createLoadTurns';
import { getSignInMark } from '@/store/signInMark';
import { isOfflineMode } from '@/store/user/selectors';
import { findConnection, leaveOfflineDialog, switchToOffline } from '@/store/user/slice';

import { type LinkHandler, MissingContent } from './LinkHandler';

const beginLink = createLoadTurns();
/** After this time without anything new, the reader wants to know whether the link works. */
const PATIENCE = 4000;

const isDialogEnd = isAnyOf(findConnection, leaveOfflineDialog, switchToOffline);

/** There is no such content, or not for this user. */
const isMissing = (error: unknown) =>
  error instanceof MissingContent ||
  (axios.isAxiosError(error) && [403, 404].includes(error.response?.status ?? 0));

const tell = (text: Parameters<typeof t>[0]) =>
  NavigationService.getNotificationManager()?.show({ message: t(text) });

/** Tells why nothing has opened. The offline dialog tries again if it finds a connection. */
function explain(error: unknown, tryAgain: () => void) {
  if (isMissing(error)) {
    tell('common.error.noContentAvailable');
    return;
  }
  const store = getStore();
  if (isOfflineMode(store.getState())) {
    tell('common.error.noContentAvailableOffline');
    return;
  }
  store.dispatch(fetchViewFail(error));
  if (!isDisconnected(error)) return;
  const withdraw = eventBus.subscribeActionDispatch(({ action }) => {
    if (!isDialogEnd(action)) return;
    withdraw();
    if (findConnection.match(action)) tryAgain();
  });
}

/**
 * Opens the content of a link, or of a push, which has no address. What is being read stays until
 * the content is found.
 */
export async function openContent(handler: LinkHandler, url?: string) {
  const isNewestLink = beginLink('link');
  const signIn = getSignInMark();
  const isNewest = () => isNewestLink() && !signIn.hasEnded;
  const wait = setTimeout(() => isNewest() && tell('common.error.slowMessage'), PATIENCE);
  try {
    if (!handler.page || checkAccess(...handler.page)) await handler.handle(isNewest);
  } catch (error) {
    if (isNewest()) explain(error, () => isNewest() && void openContent(handler, url));
  }
  clearTimeout(wait);
  if (url) finishLink(url);
}
