import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { AppConstants } from '@/constants/appConstants';
import type { Facet, FacetValue } from '@/constants/filters';
import { t, tName } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { SearchInput } from '../../inputs/SearchInput';
import { KeyboardAvoidingView } from '../../screen/KeyboardAvoidingView';
import { CheckboxFilterList } from '../CheckboxFilterList';
import { FacetHierarchyFilter } from '../FacetHierarchyFilter';
import { type FilterScreenParams, useFilterParams } from '../filterScreenParams';
import { EDGES } from '../TreeFilter';

export type FilterFacetParams = FilterScreenParams<readonly string[]> & {
  item: Facet;
  /** Shows the values below values too. */
  withHierarchy?: boolean;
};

/** The values of one facet. */
export function FilterFacet() {
  const params = useFilterParams<FilterFacetParams>();
  const { item, withHierarchy, activeFilters, onChange, onSetIsClear } = params;
  const navigation = useNavigation();
  const [search, setSearch] = useState('');
  const [searchTriggered, setSearchTriggered] = useState(false);
  const items = mapValuesData(item.Values);

  useLayoutEffect(() => {
    navigation.setOptions({
      title: tName(item.DisplayName ?? item.Name?.replaceAll('_', ' ') ?? ''),
    });
  }, [navigation, item]);

  if (withHierarchy) return <FacetHierarchyFilter {...params} items={items} />;

  const handleSearch = (text: string) => {
    setSearch(text);
    setSearchTriggered(true);
  };

  return (
    <SafeAreaView edges={EDGES} style={styles.fill}>
      {items.length > AppConstants.MAX_FACET_ITEMS && (
        <SearchInput
          onChangeText={handleSearch}
          placeholder={t('filtersCommon.searchPlaceholder')}
          style={styles.search}
          value={search}
        />
      )}
      <KeyboardAvoidingView style={styles.fill}>
        <CheckboxFilterList
          activeFilters={activeFilters}
          items={items}
          onChange={onChange}
          onSetIsClear={onSetIsClear}
          searchText={search.trim().toLowerCase()}
          searchTriggered={searchTriggered}
        />
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

type FacetEntry = { Name: string; Key: string; Children: FacetEntry[] };

/** The values of a facet as the entries of a filter. */
export const mapValuesData = (values: readonly FacetValue[]): FacetEntry[] =>
  values.map(({ Value, Count, Child = [] }) => ({
    Name: Value,
    Key: `${Value}-${Count}`,
    Children: mapValuesData(Child),
  }));

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { marginHorizontal: 2 * metrics.gridStep, marginBottom: metrics.gridStep },
});
