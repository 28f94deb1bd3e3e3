import { type RefObject, useEffect, useEffectEvent, useRef } from 'react';

import type { LocalPageHandle } from '@/platform/pages/LocalPage';

import type { AdvancedChartFunctions, FirstSymbol } from '../pageTypes';

/** Tells the chart which symbols, and in which terms, its host has chosen since it was opened. */
export function useChosenSymbols(
  page: RefObject<LocalPageHandle<AdvancedChartFunctions> | null>,
  symbols: readonly (FirstSymbol | undefined)[],
  { isOn }: { isOn: boolean },
) {
  const chosen = symbols.filter((symbol) => symbol !== undefined);
  const told = useRef(chosen);
  const choice = JSON.stringify(chosen);

  const tell = useEffectEvent(() => {
    page.current?.call('changeSymbols', chosen, told.current);
    told.current = chosen;
  });
  useEffect(() => {
    if (isOn && choice !== JSON.stringify(told.current)) tell();
  }, [isOn, choice]);
}
