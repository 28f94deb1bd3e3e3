import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

import { SAVE_LAYOUT_TOPIC } from '@/features/charts/chartTopics';
import { beginLayoutSave } from '@/features/charts/layoutSaves';
import { useTopic } from '@/hooks/useTopic';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';

import type { AdvancedChartFunctions, ChartPageEvent, WidgetLayoutState } from '../pageTypes';

/**
 * Tells the page of a widget to save its edited layout, once for each change. `loadCount` changes
 * when the page is replaced. Returns the function that needs the page's events.
 */
export function useLayoutSaves(
  page: RefObject<LocalPageHandle<AdvancedChartFunctions> | null>,
  chartData: WidgetLayoutState | undefined,
  loadCount: number,
) {
  const isPageReady = useRef(false);
  const unanswered = useRef<{ name: string; end: () => void }[]>([]);
  const askedLayout = useRef<unknown>(undefined);

  function save() {
    const { layoutName: name, isEdited, layout } = chartData ?? {};
    if (!name || !isEdited || layout === askedLayout.current) return;
    askedLayout.current = layout;
    unanswered.current.push({ name, end: beginLayoutSave() });
    if (isPageReady.current) page.current?.call('saveToServer', name);
  }

  useTopic(SAVE_LAYOUT_TOPIC, save, chartData !== undefined);

  // The page of a full view is gone when it closes, so the card saves the layout that it gets from
  // there.
  const takeOver = useEffectEvent(() => {
    if (chartData?.isRefreshNeed) save();
  });
  useEffect(() => {
    const saves = unanswered.current;
    isPageReady.current = false;
    takeOver();
    return () => saves.splice(0).forEach(({ end }) => end());
  }, [loadCount]);

  return (event: ChartPageEvent) => {
    if (event.type === 'onChartReady') {
      isPageReady.current = true;
      for (const { name } of unanswered.current) page.current?.call('saveToServer', name);
    }
    if (event.type === 'onLayoutSaveEnded') {
      unanswered.current.shift()?.end();
      if (!event.isSaved) askedLayout.current = undefined;
    }
  };
}
