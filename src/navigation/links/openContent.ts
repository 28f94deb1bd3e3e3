import { fetchViewFail } from '@/components/feedback/fetchViewFail';
import { getStore } from '@/hub/appStore';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom } from '@/hub/place';
import { t } from '@/i18n/t';
import { finishLink } from '@/platform/otherApps/links';
import { getStatus, isDisconnected } from '@/services/http/callEnd';
import { checkAccess } from '@/services/menu/access';
import { createNewestCheck } from '@/store/createNewestCheck';
import { getSignInMark, type SignInMark } from '@/store/signInMark';
import { afterOfflineDialog } from '@/store/user/afterOfflineDialog';
import { isOfflineMode } from '@/store/user/selectors';

import { type LinkHandler, MissingContent, type OpenFound } from './LinkHandler';

const beginLink = createNewestCheck();
/** After this time without anything new, the reader wants to know whether the link works. */
const PATIENCE = 4000;

/** There is no such content, or not for this user. */
const isMissing = (error: unknown) =>
  error instanceof MissingContent || [403, 404].includes(getStatus(error));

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
  if (isDisconnected(error)) afterOfflineDialog((isConnected) => isConnected && tryAgain());
}

async function openLink(handler: LinkHandler, url?: string) {
  const isNewestLink = beginLink('link');
  const signIn = getSignInMark();
  const isNewest = () => isNewestLink() && !signIn.hasEnded;
  const place = getPlace();
  const open: OpenFound = (name, show) => isNewest() && openFrom(place, name, show);
  const wait = setTimeout(() => isNewest() && tell('common.error.slowMessage'), PATIENCE);
  let isOpen = false;
  try {
    if (!handler.page || checkAccess(...handler.page)) {
      await handler.handle(open);
      isOpen = true;
    }
  } catch (error) {
    if (isNewest()) explain(error, () => isNewest() && void openContent(handler, url));
  }
  clearTimeout(wait);
  if (url) finishLink(url, isOpen ? getPlace().isShown : () => false);
  return isOpen;
}

let latest: { signIn: SignInMark; isOpen: Promise<boolean>; isLate: Promise<void> } | undefined;

/**
 * Opens the content of a link, or of a push, which has no address. What is being read stays until
 * the content is found; if the reader has gone on by then, it is only offered.
 */
export function openContent(handler: LinkHandler, url?: string) {
  latest = {
    signIn: getSignInMark(),
    isOpen: openLink(handler, url),
    isLate: new Promise((resolve) => setTimeout(resolve, PATIENCE)),
  };
  return latest.isOpen;
}

/**
 * Whether a link has opened something since the sign-in; undefined if none was followed. One that is
 * still loading is awaited for as long as its reader is patient.
 */
export async function hasOpenedLink() {
  if (!latest || latest.signIn.hasEnded) return undefined;
  return Promise.race([latest.isOpen, latest.isLate.then(() => false)]);
}
