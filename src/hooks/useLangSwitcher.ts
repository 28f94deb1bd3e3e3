import { useEffect, useState } from 'react';

import { eventBus } from '@/hub/eventBus';
import { runOnNextFrame } from '@/platform/device/appLife';
import { changeLanguage } from '@/store/settings/slice';

/**
 * True for one committed render after the user has chosen another interface language. A component
 * that renders nothing during it removes all texts that are still in the old language.
 */
export function useLangSwitcher() {
  const [isSwitchingLang, setIsSwitchingLang] = useState(false);

  useEffect(
    () =>
      eventBus.subscribeActionDispatch(({ action }) => {
        if (changeLanguage.match(action)) setIsSwitchingLang(true);
      }),
    [],
  );

  useEffect(
    () => (isSwitchingLang ? runOnNextFrame(() => setIsSwitchingLang(false)) : undefined),
    [isSwitchingLang],
  );

  return { isSwitchingLang };
}
