import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { Fragment, type ReactNode, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { KeywordFilterItem } from '@/components/filters/items/KeywordFilterItem';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { SwitchFilterItem } from '@/components/filters/items/SwitchFilterItem';
import type { FilterFacetParams } from '@/components/filters/screens/FilterFacet';
import { useFilterValueWithDraft } from '@/components/filters/useFilterValueWithDraft';
import { LineItem } from '@/components/rows/LineItem';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import type { FacetValue } from '@/constants/filters';
import { WORKSPACE_FILTERS } from '@/hub/names';
import { t, tName } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import type { FilterPeriodParams } from '../components/FilterPeriod';
import { getSelection, toWidgetFacet } from '../facets';
import { type FilterRootItem, getFacetText, getItems, getPeriodText, putInOrder } from '../rows';
import type {
  FacetValues,
  FilterRootParams,
  LateList,
  WidgetFacetValue,
  WidgetFilters,
  WorkspaceFilterValue,
} from '../types';
import { useFilterList } from '../useFilterList';
import type { FilterKeyPageParams } from './FilterKeyPage';
import type { FilterMarketActivityParams } from './FilterMarketActivity';

type FilterRootProps = FilterRootParams & {
  /** Called at the start and after each change of the committed values. */
  onChange: (opening: WorkspaceFilterValue, committed: WorkspaceFilterValue) => void;
};

type FilterRoutes = {
  [WORKSPACE_FILTERS.Facets]: FilterFacetParams;
  [WORKSPACE_FILTERS.Period]: FilterPeriodParams;
  [WORKSPACE_FILTERS.KeyPage]: FilterKeyPageParams;
  [WORKSPACE_FILTERS.MarketActivity]: FilterMarketActivityParams;
};

const toFacetValues = (values: readonly WidgetFacetValue[] = []): FacetValue[] =>
  values.map(({ Name, Child }) => ({ Value: Name, Child: toFacetValues(Child) }));

type AwaitedRowsProps<Item> = {
  list: LateList<Item>;
  children: (items: readonly Item[]) => ReactNode;
};

/** The rows for a list that could not be loaded before the sheet was opened. */
function AwaitedRows<Item>({ list: { key, load }, children }: AwaitedRowsProps<Item>) {
  const { data, isSettled, retry } = useFilterList(key, load);
  if (!isSettled) return <Loader style={styles.loader} />;
  return data ? children(data) : <FailedLoad onRetry={retry} />;
}

/** The first screen of a widget's filter: a row for each filter, with what is chosen in it. */
export function FilterRoot({
  withFilters,
  filters,
  facets,
  facetFilterValues = {},
  orderBy,
  withHierarchy,
  defaultValues = {},
  defaultPeriodOnReset = [],
  from,
  onChange,
}: FilterRootProps) {
  const navigation = useNavigation<NavigationProp<FilterRoutes>>();
  const preferences = useSelector(getPreferences);
  const [resetCount, setResetCount] = useState(0);
  const values = useFilterValueWithDraft(filters, facetFilterValues, { onChange });
  const { localFilters, localFacetFilters } = values;
  const items = getItems({ filters: withFilters, facets, orderBy });

  const draftFilters = (change: WidgetFilters) =>
    values.setDraftFilters((current) => ({ ...current, ...change }));
  const draftFacets = (change: FacetValues) =>
    values.setDraftFacetFilters((current) => ({ ...current, ...change }));
  const commitFacets = (change: FacetValues) =>
    values.setLocalFacetFilters((current) => ({ ...current, ...change }));

  const resetAll = () => {
    const cleared = { keyword: '', serviceLinePageNumber: [], period: defaultPeriodOnReset };
    const shown = Object.entries(cleared).filter(
      ([name]) => name in localFilters && items.some(({ FilterName }) => FilterName === name),
    );
    values.setLocalFilters({ ...localFilters, ...Object.fromEntries(shown) });
    const { period: _period, ...marketValues } = defaultValues;
    values.setLocalFacetFilters('marketMOC' in defaultValues ? marketValues : {});
    setResetCount(resetCount + 1);
  };

  const renderLink = (item: FilterRootItem, subTitle: string | undefined, open: () => void) => {
    const isDisabled = from === 'archiveReports' && item.Name === 'Report Name';
    const handlePress = () => {
      // Drops the drafts that were left by the back arrow on another screen.
      values.setDraftFilters(localFilters);
      values.setDraftFacetFilters(localFacetFilters);
      open();
    };
    return (
      <LineItem
        disabled={isDisabled}
        onPress={handlePress}
        rightIcon="Entypo/chevron-thin-right"
        style={isDisabled && styles.disabled}
        subTitle={subTitle}
        testId={`filter-item-${item.FilterName}`}
        title={tName(item.DisplayName ?? item.Name)}
      />
    );
  };

  const renderItem = (item: FilterRootItem): ReactNode => {
    const navEventScreenName = item.Name;

    switch (item.FilterName) {
      case 'facets': {
        const chosen = getSelection(localFacetFilters)[item.Name] ?? [];
        return renderLink(item, getFacetText(item, chosen), () =>
          navigation.navigate(WORKSPACE_FILTERS.Facets, {
            navEventScreenName,
            item: { ...item, Values: toFacetValues(item.Values) },
            withHierarchy,
            activeFilters: chosen,
            onChange: (names) => draftFacets({ [item.Name]: [...names].sort() }),
          }),
        );
      }
      case 'missing':
        return (
          <AwaitedRows list={item.values}>
            {(values) => renderItem(toWidgetFacet(item.Name, values, item.ScreenName))}
          </AwaitedRows>
        );
      case 'missingFacets':
        return (
          <AwaitedRows list={item.facets}>
            {(found) => renderItems(putInOrder(found, orderBy))}
          </AwaitedRows>
        );
      case 'period':
        return renderLink(
          item,
          getPeriodText(localFilters.period, defaultValues.period, preferences),
          () =>
            navigation.navigate(WORKSPACE_FILTERS.Period, {
              navEventScreenName,
              activeFilters: localFilters.period ?? [],
              onChange: (period) => draftFilters({ period }),
            }),
        );
      case 'serviceLinePageNumber': {
        const chosen = localFilters.serviceLinePageNumber ?? [];
        return renderLink(item, chosen.join(', ') || t('workspace.filters.keyPage.default'), () =>
          navigation.navigate(WORKSPACE_FILTERS.KeyPage, {
            navEventScreenName,
            activeFilters: chosen,
            onChange: (serviceLinePageNumber) => draftFilters({ serviceLinePageNumber }),
          }),
        );
      }
      case 'marketMOC': {
        const market = localFacetFilters.marketMOC;
        return renderLink(item, market, () =>
          navigation.navigate(WORKSPACE_FILTERS.MarketActivity, {
            navEventScreenName,
            markets: item.markets,
            activeFilters: market,
            onChange: (marketMOC) => draftFacets({ marketMOC }),
          }),
        );
      }
      case 'keyword':
        return (
          <KeywordFilterItem
            // A reset also clears a refused text, which is in no filter.
            key={resetCount}
            onChange={(keyword) => values.setLocalFilters((current) => ({ ...current, keyword }))}
            placeHolder={t('workspace.filters.search.placeholder')}
            testId="filter-item-keyword"
            title={item.Name}
            value={localFilters.keyword}
          />
        );
      case 'datePicker':
        return (
          <item.Day
            day={localFacetFilters.datePicker || null}
            market={localFacetFilters.marketMOC}
            onChange={(day) => commitFacets({ datePicker: day ?? '' })}
          />
        );
      case 'isCumulative':
        return (
          <SwitchFilterItem
            isSelected={localFacetFilters.isCumulative}
            onToggle={(isCumulative) => commitFacets({ isCumulative })}
            testId="filter-item-cumulative"
            title={t('moc.filter.cumulative.title')}
          />
        );
    }
  };

  const renderItems = (shown: readonly FilterRootItem[]) =>
    shown.map((item) => (
      <Fragment key={`${item.FilterName} ${item.Name}`}>{renderItem(item)}</Fragment>
    ));

  return (
    <KeyboardAvoidingView behavior="padding" iosOffset={80} style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled" showsVerticalScrollIndicator={isIOS}>
        <ResetFilterItem onPress={resetAll} title={t('workspace.filters.reset')} />
        {renderItems(items)}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  disabled: { opacity: 0.3 },
  loader: { padding: 3 * metrics.gridStep },
});
