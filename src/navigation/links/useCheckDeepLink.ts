import { useEffect, useRef, useState } from 'react';

import { sessionStorage } from '@/auth/sessionStorage';
import { getLaunchLink, subscribeLinks } from '@/platform/otherApps/links';
import { subscribePushes } from '@/platform/push/push';
import type { PushPayload } from '@/platform/push/pushEvent';
import { createLoadTurns } from '@/store/createLoadTurns';

import type { SignedInNavigation } from '../signedInNavigation';
import { type LinkHandler, noMatchHandler } from './LinkHandler';
import { closeFront } from './overDashboard';

type Parsers = SignedInNavigation['parsers'];
type Reader = (parsers: Parsers) => void;

const PREVIEW_DELAY = 500;

/** The app can become ready several times, and an old link must not open again. */
let isLaunchLinkTaken = false;

const beginLink = createLoadTurns();

/** Failures of links are silent, because the user did not ask for the content inside the app. */
const quietly = (task: () => Promise<void>) => void (async () => task())().catch(() => {});

function open({ handle }: LinkHandler) {
  const isNewest = beginLink('link');
  closeFront();
  quietly(() => handle(isNewest));
}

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
  const pending = useRef<LinkHandler | null>(null);
  const isSignedInNow = useRef(isSignedIn);

  useEffect(() => {
    isSignedInNow.current = isSignedIn;
    if (!isEnabled || !isSignedIn || !pending.current) return;
    open(pending.current);
    pending.current = null;
  }, [isEnabled, isSignedIn]);

  useEffect(() => {
    if (!isEnabled) return;

    const takeIn = (handler: LinkHandler) => {
      if (handler.id === noMatchHandler.id) return;
      if (isSignedInNow.current && !sessionStorage.isExpired()) open(handler);
      else pending.current = handler;
    };

    let previewTimer: ReturnType<typeof setTimeout> | undefined;
    const preview = (extras: PushPayload) => {
      clearTimeout(previewTimer);
      previewTimer = setTimeout(() => {
        withParsers(({ pushPayloadParser }) =>
          quietly(pushPayloadParser.parse(extras).handleInAppPreview),
        );
      }, PREVIEW_DELAY);
    };

    const endPushes = subscribePushes(({ type, extras }) => {
      if (type === 'received') preview(extras);
      else withParsers(({ pushPayloadParser }) => takeIn(pushPayloadParser.parse(extras)));
    });
    const takeLink = (link: string | null) =>
      withParsers(({ deepLinkParser }) => takeIn(deepLinkParser.parse(link)));
    const endLinks = subscribeLinks(takeLink);
    if (!isLaunchLinkTaken) {
      isLaunchLinkTaken = true;
      getLaunchLink().then(takeLink, () => {});
    }

    return () => {
      clearTimeout(previewTimer);
      endPushes();
      endLinks();
    };
  }, [isEnabled, withParsers]);
}
