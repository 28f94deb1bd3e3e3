import { useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';

import { sessionStorage } from '@/auth/sessionStorage';
import { getAppState, runOnNextFrame } from '@/platform/device/appLife';
import { platformName } from '@/platform/device/device';
import { getLaunchLink, returnLink, subscribeLinks } from '@/platform/otherApps/links';
import { subscribePushes } from '@/platform/push/push';
import type { PushPayload } from '@/platform/push/pushEvent';
import { type DataOwner, type DataOwnerRoot, getDataOwner } from '@/store/dataOwner';
import { isLoggedIn, isSessionExpire, type UserRoot } from '@/store/user/selectors';

import type { SignedInNavigation } from '../signedInNavigation';
import { type LinkHandler, noMatchHandler } from './LinkHandler';
import { openContent } from './openContent';
import { leaveLinkedPage } from './overDashboard';

type Parsers = SignedInNavigation['parsers'];
type Reader = (parsers: Parsers) => void;

const PREVIEW_DELAY = 500;

/** The app can become ready several times, and an old link must not open again. */
let isLaunchLinkTaken = false;

/**
 * Android can close the screens of the app while its code runs on. Another link then starts them
 * anew. An iPhone would only tell the first link again.
 */
export function expectLaunchLink() {
  if (platformName === 'android') isLaunchLinkTaken = false;
}

type State = DataOwnerRoot & UserRoot;

/** A link that waits for a sign-in. */
type WaitingLink = {
  handler: LinkHandler;
  /** Its address; a push has none. */
  url?: string;
  /**
   * The user whose session has timed out, or who got the push; null for a link after a deliberate
   * sign-out, which may open for any user.
   */
  owner: DataOwner;
};

const getExpected = (state: State, isPush: boolean) =>
  isPush || isLoggedIn(state) || isSessionExpire(state) ? getDataOwner(state) : null;

/**
 * Whether the session is still valid. While the app is in front, the time since its last return
 * does not count.
 */
const isSessionSound = () => getAppState() === 'active' || !sessionStorage.isExpired();

/** Returns a function that runs a task at once, or keeps it until the parsers are loaded. */
function useParsers(parsers: Parsers | undefined) {
  const waiting = useRef<Reader[]>([]);
  const loaded = useRef(parsers);

  useEffect(() => {
    loaded.current = parsers;
    if (parsers) for (const read of waiting.current.splice(0)) read(parsers);
  }, [parsers]);

  const [withParsers] = useState(() => (read: Reader) => {
    if (loaded.current) read(loaded.current);
    else waiting.current.push(read);
  });
  return withParsers;
}

/**
 * Opens the content of links and tapped pushes once the app is ready and the user signed in, and
 * previews pushes that arrive while the app is open.
 */
export function useCheckDeepLink(
  isEnabled: boolean,
  isSignedIn: boolean,
  parsers: Parsers | undefined,
) {
  const withParsers = useParsers(parsers);
  const store = useStore<State>();
  const pending = useRef<WaitingLink | null>(null);
  const isSignedInNow = useRef(isSignedIn);

  useEffect(() => {
    const hasSignedOut = isSignedInNow.current && !isSignedIn;
    isSignedInNow.current = isSignedIn;
    if (hasSignedOut && !isSessionExpire(store.getState())) pending.current = null;
    if (!isEnabled || !isSignedIn || !pending.current) return;
    const { handler, url, owner } = pending.current;
    pending.current = null;
    if (owner !== null && owner !== getDataOwner(store.getState())) return;
    // The change of screens that comes with the sign-in takes back all notices, also that of a link.
    runOnNextFrame(() => void openContent(handler, url));
  }, [isEnabled, isSignedIn, store]);

  useEffect(() => {
    if (!isEnabled) return;

    const takeIn = (handler: LinkHandler, url?: string) => {
      if (handler.id === noMatchHandler.id) return url && returnLink(url);
      if (isSignedInNow.current && isSessionSound()) void openContent(handler, url);
      else pending.current = { handler, url, owner: getExpected(store.getState(), !url) };
    };

    let previewTimer: ReturnType<typeof setTimeout> | undefined;
    const preview = (extras: PushPayload) => {
      clearTimeout(previewTimer);
      previewTimer = setTimeout(() => {
        withParsers(({ pushPayloadParser }) => {
          // Its failure is silent, because the user has asked for nothing.
          pushPayloadParser
            .parse(extras)
            .handleInAppPreview()
            .catch(() => {});
        });
      }, PREVIEW_DELAY);
    };

    const endPushes = subscribePushes(({ type, extras }) => {
      if (isSignedInNow.current) {
        withParsers(({ hearOfAlert }) => store.dispatch(hearOfAlert()));
      }
      if (type === 'received') preview(extras);
      else withParsers(({ pushPayloadParser }) => takeIn(pushPayloadParser.parse(extras)));
    });
    const takeLink = (link: string | null) =>
      withParsers(({ deepLinkParser }) => takeIn(deepLinkParser.parse(link), link ?? undefined));
    const endLinks = subscribeLinks((link, isWayBack) => {
      if (isWayBack) leaveLinkedPage();
      takeLink(link);
    });
    if (!isLaunchLinkTaken) {
      isLaunchLinkTaken = true;
      getLaunchLink().then(takeLink, () => {});
    }

    return () => {
      clearTimeout(previewTimer);
      endPushes();
      endLinks();
    };
  }, [isEnabled, store, withParsers]);
}
