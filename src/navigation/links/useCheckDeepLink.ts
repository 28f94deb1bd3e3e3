import { useEffect, useRef, useState } from 'react';

import { sessionStorage } from '@/auth/sessionStorage';
import { NavigationService } from '@/hub/NavigationService';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getLaunchLink, subscribeLinks } from '@/platform/otherApps/links';
import { subscribePushes } from '@/platform/push/push';
import type { PushExtras } from '@/platform/push/pushEvent';

import type { SignedInNavigation } from '../signedInNavigation';
import { type LinkHandler, noMatchHandler } from './LinkHandler';

type Parsers = SignedInNavigation['parsers'];
type Reader = (parsers: Parsers) => void;

const PREVIEW_DELAY = 500;

/** The app can become ready several times, and an old link must not open again. */
let isLaunchLinkTaken = false;

function closeFront() {
  NavigationService.getModalImageManager()?.hide();
  NavigationService.getMultiOverlayManager()?.hide();
  NavigationService.getOverlayManager()?.hide();
  if (NavigationService.canGoBack()) NavigationService.goBack();
}

/** What a link cannot open is left alone: the user did not ask for it inside the app. */
const quietly = (task: () => Promise<void>) => void (async () => task())().catch(() => {});

/** Gives a function that runs a reader at once, or keeps it until the parsers are loaded. */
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
 * Opens what links and tapped pushes name, once the app is ready and the user signed in, and
 * previews the pushes that arrive meanwhile. `processing` is true while the signed-in screens have
 * to wait.
 */
export function useCheckDeepLink(
  isEnabled: boolean,
  isSignedIn: boolean,
  parsers: Parsers | undefined,
) {
  const withParsers = useParsers(parsers);
  const [run, setRun] = useState<{ handler: LinkHandler; isStarted: boolean } | null>(null);
  const pending = useRef<LinkHandler | null>(null);
  const isSignedInNow = useRef(isSignedIn);

  const start = (handler: LinkHandler) => {
    closeFront();
    setRun({ handler, isStarted: false });
    runOnNextFrame(() => setRun({ handler, isStarted: true }));
  };

  // The routes that a handler opens exist only after the screens have replaced the splash.
  useEffect(() => {
    if (run?.isStarted) quietly(run.handler.handle);
  }, [run]);

  useEffect(() => {
    isSignedInNow.current = isSignedIn;
    if (!isEnabled || !isSignedIn || !pending.current) return;
    start(pending.current);
    pending.current = null;
  }, [isEnabled, isSignedIn]);

  useEffect(() => {
    if (!isEnabled) return;

    const takeIn = (handler: LinkHandler) => {
      if (handler.id === noMatchHandler.id) return;
      if (isSignedInNow.current && !sessionStorage.isExpired()) start(handler);
      else pending.current = handler;
    };

    let previewTimer: ReturnType<typeof setTimeout> | undefined;
    const preview = (extras: PushExtras) => {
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

  return { processing: !isEnabled || (run !== null && !run.isStarted) };
}
