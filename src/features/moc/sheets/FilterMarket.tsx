import { useEffect, useEffectEvent } from 'react';
import { useSelector } from 'react-redux';

import { type FilterScreenParams, useFilterParams } from '@/components/filters/filterScreenParams';
import { RadioFilterList } from '@/components/filters/RadioFilterList';
import type { StateSelector } from '@/components/filters/StateSelector';
import { t } from '@/i18n/t';

import type { MOCMarket } from '../types';

export type MarketSource = {
  marketsSelector: StateSelector<readonly MOCMarket[] | null>;
  /** Loads the markets again. */
  refreshMarkets: () => void;
};

export type FilterMarketParams = FilterScreenParams<string | undefined> & MarketSource;

/** The choice of a market. */
export function FilterMarket() {
  const { marketsSelector, refreshMarkets, activeFilters, onChange } =
    useFilterParams<FilterMarketParams>();
  const markets = useSelector(marketsSelector);

  const refresh = useEffectEvent(refreshMarkets);
  useEffect(() => void refresh(), []);

  return (
    <RadioFilterList
      activeFilters={activeFilters}
      names={markets?.map(({ Market }) => Market) ?? []}
      onChange={onChange}
      searchPlaceholder={t('moc.filter.market.searchPlaceholder')}
    />
  );
}
