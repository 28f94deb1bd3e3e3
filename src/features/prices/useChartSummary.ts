import { useEffect } from 'react';
import { useSelector } from 'react-redux';

import { createPriceProfileSelectors } from './selectors';
import { holdHistory } from './shownHistories';

/** The price history of a symbol, which stays in memory while somebody shows it. */
export function useChartSummary(id: string) {
  useEffect(() => holdHistory(id), [id]);
  return useSelector(createPriceProfileSelectors(id).getChartSummary);
}
