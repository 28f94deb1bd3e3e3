import type { ChartingInit } from '@/features/charts/chartingPageTypes';
import { GLANCE } from '@/utils/durations';

/**
 * Refreshes regularly while the chart is seen, and calls `readAgain` at a return, after a mere glance
 * elsewhere only if the chart is not `isWhole`. Only the app knows what covers the page, and tells the
 * function that this returns.
 */
export function keepFresh(
  refresh: () => Promise<void>,
  readAgain: () => void,
  isWhole: () => boolean,
  { updateFrequency, ...init }: ChartingInit,
) {
  let { isSeen } = init;
  // What it shows at first is new, also if nobody sees it yet.
  let leftAt = Date.now();
  const isAround = () => isSeen || Date.now() - leftAt < GLANCE;
  setInterval(() => void (isAround() && refresh()), updateFrequency);
  return function setIsSeen(isSeenNow: boolean) {
    if (isSeenNow && !isSeen && !(isAround() && isWhole())) readAgain();
    if (!isSeenNow && isSeen) leftAt = Date.now();
    isSeen = isSeenNow;
  };
}
