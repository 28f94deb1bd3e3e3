import { useEffect, useState } from 'react';

import { configService } from '@/config/configService';

/** True once the configuration has been loaded, or could not be: the app starts in both cases. */
export function useConfigPreload(isRestored: boolean) {
  const [isLoaded, setLoaded] = useState(false);

  useEffect(() => {
    if (!isRestored) return;
    configService
      .init()
      .catch((error: unknown) => console.warn('The configuration is not complete', error))
      .finally(() => setLoaded(true));
  }, [isRestored]);

  return isLoaded;
}
