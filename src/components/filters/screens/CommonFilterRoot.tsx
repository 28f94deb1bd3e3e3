import { type NavigationProp, useNavigation } from '@react-navigation/native';
import { dequal } from 'dequal';
import { Fragment, type ReactNode, useState } from 'react';
import { StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import type { FacetFilters, FacetValue, FilterName, SearchFilters } from '@/constants/filters';
import { COMMON_FILTERS } from '@/hub/names';
import { t, tName } from '@/i18n/t';
import { isIOS } from '@/platform/device/device';
import { getOwn } from '@/utils/getOwn';

import { useToday } from '../../calendar/useToday';
import { Error } from '../../feedback/Error';
import { FlatList } from '../../lists/FlatList';
import { LineItem } from '../../rows/LineItem';
import { KeyboardAvoidingView } from '../../screen/KeyboardAvoidingView';
import { useFilterContext } from '../FilterContext';
import type { FilterScreenParams } from '../filterScreenParams';
import { type FilterListItem, getItems, type ValueScreen } from '../getItems';
import { getOrder, getSummary, SORT_BY } from '../getSummary';
import { KeywordFilterItem } from '../items/KeywordFilterItem';
import { ResetFilterItem } from '../items/ResetFilterItem';
import type { StateSelector } from '../StateSelector';
import { type FilterValues, useFilterValueWithDraft } from '../useFilterValueWithDraft';
import { type FacetSource, useOfferedFacets } from '../useOfferedFacets';
import type { FilterFacetParams } from './FilterFacet';
import type { FilterSortByParams } from './FilterSortBy';

export type CommonFilterValues = FilterValues<SearchFilters, FacetFilters>;

/** What the sheet should do after a new value. */
type FilterReaction = {
  /** Other facets will be offered, so `defaultFilters` replace the choice in the old ones. */
  resetFacetFilters?: boolean;
};

export type CommonFilterRootProps = FacetSource & {
  /** `COMMON_FILTERS` names of the wanted filters; all but the facets when there are none. */
  withFilters?: readonly string[];
  filterValuesSelector?: StateSelector<SearchFilters>;
  facetFilterValuesSelector?: StateSelector<FacetFilters | undefined>;
  /** Names of the screens and facets that come first. */
  orderBy?: readonly string[];
  /** What the screen of each filter gets as its `defaultValue`. */
  defaultValues?: { readonly [Name in FilterName]?: unknown };
  /** The facet values that "Reset All" restores. */
  defaultFilters?: FacetFilters;
  /** Called with each new value of a filter as soon as it is accepted. */
  onChangeFilter?: {
    readonly [Name in FilterName]?: { change(value: unknown): FilterReaction | void }['change'];
  };
  /** The caller's own row. */
  customFilter?: {
    renderItem?: { draw(value: unknown, setValue: (value: unknown) => void): ReactNode }['draw'];
    defaultValue?: unknown;
  };
  /** More inputs of the filter screens, by screen name. */
  filterParams?: Readonly<Record<string, object | undefined>>;
  /** Shows the values of facets as trees. */
  withHierarchy?: boolean;
  /** The part of the app that opened the sheet. */
  from?: string;
  isFromAnalyticsResearch?: boolean;
};

/** The params with which this list opens the other screens of its sheet. */
type FilterRoutes = Record<ValueScreen, FilterScreenParams<unknown>> & {
  [COMMON_FILTERS.Facets]: FilterFacetParams;
  [COMMON_FILTERS.SortBy]: FilterSortByParams;
};

const noFilters: SearchFilters = {};
const noFacetFilters: FacetFilters = {};

/** The main list of the filter sheet: a row for each filter, with what is chosen in it. */
export function CommonFilterRoot({
  withFilters,
  filterValuesSelector = () => noFilters,
  facetFilterValuesSelector = () => noFacetFilters,
  facetsSelector,
  loadFacets,
  orderBy,
  defaultValues = {},
  defaultFilters = noFacetFilters,
  onChangeFilter = {},
  customFilter = {},
  filterParams = {},
  withHierarchy,
  from,
  isFromAnalyticsResearch = false,
  onChange,
}: CommonFilterRootProps & {
  onChange: (stored: CommonFilterValues, local: CommonFilterValues) => void;
}) {
  const navigation = useNavigation<NavigationProp<FilterRoutes>>();
  const [resetCount, setResetCount] = useState(0);
  const today = useToday();
  const { isAutoApply } = useFilterContext();

  /** Tells the caller of a new value, and whether other facets will be offered after it. */
  const report = (name: string, value: unknown) =>
    isFilterName(name, onChangeFilter) && !!onChangeFilter[name]?.(value)?.resetFacetFilters;

  const {
    localFilters,
    localFacetFilters,
    setLocalFilters,
    setLocalFacetFilters,
    setDraftFilters,
    setDraftFacetFilters,
  } = useFilterValueWithDraft(
    useSelector(filterValuesSelector),
    useSelector(facetFilterValuesSelector) ?? noFacetFilters,
    {
      onChange,
      settle(accepted, previous) {
        const hasOtherFacets = Object.entries(accepted.filters)
          .filter(([name, value]) => !dequal(value, getOwn(previous.filters, name)))
          .map(([name, value]) => report(name, value))
          .includes(true);
        return hasOtherFacets ? { ...accepted, facets: defaultFilters } : accepted;
      },
    },
  );
  const source = { facetsSelector, loadFacets };
  const { facets, ...missing } = useOfferedFacets(source, localFilters);
  const items = getItems({ filters: withFilters, facets, orderBy });

  const setFilter = (name: FilterName) => (value: unknown) => {
    const update = (filters: SearchFilters) => ({ ...filters, [name]: value });
    // These two are edited in this very list.
    const isEditedHere = name === 'keyword' || name === 'custom';
    if (isEditedHere) setLocalFilters(update);
    setDraftFilters(update);

    // The others can still be left without "Done".
    if ((isEditedHere || isAutoApply) && report(name, value)) {
      setLocalFacetFilters(defaultFilters);
      setDraftFacetFilters(defaultFilters);
    }
  };

  const setFacet = (name: string, value: string | string[]) =>
    setDraftFacetFilters((current) => ({ ...current, [name]: value }));

  const resetAll = () => {
    const shown = new Set<string>(items.map(({ FilterName }) => FilterName));
    const reset = Object.fromEntries(
      Object.entries(localFilters).map(([name, value]) => {
        const next = shown.has(name) ? getResetValue(name, customFilter.defaultValue) : value;
        report(name, next);
        return [name, next];
      }),
    );
    setResetCount(resetCount + 1);
    setLocalFilters(reset);
    setDraftFilters(reset);
    setLocalFacetFilters(defaultFilters);
    setDraftFacetFilters(defaultFilters);
  };

  const openItem = (item: FilterListItem) => {
    // Drops the drafts that were left by the back arrow on another screen.
    setDraftFilters(localFilters);
    setDraftFacetFilters(localFacetFilters);

    if (item.FilterName !== 'facets') {
      navigation.navigate(item.ScreenName, {
        ...filterParams[item.ScreenName],
        navEventScreenName: item.Name,
        activeFilters: localFilters[item.FilterName] ?? [],
        onChange: setFilter(item.FilterName),
        defaultValue: defaultValues[item.FilterName],
        isFromAnalyticsResearch,
        from,
      });
      return;
    }

    const chosen = localFacetFilters[item.ScreenName];
    if (item.ScreenName === SORT_BY) {
      navigation.navigate(COMMON_FILTERS.SortBy, {
        item,
        activeFilters: getOrder(localFacetFilters),
        onChange: ({ Value }: FacetValue) => setFacet(SORT_BY, Value),
      });
    } else {
      navigation.navigate(COMMON_FILTERS.Facets, {
        navEventScreenName: item.Name,
        item,
        withHierarchy,
        activeFilters: [chosen ?? []].flat(),
        onChange: (names) => setFacet(item.ScreenName, [...names].sort()),
        isFromAnalyticsResearch,
      });
    }
  };

  const renderItem = (item: FilterListItem) => {
    const testId = `filter-item-${item.FilterName}`;

    if (item.FilterName === 'keyword') {
      return (
        <KeywordFilterItem
          // A reset also clears a refused text, which is in no filter.
          key={resetCount}
          onChange={setFilter('keyword')}
          placeHolder={t('news.filter.keyword.placeholder')}
          testId={testId}
          title={item.Name}
          value={localFilters.keyword}
        />
      );
    }
    if (item.FilterName === 'custom') {
      return (
        <Fragment key={resetCount}>
          {customFilter.renderItem?.(localFilters.custom, setFilter('custom'))}
        </Fragment>
      );
    }

    const isDisabled = from === 'archiveReports' && item.Name === 'Report Name';
    return (
      <LineItem
        disabled={isDisabled}
        onPress={() => openItem(item)}
        rightIcon="Entypo/chevron-thin-right"
        style={isDisabled && styles.disabled}
        subTitle={getSummary(item, localFilters, localFacetFilters, today)}
        testId={testId}
        title={getTitle(item)}
      />
    );
  };

  return (
    <KeyboardAvoidingView
      behavior={isIOS ? 'position' : 'padding'}
      iosOffset={80}
      style={styles.fill}
    >
      <FlatList
        ListFooterComponent={
          missing.error ? <Error error={missing.error} onRetry={missing.load} /> : null
        }
        ListHeaderComponent={
          <ResetFilterItem onPress={resetAll} title={t('filtersCommon.resetAll')} />
        }
        data={items}
        extraData={[localFilters, localFacetFilters, resetCount, today]}
        keyField="ScreenName"
        keyboardShouldPersistTaps="handled"
        renderItem={({ item }) => renderItem(item)}
      />
    </KeyboardAvoidingView>
  );
}

function getTitle(item: FilterListItem) {
  if (item.ScreenName === SORT_BY) return t('news.filter.sortBy.title');
  return tName(('DisplayName' in item && item.DisplayName) || item.Name);
}

const isFilterName = (name: string, names: object): name is FilterName =>
  Object.hasOwn(names, name);

function getResetValue(name: string, customValue: unknown = ''): unknown {
  switch (name) {
    case 'keyword':
      return '';
    case 'custom':
      return customValue;
    case 'period':
      return AppConstants.DEFAULT_NEWS_PERIOD;
    default:
      return [];
  }
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  disabled: { opacity: 0.3 },
});
