import type { PropsWithChildren } from 'react';

import { slotContexts } from './GlobalContext';
import { useIsNarrowTablet } from './useIsNarrowTablet';
import { useTabletContext } from './useTabletContext';

const phone = { isTablet: false };

/** Lays out what is in it as on a phone, where a tablet gives it no more room than that. */
export function PhoneInNarrowRoom({ children }: PropsWithChildren) {
  const device = useTabletContext();
  return (
    <slotContexts.tablet value={useIsNarrowTablet() ? phone : device}>
      {children}
    </slotContexts.tablet>
  );
}
