import { type FilterScreenParams, useFilterParams } from '@/components/filters/filterScreenParams';
import { RadioFilterList } from '@/components/filters/RadioFilterList';
import { t } from '@/i18n/t';

import type { MarketItem } from '../types';

export type FilterMarketActivityParams = FilterScreenParams<string | undefined> & {
  marketItems: readonly MarketItem[];
};

/** Chooses one of the markets that a market-on-close widget has loaded. */
export function FilterMarketActivity() {
  const { marketItems, activeFilters, onChange } = useFilterParams<FilterMarketActivityParams>();

  return (
    <RadioFilterList
      activeFilters={activeFilters}
      names={marketItems.map(({ Market }) => Market).filter(Boolean)}
      onChange={onChange}
      searchPlaceholder={t('moc.filter.market.searchPlaceholder')}
    />
  );
}
