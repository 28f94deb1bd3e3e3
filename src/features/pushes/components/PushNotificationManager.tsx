import { type Ref, useImperativeHandle, useState } from 'react';
import { useSelector, useStore } from 'react-redux';

import { buildParams } from '@/config/buildParams';
import type { PushNotificationManagerHandle } from '@/hub/hosts';
import { isTyping } from '@/platform/accessibility/dialogFocus';
import { getBooleanValue, type SettingsRoot } from '@/store/settings/selectors';
import { SettingsKeys } from '@/store/settings/settingsKeys';
import { isLoggedIn } from '@/store/user/selectors';

import { PushBanner, type PushPreview } from './PushBanner';

const isWanted = getBooleanValue(SettingsKeys.showInAppPushes, true);

/** The host of the banner that shows the subject of a push while the app is open. */
export function PushNotificationManager({ ref }: { ref?: Ref<PushNotificationManagerHandle> }) {
  const store = useStore<SettingsRoot>();
  const isSignedIn = useSelector(isLoggedIn);
  // A new object for each request, so that the same content can be shown again.
  const [request, setRequest] = useState<PushPreview | null>(null);
  const hide = () => setRequest(null);
  if (request && !isSignedIn) hide();

  useImperativeHandle(ref, () => ({
    show(next) {
      if (buildParams.isAutoTestsBuild() || !isWanted(store.getState())) return;
      setRequest({ ...next, leavesKeyboard: isTyping() });
    },
  }));

  return <PushBanner item={request} onDismiss={hide} />;
}
