import { useEffect, useRef, useState } from 'react';

import { sessionStorage } from '@/auth/sessionStorage';
import { NavigationService } from '@/hub/NavigationService';
import { runOnNextFrame } from '@/platform/device/appLife';
import { getLaunchLink, subscribeLinks } from '@/platform/otherApps/links';
import { type PushExtras, subscribePushes } from '@/platform/push/push';

import { deepLinkParser } from './deepLinkParser';
import { type LinkHandler, noMatchHandler } from './LinkHandler';
import { pushPayloadParser } from './pushPayloadParser';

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

/**
 * Opens what links and tapped pushes name, once the app is ready and the user signed in, and
 * previews the pushes that arrive meanwhile. `processing` is true while the signed-in screens have
 * to wait.
 */
export function useCheckDeepLink(isEnabled: boolean, isSignedIn: boolean) {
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
        quietly(pushPayloadParser.parse(extras).handleInAppPreview);
      }, PREVIEW_DELAY);
    };

    const endPushes = subscribePushes(({ type, extras }) => {
      if (type === 'received') preview(extras);
      else takeIn(pushPayloadParser.parse(extras));
    });
    const endLinks = subscribeLinks((link) => takeIn(deepLinkParser.parse(link)));
    if (!isLaunchLinkTaken) {
      isLaunchLinkTaken = true;
      getLaunchLink().then(
        (link) => takeIn(deepLinkParser.parse(link)),
        () => {},
      );
    }

    return () => {
      clearTimeout(previewTimer);
      endPushes();
      endLinks();
    };
  }, [isEnabled]);

  return { processing: !isEnabled || (run !== null && !run.isStarted) };
}
