import { useEffect, useRef } from 'react';
import type { ViewabilityConfig, ViewToken } from 'react-native';

import type { ListEngineProps } from './listTypes';

/** Where an item stands, counted from the top of the view. */
export type ItemPosition = { index: number; start: number; end: number };

type ViewabilityOptions<Item> = Pick<
  ListEngineProps<Item>,
  'data' | 'keyExtractor' | 'viewabilityConfig' | 'onViewableItemsChanged'
>;

function isViewable(
  { start, end }: ItemPosition,
  height: number,
  { itemVisiblePercentThreshold, viewAreaCoveragePercentThreshold = 0 }: Partial<ViewabilityConfig>,
): boolean {
  const seen = Math.min(end, height) - Math.max(start, 0);
  if (seen <= 0) return false;
  if (seen >= end - start) return true;
  return itemVisiblePercentThreshold === undefined
    ? 100 * seen >= viewAreaCoveragePercentThreshold * height
    : 100 * seen >= itemVisiblePercentThreshold * (end - start);
}

/** Gives the function that tells the owner of a list when other items than before are in view. */
export function useViewability<Item>({
  data,
  keyExtractor,
  viewabilityConfig,
  onViewableItemsChanged,
}: ViewabilityOptions<Item>) {
  const reported = useRef(new Map<string, ViewToken<Item>>());
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(timer.current), []);

  const report = (viewable: ItemPosition[]) => {
    const seen = new Map(
      viewable.flatMap(({ index }) => {
        const item = data[index];
        if (item === undefined) return [];
        const key = keyExtractor(item, index);
        return [[key, { item, key, index, isViewable: true }] as const];
      }),
    );
    const changed = [
      ...[...seen.values()].filter(({ key }) => !reported.current.has(key)),
      ...[...reported.current.values()]
        .filter(({ key }) => !seen.has(key))
        .map((token) => ({ ...token, isViewable: false })),
    ];
    if (changed.length === 0) return;
    reported.current = seen;
    onViewableItemsChanged?.({ viewableItems: [...seen.values()], changed });
  };

  return (positions: ItemPosition[], height: number) => {
    if (!onViewableItemsChanged) return;
    const config = viewabilityConfig ?? {};
    const viewable = positions.filter((position) => isViewable(position, height, config));

    clearTimeout(timer.current);
    if (!config.minimumViewTime) report(viewable);
    else timer.current = setTimeout(() => report(viewable), config.minimumViewTime);
  };
}
