import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { type FilterScreenParams, useFilterParams } from '@/components/filters/filterScreenParams';
import { RadioFilterList } from '@/components/filters/RadioFilterList';
import { t } from '@/i18n/t';

import type { MarketList } from '../types';
import { useFilterList } from '../useFilterList';

export type FilterMarketActivityParams = FilterScreenParams<string | undefined> & {
  markets: MarketList;
};

/** Chooses one of the markets of a market-on-close widget. */
export function FilterMarketActivity() {
  const { markets, activeFilters, onChange } = useFilterParams<FilterMarketActivityParams>();
  const { data, isSettled, retry } = useFilterList(markets.key, markets.load);
  if (!isSettled) return <Loader style={{ flex: 1 }} />;
  if (!data) return <FailedLoad onRetry={retry} />;

  return (
    <RadioFilterList
      activeFilters={activeFilters}
      names={data.map(({ Market }) => Market).filter(Boolean)}
      onChange={onChange}
      searchPlaceholder={t('moc.filter.market.searchPlaceholder')}
    />
  );
}
