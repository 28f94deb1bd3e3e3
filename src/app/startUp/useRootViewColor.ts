import { useEffect } from 'react';

import { setRootViewColor } from '@/platform/drawing/rootView';
import { colors } from '@/theme/colors';

/** Once the app is ready, black shows at the edges while the device turns. */
export function useRootViewColor(isReady: boolean) {
  useEffect(() => {
    if (isReady) void setRootViewColor(colors.black);
  }, [isReady]);
}
