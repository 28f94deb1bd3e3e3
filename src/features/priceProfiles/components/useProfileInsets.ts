import { createContext, useContext } from 'react';

import { useAccessibility } from '@/hooks/accessibility/useAccessibility';
import { useTabletContext } from '@/hooks/context/useTabletContext';
import { useHeaderHeight } from '@/hooks/header/useHeaderHeight';
import { metrics } from '@/theme/metrics';

import type { PriceProfileParams } from './profileParams';

const GAP = 2 * metrics.gridStep;

/**
 * The params with which the profile was opened. They are new ones for each visit, also if it was
 * open already.
 */
export const VisitContext = createContext<PriceProfileParams | undefined>(undefined);

/** The space that a tab of the price profile leaves for the bars over it. */
export function useProfileInsets() {
  const { isTablet } = useTabletContext();
  const [isScreenReaderOn] = useAccessibility();
  const headerHeight = useHeaderHeight();
  const joinedHeight = useHeaderHeight({ joinsBars: true });
  // In a workspace the header is above the profile, and only the tabs lie over it.
  const isInWorkspace = useContext(VisitContext)?.ppFromWs;
  const barsHeight = isInWorkspace ? metrics.tabBarHeight : headerHeight;
  const bottom = metrics.bottomBarHeight;

  if (isScreenReaderOn)
    return { top: GAP, bars: 0, chartTop: 0, listTop: GAP, switchTop: GAP, bottom };
  return {
    /** Where scrolled content begins. */
    top: barsHeight + GAP,
    /** Where the bars end. */
    bars: barsHeight,
    /** Where the chart begins, which has bars of its own and joins these. */
    chartTop: isInWorkspace ? metrics.tabBarHeight : joinedHeight,
    /** Below the switch of a tablet's lists, too. */
    listTop: barsHeight + (isTablet ? metrics.tabSwitchheight : GAP),
    switchTop: barsHeight + metrics.gridStep,
    bottom,
  };
}
