import { type RefObject, useEffect, useRef } from 'react';

import { chartCalcObservableMap } from '@/features/charts/chartTopics';
import type { OnSaveEnd } from '@/hooks/useSaveStage';
import { useTopic } from '@/hooks/useTopic';
import type { LocalPageHandle } from '@/platform/pages/LocalPage';

import type { AdvancedChartFunctions, ChartPageEvent } from '../pageTypes';

/** Hands calculations to the page, and tells the form of each whether it was plotted. */
export function useCalculationEnds(
  page: RefObject<LocalPageHandle<AdvancedChartFunctions> | null>,
  isListening: boolean,
) {
  /** A form's place is the id of its request. */
  const forms = useRef<OnSaveEnd[]>([]);

  useTopic(
    chartCalcObservableMap.AdChart.ApplyCalc,
    ({ request, onEnd, take }) => {
      if (!page.current) return;
      take();
      page.current.call('applyFilterModal', request, forms.current.push(onEnd) - 1);
    },
    isListening,
  );

  useEffect(() => {
    const left = forms.current;
    return () => left.forEach((onEnd) => onEnd(false));
  }, []);

  return {
    followCalculations(event: ChartPageEvent) {
      if (event.type !== 'onCalcUpdate' && event.type !== 'onCalcError') return;
      forms.current[event.id]?.(event.type === 'onCalcUpdate');
      delete forms.current[event.id];
    },
    /** A page that was loaded anew has never heard of the earlier ones. */
    giveBackCalculations: () => forms.current.splice(0).forEach((onEnd) => onEnd(false)),
  };
}
