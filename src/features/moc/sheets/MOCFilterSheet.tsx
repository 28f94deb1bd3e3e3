import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { dequal } from 'dequal';
import { ScrollView } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterStackSheet } from '@/components/filters/FilterStackSheet';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { SwitchFilterItem } from '@/components/filters/items/SwitchFilterItem';
import type { StateSelector } from '@/components/filters/StateSelector';
import { useFilterDraft } from '@/components/filters/useFilterDraft';
import { LineItem } from '@/components/rows/LineItem';
import { MOC_FILTERS, type Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';

import { MarketDayItem } from '../components/MarketDayItem';
import type { TradingFilterView } from '../selectors';
import { FilterMarket, type FilterMarketParams, type MarketSource } from './FilterMarket';

type MOCFilterValues = Pick<TradingFilterView, 'market' | 'isCumulative'> & {
  /** Null stands for today. */
  date: string | null;
};

type FilterRootParams = MarketSource & {
  filterValuesSelector: StateSelector<TradingFilterView>;
  /** `MOC_FILTERS` names of the wanted rows; all unless given. */
  withFilters?: readonly string[];
};

type MOCFilterParams = FilterRootParams & { onApplyFilters: (values: MOCFilterValues) => void };

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.MOCFilter]: MOCFilterParams;
  }
}

function FilterRoot({
  filterValuesSelector,
  withFilters,
  onChange,
  ...source
}: FilterRootParams & { onChange: (change: MOCFilterValues | null) => void }) {
  const navigation = useNavigation<NavigationProp<{ [MOC_FILTERS.Market]: FilterMarketParams }>>();
  const markets = useSelector(source.marketsSelector);
  const { market, chosenDate, isCumulative, timeZone } = useSelector(filterValuesSelector);
  const { local, setLocal, setDraft } = useFilterDraft<MOCFilterValues>(
    { market, date: chosenDate, isCumulative },
    { onChange: (stored, values) => onChange(dequal(stored, values) ? null : values) },
  );
  const has = (name: string) => withFilters?.includes(name) ?? true;

  const reset = () =>
    setLocal({
      market: has(MOC_FILTERS.Market) ? markets?.[0]?.Market : local.market,
      date: has(MOC_FILTERS.Date) ? null : local.date,
      isCumulative: local.isCumulative && !has(MOC_FILTERS.Cumulative),
    });

  const openMarkets = () => {
    setDraft(local);
    navigation.navigate(MOC_FILTERS.Market, {
      ...source,
      navEventScreenName: t('moc.filter.market.title'),
      activeFilters: local.market,
      onChange: (picked) => setDraft((values) => ({ ...values, market: picked })),
    });
  };

  return (
    <ScrollView>
      <ResetFilterItem onPress={reset} title={t('moc.filter.reset')} />
      {has(MOC_FILTERS.Market) && (
        <LineItem
          onPress={openMarkets}
          rightIcon="Entypo/chevron-thin-right"
          subTitle={local.market}
          testId={`filter-item-${MOC_FILTERS.Market}`}
          title={t('moc.filter.market.title')}
        />
      )}
      {has(MOC_FILTERS.Date) && (
        <MarketDayItem
          day={local.date}
          market={local.market}
          onChange={(date) => setLocal({ ...local, date })}
          timeZone={local.market === market ? timeZone : undefined}
        />
      )}
      {has(MOC_FILTERS.Cumulative) && (
        <SwitchFilterItem
          isSelected={local.isCumulative}
          onToggle={(isOn) => setLocal({ ...local, isCumulative: isOn })}
          testId="filter-item-cumulative"
          title={t('moc.filter.cumulative.title')}
        />
      )}
    </ScrollView>
  );
}

/** The market and the day of one tab of the market on close. */
export function MOCFilterSheet({
  marketsSelector,
  refreshMarkets,
  filterValuesSelector,
  withFilters,
  ...sheet
}: MOCFilterParams & OverlayProps) {
  const root = { marketsSelector, refreshMarkets, filterValuesSelector, withFilters };
  return (
    <FilterStackSheet<MOCFilterValues>
      {...sheet}
      getScreens={(Stack, onChange) => (
        <>
          <Stack.Screen name={MOC_FILTERS.Root}>
            {() => <FilterRoot {...root} onChange={onChange} />}
          </Stack.Screen>
          <Stack.Screen
            component={FilterMarket}
            name={MOC_FILTERS.Market}
            options={{ title: t('moc.filter.market.title') }}
          />
        </>
      )}
      id="moc-filters"
    />
  );
}
