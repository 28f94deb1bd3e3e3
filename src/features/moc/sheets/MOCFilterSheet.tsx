import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { useQuery } from '@tanstack/react-query';
import { dequal } from 'dequal';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { Loader } from '@/components/feedback/Loader';
import { FilterStackSheet } from '@/components/filters/FilterStackSheet';
import { DatePickerFilterItem } from '@/components/filters/items/DatePickerFilterItem';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { SwitchFilterItem } from '@/components/filters/items/SwitchFilterItem';
import type { StateSelector } from '@/components/filters/StateSelector';
import { useFilterDraft } from '@/components/filters/useFilterDraft';
import { LineItem } from '@/components/rows/LineItem';
import { useClock } from '@/hooks/useNow';
import { MOC_FILTERS, type Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { dayjs } from '@/utils/dayjs';
import { readDate } from '@/utils/readDate';

import { getMarketDay } from '../days';
import type { TradingFilterView } from '../selectors';
import { zoneQuery } from '../zoneQuery';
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

const MONTHS_BACK = 6;

function FilterRoot({
  filterValuesSelector,
  withFilters,
  onChange,
  ...source
}: FilterRootParams & { onChange: (change: MOCFilterValues | null) => void }) {
  const navigation = useNavigation<NavigationProp<{ [MOC_FILTERS.Market]: FilterMarketParams }>>();
  const markets = useSelector(source.marketsSelector);
  const { market, chosenDate, isCumulative, timeZone: ownZone } = useSelector(filterValuesSelector);
  const { local, setLocal, setDraft } = useFilterDraft<MOCFilterValues>(
    { market, date: chosenDate, isCumulative },
    { onChange: (stored, values) => onChange(dequal(stored, values) ? null : values) },
  );
  // Each market has its own day, also one that is not applied yet.
  const knownZone = local.market === market ? ownZone : undefined;
  const { data, isLoading } = useQuery({
    ...zoneQuery(local.market),
    enabled: knownZone === undefined && local.market !== undefined,
  });
  const timeZone = knownZone ?? data;
  const today = useClock((now) => getMarketDay(now, timeZone));
  const shownDay = local.date ?? (timeZone === undefined ? '' : today);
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
        <DatePickerFilterItem
          maximumDate={new Date(readDate(today))}
          minimumDate={dayjs(readDate(today)).subtract(MONTHS_BACK, 'month').toDate()}
          onChange={(day) =>
            setLocal({ ...local, date: day === today && timeZone !== undefined ? null : day })
          }
          renderRight={() => isLoading && <Loader style={styles.wheel} />}
          title={t('moc.filter.date.title')}
          value={shownDay}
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

const styles = StyleSheet.create({ wheel: { paddingHorizontal: 2 * metrics.gridStep } });
