import { useNavigation } from '@react-navigation/native';
import type { StackNavigationProp } from '@react-navigation/stack';
import { useState } from 'react';
import { useSelector } from 'react-redux';

import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { useFilterDraft } from '@/components/filters/useFilterDraft';
import { FlatList } from '@/components/lists/FlatList';
import { LineItem } from '@/components/rows/LineItem';
import { getFilterValue, toList } from '@/features/analytics/rules/facets';
import { getId } from '@/features/analytics/slice';
import {
  ANALYTICS_DATA_TYPES,
  FILTER_NAMES,
  TIME_PERIODS,
} from '@/features/analytics/templateConstants';
import type { FilterValues, Template } from '@/features/analytics/types';
import { useAnalyticsTemplateSelector } from '@/features/analytics/useAnalyticsTemplateSelector';
import { ANALYTICS_FILTERS } from '@/hub/names';
import { t } from '@/i18n/t';
import { mergeChanges } from '@/utils/mergeChanges';

import { useView } from '../../useTemplateRows';
import { type FilterItem, getFilterSubtitle, getFilterTitle, getItems } from '../filterItems';
import { getResetFilters, pickFilterSet } from '../filterSets';
import type { ChoiceParams } from './choiceParams';

type FilterRootProps = {
  template: Template;
  withFilters: readonly string[];
  /** Called with the applied values and the current ones. */
  onChange: (initial: FilterValues, local: FilterValues) => void;
};

/** The list of a template's filters, each with what is chosen. */
export function FilterRoot({ template, withFilters, onChange }: FilterRootProps) {
  const { dataType } = template;
  const navigation = useNavigation<StackNavigationProp<Record<string, ChoiceParams>>>();
  const { selector } = useAnalyticsTemplateSelector(getId(template));
  const applied = useSelector(selector.defaultFilters) ?? {};
  const facets = useSelector(selector.filterData) ?? [];
  const view = useView(template);
  const [ids, setIds] = useState(withFilters);
  const [isReset, setIsReset] = useState(false);

  // The latest scores have no period.
  const adjustRows = (values: FilterValues) => {
    if (dataType !== ANALYTICS_DATA_TYPES.CrudeSupplyRisk) return;
    const others = withFilters.filter((id) => id !== ANALYTICS_FILTERS.Period);
    setIds(
      values[FILTER_NAMES.TimePeriod] === TIME_PERIODS.Latest
        ? others
        : [...others, ANALYTICS_FILTERS.Period],
    );
  };

  const { local, setLocal, setDraft } = useFilterDraft(pickFilterSet(dataType, applied), {
    onChange,
    onDone: adjustRows,
    // What another device has chosen joins in once the last choice has been saved, unless the user has
    // taken back all filters meanwhile.
    follow: (current, next, previous) =>
      isReset ? current : mergeChanges(previous, current, next),
  });

  const reset = () => {
    const values = getResetFilters(template, view, facets);
    adjustRows(values);
    setIsReset(true);
    setLocal(values);
  };

  const renderRow = ({ item }: { item: FilterItem }) => {
    const { id, filterName } = item;
    const title = getFilterTitle(item, dataType);
    const value = local[filterName];
    const offered = getFilterValue(facets, filterName);

    const open = () => {
      setDraft(local);
      navigation.navigate(id, {
        navEventScreenName: filterName,
        title,
        offered,
        activeFilters: toList(value),
        isItemEmpty: Array.isArray(value) && value.length === 0,
        onChange: (next) => setDraft((draft) => ({ ...draft, [filterName]: next })),
      });
    };

    return (
      <LineItem
        onPress={open}
        rightIcon="Entypo/chevron-thin-right"
        subTitle={getFilterSubtitle(item, title, value, offered)}
        testId={`filter-item-${id}`}
        title={title}
      />
    );
  };

  return (
    <FlatList
      ListHeaderComponent={
        <ResetFilterItem onPress={reset} title={t('analyticsTemplate.filter.reset')} />
      }
      data={getItems(ids)}
      extraData={local}
      keyField="id"
      renderItem={renderRow}
    />
  );
}
