import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { useSelector } from 'react-redux';

import { buildParams } from '@/config/buildParams';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useSnackBar } from '@/hooks/useSnackBar';
import type { NotificationManagerHandle, NotificationRequest } from '@/hub/hosts';
import { showAlert } from '@/platform/drawing/alert';
import { getAlertErrorMessage } from '@/services/getAlertErrorMessage';
import { isLoggedIn } from '@/store/user/selectors';

import { NoticeSlide, NOTHING_SHOWN } from './NoticeSlide';
import { NotificationView } from './NotificationView';

export type NotificationManagerProps = {
  /** Receives the handle with which the whole app shows notices. */
  ref?: Ref<NotificationManagerHandle>;
};

const HIDE_TIMEOUT = 3000;

/** Shows the app's short notices: as a banner, or as a system alert while a screen reader is on. */
export function NotificationManager({ ref }: NotificationManagerProps) {
  const [shown, setShown] = useState(NOTHING_SHOWN);
  const [slide] = useState(() => new NoticeSlide(setShown));
  const isAlertOpen = useRef(false);
  /** Offers that came while an alert was open. */
  const offers = useRef<NotificationRequest[]>([]);
  const isSignedIn = useSelector(isLoggedIn);
  const [isScreenReaderOn] = useAccessibility();
  const { getBottomValue } = useSnackBar();
  // Builds for automated tests behave as if a screen reader were on, but the tests look for the
  // banner.
  const isBannerUsed = buildParams.isAutoTestsBuild() || !isScreenReaderOn;

  useEffect(() => (isBannerUsed ? () => slide.stop() : undefined), [slide, isBannerUsed]);

  useEffect(() => {
    if (isSignedIn) return;
    slide.withdrawOffers();
    offers.current = [];
  }, [slide, isSignedIn]);

  function showAsAlert(request: NotificationRequest) {
    const { isOffer = false, actions = [] } = request;
    if (isAlertOpen.current) {
      if (isOffer) offers.current.push(request);
      return;
    }
    isAlertOpen.current = true;
    const close = (onPress?: () => void) => () => {
      isAlertOpen.current = false;
      onPress?.();
      const next = offers.current.shift();
      if (next) showAsAlert(next);
    };
    const offered = isOffer ? actions : [];
    showAlert(getAlertErrorMessage(request), '', [
      ...offered.map(({ title, onPress }) => ({ text: title, onPress: close(onPress) })),
      { text: 'Ok', onPress: close() },
    ]);
  }

  useImperativeHandle(ref, () => ({
    show(request) {
      if (!isBannerUsed) {
        showAsAlert(request);
        return;
      }
      const { bottom, type = 'primary', hideTimeout = HIDE_TIMEOUT, ...rest } = request;
      slide.show({ ...rest, type, hideTimeout, bottom: getBottomValue(bottom) });
    },
    hide: () => slide.hide(),
  }));

  return isBannerUsed ? <NotificationView {...shown} slide={slide} /> : null;
}
