import { useEffect, useEffectEvent } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { useLivePriceRows } from '@/features/prices/useLivePriceRows';
import { useInFront } from '@/hooks/useInFront';
import { useIsAround } from '@/hooks/useIsAround';

import { fetchKeyPrices, fetchPrices, updateSymbolData } from '../actions';
import type { TopicTabParams } from '../components/topicParams';
import { useTopicPageSelector } from '../useTopicPageSelector';

/**
 * Keeps the prices of the current grid up to date, and returns a function that reloads them. The
 * first load is started by the choice of the grid. The rows of a grid with trade and flow dates
 * depend on these, and are therefore read after them.
 */
export function usePriceLoads(
  { id, serviceline, commodity }: TopicTabParams,
  isDated: boolean,
  loadDates: () => void,
) {
  const dispatch = useDispatch();
  const { selector, gridId } = useTopicPageSelector(id);
  const { data, error, loadType } = useSelector(selector.getPrices);
  const keyPrices = useSelector(selector.getKeyPrices);
  const isAround = useIsAround(Boolean(error || keyPrices.error));
  // Another record with each answer, also if that is a failure or names the same days.
  const dates = useSelector(selector.getTradeAndFlowDates);

  const loadKeyPrices = (isQuiet: boolean) =>
    dispatch(fetchKeyPrices({ serviceline, commodity, isQuiet }));
  const loadPrices = (isQuiet: boolean) => {
    if (gridId) dispatch(fetchPrices({ serviceline, commodity, gridId, isQuiet }));
  };

  // The rows have stayed as they were while the reader looked at another tab or screen.
  const catchUp = useEffectEvent(() => {
    if (keyPrices.error || keyPrices.data) loadKeyPrices(!keyPrices.error);
    if (error || (data && !isDated)) loadPrices(!error);
  });
  useEffect(() => {
    if (isAround) catchUp();
  }, [isAround]);

  const followDates = useEffectEvent(() => {
    // Rows that are on their way take the dates that are known when they arrive.
    if (isAround && isDated && data && loadType === LoadType.Idle) loadPrices(true);
  });
  useEffect(() => followDates(), [dates]);

  // Whoever comes back to a first load that fails gets one of his own.
  useInFront((isReturn) => {
    if (!isReturn) return;
    if (!keyPrices.data && keyPrices.loadType === LoadType.Load) loadKeyPrices(false);
    if (!data && loadType === LoadType.Load) loadPrices(false);
  });

  const reload = (isQuiet: boolean) => {
    loadDates();
    loadKeyPrices(isQuiet);
    if (!isQuiet || !isDated) loadPrices(isQuiet);
  };
  useLivePriceRows({
    getRows: () => [...(data ?? []), ...(keyPrices.data ?? [])],
    onPrice: (item) => dispatch(updateSymbolData(item, id, gridId)),
    onCorrected: () => reload(true),
    onNewDay: loadDates,
  });
  return reload;
}
