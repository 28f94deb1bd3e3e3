import { type Ref, useImperativeHandle, useRef, useState } from 'react';

import { buildParams } from '@/config/buildParams';
import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useSnackBar } from '@/hooks/useSnackBar';
import type { NotificationManagerHandle } from '@/hub/hosts';
import { showAlert } from '@/platform/drawing/alert';
import { getAlertErrorMessage } from '@/services/getAlertErrorMessage';
import { getNewUUID } from '@/utils/getNewUUID';

import type { Notice } from './NoticeSlide';
import { NotificationView } from './NotificationView';

export type NotificationManagerProps = {
  /** Receives the handle with which the whole app shows notices. */
  ref?: Ref<NotificationManagerHandle>;
};

const HIDE_TIMEOUT = 3000;

/** Shows the app's short notices: as a banner, or as a system alert while a screen reader is on. */
export function NotificationManager({ ref }: NotificationManagerProps) {
  const [notice, setNotice] = useState<Notice | null>(null);
  const isAlertOpen = useRef(false);
  const [isScreenReaderOn] = useAccessibility();
  const { getBottomValue } = useSnackBar();
  // Builds for automated tests behave as if a screen reader were on, but the tests look for the
  // banner.
  const isBannerUsed = buildParams.isAutoTestsBuild() || !isScreenReaderOn;

  useImperativeHandle(ref, () => ({
    show(request) {
      if (isBannerUsed) {
        const { bottom, type = 'primary', hideTimeout = HIDE_TIMEOUT, ...rest } = request;
        setNotice({
          ...rest,
          id: getNewUUID(),
          type,
          hideTimeout,
          bottom: getBottomValue(bottom),
        });
        return;
      }
      if (isAlertOpen.current) return;
      isAlertOpen.current = true;
      const close = (onPress?: () => void) => () => {
        isAlertOpen.current = false;
        onPress?.();
      };
      const { isOffer = false, actions = [] } = request;
      const offered = isOffer ? actions : [];
      showAlert(getAlertErrorMessage(request), '', [
        ...offered.map(({ title, onPress }) => ({ text: title, onPress: close(onPress) })),
        { text: 'Ok', onPress: close() },
      ]);
    },
    // Who goes on to another screen can still take up an offer.
    hide: () => setNotice((current) => (current?.isOffer ? current : null)),
  }));

  return isBannerUsed ? <NotificationView notification={notice} /> : null;
}
