/*
 * Draws the list of filter entries and passes the edited list on when it is applied. All editing
 * state lives in `useStructuredHeardsFilter`; each row reads an entry from its `facetList` and
 * reports changes through `updateSelectedValues`. Keywords are typed in place, while periods and
 * names are chosen on screens that get a callback as a navigation param. The caller sees nothing
 * of the edits until the bottom button is pressed.
 */
import { type NavigationProp, useIsFocused, useNavigation } from '@react-navigation/native';
import { Fragment } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { useSelector } from 'react-redux';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { Error } from '@/components/feedback/Error';
import { Loader } from '@/components/feedback/Loader';
import { KeywordFilterItem } from '@/components/filters/items/KeywordFilterItem';
import { ResetFilterItem } from '@/components/filters/items/ResetFilterItem';
import { LineItem } from '@/components/rows/LineItem';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '@/features/workspace/constants';
import type { FilterPeriodParams } from '@/features/workspace/filters/components/FilterPeriod';
import { getPeriodText } from '@/features/workspace/filters/rows';
import { periods } from '@/features/workspace/periods';
import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { WORKSPACE_FILTERS } from '@/hub/names';
import { t, tName } from '@/i18n/t';
import { getPreferences } from '@/store/user/getPreferences';
import { metrics } from '@/theme/metrics';

import type { FilterEntry, FilterList } from '../filterList';
import { useStructuredHeardsFilter } from '../useStructuredHeardsFilter';
import type { FilterSHeardsMarketParams } from './FilterSHeardsMarket';

type StructuredHeardsFilterRootProps = {
  activeFilter?: FilterList;
  onApplyFilters: (filters: FilterList) => void;
};

/**
 * Ties each route to its params, so that a call of `navigate` below with a missing or wrong param
 * does not compile.
 */
type FilterRoutes = {
  [WORKSPACE_FILTERS.StructuredHeardsFacets]: FilterSHeardsMarketParams;
  [WORKSPACE_FILTERS.Period]: FilterPeriodParams;
};

/** The first screen of the filter: a row for each entry, with what is chosen in it. */
export function StructuredHeardsFilterRoot({
  activeFilter,
  onApplyFilters,
}: StructuredHeardsFilterRootProps) {
  const navigation = useNavigation<NavigationProp<FilterRoutes>>();
  const preferences = useSelector(getPreferences);
  // The rest object keeps the hook's `updateSelectedValues` apart from the param of the same name
  // that is passed to the facets screen.
  const { facetList, isLoading, error, retry, isUntouched, isSubmitEnable, ...filter } =
    useStructuredHeardsFilter({ activeFilter });
  const { updateSelectedValues, resetAll } = filter;
  // On the screens of the names, some may have been ticked.
  const isInFront = useIsFocused();
  // Ticks on a covering screen are in that screen's own state and do not show in `isUntouched`, so
  // being covered counts as unsaved work too.
  useUnsavedWork(!isUntouched || !isInFront);

  // Without `open` the row is disabled, faded and has no arrow.
  const renderLink = (key: string, subTitle: string, open?: () => void) => (
    <LineItem
      disabled={!open}
      onPress={open}
      rightIcon={open && 'Entypo/chevron-thin-right'}
      style={!open && styles.disabled}
      subTitle={subTitle}
      testId={`filter-item-${key}`}
      title={tName(key)}
    />
  );

  // Chooses the row by key: the period and the keyword have their own kinds, and all other entries
  // open the list of names. Entries without `allValues` count as offering nothing.
  const renderEntry = ({ key, values, allValues = [] }: FilterEntry) => {
    if (key === KEYS.period) {
      return renderLink(key, getPeriodText(values, undefined, preferences), () =>
        navigation.navigate(WORKSPACE_FILTERS.Period, {
          activeFilters: values,
          defaultTimePeriod: periods,
          fromSHeards: true,
          // An empty period may be passed here: the hook replaces it with its preset.
          onDone: (period) => updateSelectedValues({ key, values: period }),
        }),
      );
    }
    // The text is kept as a list of one, the shape that all entries share, and is joined again for
    // display.
    if (key === KEYS.keyWord) {
      return (
        <KeywordFilterItem
          onChange={(keyword) => updateSelectedValues({ key, values: [keyword] })}
          placeHolder={t('workspace.filters.search.placeholder')}
          testId={`filter-item-${key}`}
          title={tName(key)}
          value={values.join(',')}
        />
      );
    }
    // The market is chosen from a radio list, one at a time; the other names can be ticked
    // together.
    const isMarket = key === KEYS.Market;
    const open = () =>
      navigation.navigate(WORKSPACE_FILTERS.StructuredHeardsFacets, {
        name: key,
        values,
        listData: allValues,
        showSelection: !isMarket,
        updateSelectedValues: (names) => updateSelectedValues({ key, values: names }),
      });
    // With nothing to choose from, for instance while the market names are loading, the row stays
    // closed.
    const isOffered = allValues.length > 0;
    // With nothing chosen, a market that can be picked asks for a choice, as there is no search
    // without one. An empty Geography means all places, and says so.
    const none = isMarket && isOffered ? 'common.selectMsg' : 'filtersCommon.allTitle';
    // An empty list joins to an empty string, which is falsy, so the text for no choice takes its
    // place.
    return renderLink(key, values.join(', ') || t(none), isOffered ? open : undefined);
  };

  return (
    <KeyboardAvoidingView behavior="padding" iosOffset={80} style={styles.fill}>
      <ScrollView keyboardShouldPersistTaps="handled">
        <ResetFilterItem onPress={resetAll} title={t('filtersCommon.resetAll')} />
        {facetList.map((entry) => (
          <Fragment key={entry.key}>{renderEntry(entry)}</Fragment>
        ))}
        {isLoading && <Loader style={styles.loader} />}
        {error && <Error error={error} onRetry={retry} />}
      </ScrollView>
      <FilterBottomButton
        disabled={!isSubmitEnable}
        onPress={() => onApplyFilters(facetList)}
        title={t('filtersCommon.apply')}
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  disabled: { opacity: 0.5 },
  loader: { padding: 3 * metrics.gridStep },
});
