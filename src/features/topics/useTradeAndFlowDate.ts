import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useIsAround } from '@/hooks/useIsAround';

import { fetchTradeAndFlowDate } from './actions';
import { isForMonth } from './drivingSymbols';
import { describeDates, findDateSymbols } from './tradeAndFlowDates';
import type { TopicPageName } from './types';
import { useTopicPageSelector } from './useTopicPageSelector';

type DatedGrid = TopicPageName & {
  id: string;
  /** The text before the dates. */
  header?: string;
};

/** Loads the trade and flow dates of the current grid, if it has any, and returns them as text. */
export function useTradeAndFlowDate({ serviceline, commodity, id, header }: DatedGrid) {
  const dispatch = useDispatch();
  const { selector, gridId } = useTopicPageSelector(id);
  const dates = useSelector(selector.getTradeAndFlowDates);
  const grid = useSelector(selector.getGrid);
  const symbols = findDateSymbols({ serviceline, commodity }, gridId);

  const loadDates = () => {
    if (!symbols) return;
    const { tradeDateSymbol, flowDateSymbol } = symbols;
    const codes = flowDateSymbol ? [tradeDateSymbol, flowDateSymbol] : [tradeDateSymbol];
    dispatch(fetchTradeAndFlowDate(id, codes));
  };

  const isAround = useIsAround(dates?.error);
  const loadOnReturn = useEffectEvent(loadDates);
  useEffect(() => {
    if (isAround) loadOnReturn();
  }, [isAround, id, symbols]);

  if (!symbols || !dates)
    return { isTradeAndFlowDateExist: false, tradeAndFlowDate: '', loadDates };
  const { tradeDate } = dates;
  const text = describeDates(isForMonth(grid?.name) ? { tradeDate } : dates);
  const tradeAndFlowDate = header ? `${header}\n${text}` : text;
  return { isTradeAndFlowDateExist: true, tradeAndFlowDate, loadDates };
}
