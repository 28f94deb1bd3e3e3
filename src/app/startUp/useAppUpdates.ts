import { useEffect } from 'react';

import { configService } from '@/config/configService';
import { installAvailableUpdate } from '@/platform/vendors/appUpdates';

let isChecked = false;

/** Once at each start, looks for newer code and restarts into it, where that is switched on. */
export function useAppUpdates() {
  useEffect(() => {
    if (isChecked) return;
    isChecked = true;
    if (!configService.featureFlags.getValue('fflag_tavrin_mobile_codepush')) return;
    installAvailableUpdate().catch((error: unknown) =>
      console.warn('The update could not be installed', error),
    );
  }, []);
}
