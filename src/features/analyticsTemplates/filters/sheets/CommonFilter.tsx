import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { CheckboxFilterList } from '@/components/filters/CheckboxFilterList';
import { useFilterParams } from '@/components/filters/filterScreenParams';
import { showFilterClearedWarning } from '@/components/filters/showFilterClearedWarning';
import { EDGES } from '@/components/filters/TreeFilter';
import { SearchInput } from '@/components/inputs/SearchInput';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { FILTER_NAMES } from '@/features/analytics/templateConstants';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';
import { compareValues, isSameName } from '@/utils/compare';
import { getOwn } from '@/utils/getOwn';

import type { ChoiceParams } from './choiceParams';

/** For the list of checkboxes an empty list means "all". */
const NOTHING = [''];

const isSame = (name: string) => (other: string) => isSameName(name, other);
const byUpperCase = (one: string, other: string) =>
  compareValues(one.toUpperCase(), other.toUpperCase());

const searchNames: Record<string, string> = {
  [FILTER_NAMES.Sector]: 'key sector',
  [FILTER_NAMES.GroupName]: 'group name',
};

/** Chooses any number of a filter's values, but at least one. */
export function CommonFilter() {
  const { navEventScreenName, title, offered, activeFilters, isItemEmpty, onChange } =
    useFilterParams<ChoiceParams>();
  const [chosen, setChosen] = useState(isItemEmpty ? NOTHING : activeFilters);
  const [search, setSearch] = useState<string>();

  const choose = (names: string[]) => {
    setChosen(names.length > 0 ? names : NOTHING);
    onChange(names.length > 0 ? names : [...activeFilters]);
    if (names.length === 0) showFilterClearedWarning();
  };

  // A stored name that is no longer offered has no checkbox to untick.
  const ticked = chosen.filter((one) => offered.some(isSame(one)));
  const leaveOut = (names: string[]) => ticked.filter((one) => !names.some(isSame(one)));
  const add = (names: string[]) => choose([...leaveOut(names), ...names].sort(byUpperCase));

  const toggle = (name: string) => {
    const others = leaveOut([name]);
    if (others.length < ticked.length) choose(others);
    else add([name]);
  };

  return (
    <SafeAreaView edges={EDGES} style={styles.fill}>
      <SearchInput
        onChangeText={setSearch}
        placeholder={t('analyticsTemplate.searchPlaceholder', {
          name: getOwn(searchNames, navEventScreenName) ?? title.toLowerCase(),
        })}
        style={styles.search}
        value={search ?? ''}
      />
      <KeyboardAvoidingView style={styles.fill}>
        <CheckboxFilterList
          activeFilters={chosen.map((name) => offered.find(isSame(name)) ?? name)}
          items={offered.map((Name) => ({ Name }))}
          onClearBtnPress={(found) => choose(leaveOut(found))}
          onItemChange={toggle}
          onSelectPress={add}
          searchText={search?.trim().toLowerCase()}
          searchTriggered={search !== undefined}
        />
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  search: { marginHorizontal: 2 * metrics.gridStep, marginBottom: 2 * metrics.gridStep },
});
