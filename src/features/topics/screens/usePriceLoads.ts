import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { useLivePriceRows } from '@/features/prices/useLivePriceRows';

import { fetchKeyPrices, fetchPrices, updateSymbolData } from '../actions';
import type { TopicTabParams } from '../components/topicParams';
import { useTopicPageSelector } from '../useTopicPageSelector';

/**
 * Keeps the prices of the current grid up to date, and returns a function that reloads them. The
 * first load is started by the choice of the grid.
 */
export function usePriceLoads(
  { id, serviceline, commodity }: TopicTabParams,
  dates: string,
  loadDates: () => void,
) {
  const dispatch = useDispatch();
  const isFocused = useIsFocused();
  const { selector, gridId } = useTopicPageSelector(id);
  const { data, error } = useSelector(selector.getPrices);
  const keyPrices = useSelector(selector.getKeyPrices);
  const isDated = Boolean(useSelector(selector.getTradeAndFlowDates)?.tradeDate);

  const loadKeyPrices = (isQuiet = false) =>
    dispatch(fetchKeyPrices({ serviceline, commodity, isQuiet }));
  const loadPrices = (isQuiet = false) => {
    if (gridId) dispatch(fetchPrices({ serviceline, commodity, gridId, isQuiet }));
  };

  // The trade and flow dates decide which rows count. If they could not be loaded, each return to
  // the tab tries again once.
  const catchUp = useEffectEvent(() => {
    if (keyPrices.error) loadKeyPrices();
    if (error || (dates && isDated)) loadPrices();
  });
  useEffect(() => {
    if (isFocused) catchUp();
  }, [isFocused, gridId, dates]);

  const reload = (isQuiet: boolean) => {
    // With yesterday's flow dates, none of today's prices would count.
    loadDates();
    loadKeyPrices(isQuiet);
    loadPrices(isQuiet);
  };
  useLivePriceRows({
    getRows: () => [...(data ?? []), ...(keyPrices.data ?? [])],
    onPrice: (item) => dispatch(updateSymbolData(item, id, gridId)),
    onCorrected: () => reload(true),
  });
  return reload;
}
