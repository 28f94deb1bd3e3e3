import { useEffect, useId, useSyncExternalStore } from 'react';

import { getFrontChart, placeChart, subscribeFrontChart } from './frontChart';

/**
 * Tabs stay mounted, so there can be several charts at once. Commands are for the one that was on
 * the screen last, even if it has been covered since, as when its grid lies above it.
 */
export function useFrontChart(isOnScreen: boolean) {
  const id = useId();

  useEffect(() => {
    if (isOnScreen) placeChart(id, true);
  }, [id, isOnScreen]);
  useEffect(() => () => placeChart(id, false), [id]);

  return { id, isInFront: useSyncExternalStore(subscribeFrontChart, () => getFrontChart() === id) };
}
