import { isTablet } from '@/platform/device/device';

export type TabletSlot = { isTablet: boolean };

/** Asked of the device once, when the app starts. */
const tablet: TabletSlot = { isTablet };

export const tabletSlot = {
  getDefaultParams: () => tablet,
  useContextParams: () => tablet,
};
