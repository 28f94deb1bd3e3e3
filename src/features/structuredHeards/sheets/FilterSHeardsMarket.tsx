/*
 * Lets the reader choose among the values of one filter entry and hands the result back to the
 * screen that opened it. The entry, its offered values and the callback all come in as navigation
 * params, while the choice itself is held in local state. Leaving by any way but the bottom button
 * therefore drops what was ticked.
 */
import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { FacetHierarchyFilter } from '@/components/filters/FacetHierarchyFilter';
import { useFilterParams } from '@/components/filters/filterScreenParams';
import { RadioFilterList } from '@/components/filters/RadioFilterList';
import { mapValuesData } from '@/components/filters/screens/FilterFacet';
import { showFilterClearedWarning } from '@/components/filters/showFilterClearedWarning';
import type { FacetValue } from '@/constants/filters';
import { t, tName } from '@/i18n/t';

import { hasSameNames, listNames } from '../filterList';

export type FilterSHeardsMarketParams = {
  /** The key of the entry. */
  name: string;
  /** What is chosen when the screen opens. */
  values: readonly string[];
  listData: readonly FacetValue[];
  /** Several values can be chosen. */
  showSelection: boolean;
  /**
   * Gets the whole new choice, not the difference from the old one.
   */
  updateSelectedValues: (values: readonly string[]) => void;
};

/** The values of one entry of the filter. The choice is only passed on with "Done". */
export function FilterSHeardsMarket() {
  const { name, values, listData, showSelection, updateSelectedValues } =
    useFilterParams<FilterSHeardsMarketParams>();
  const navigation = useNavigation();
  // Starts from the params once. `values` stays as the point of comparison, so the button is
  // disabled again when the choice returns to it.
  const [selection, setSelection] = useState(values);

  // A layout effect sets the title before the screen is painted, so no other title flashes up
  // first.
  useLayoutEffect(() => navigation.setOptions({ title: tName(name) }), [navigation, name]);

  // The choice is passed on before going back, so the opener already has it when it is in front
  // again.
  const finish = () => {
    updateSelectedValues(selection);
    navigation.goBack();
  };

  return (
    <View style={styles.fill}>
      {showSelection ? (
        <FacetHierarchyFilter
          activeFilters={values}
          item={{ Name: name }}
          items={mapValuesData(listData)}
          onChange={setSelection}
          onSetIsClear={(isClear) => isClear && showFilterClearedWarning()}
        />
      ) : (
        <RadioFilterList
          activeFilters={values.join(',')}
          names={listNames(listData)}
          onChange={(market) => setSelection([market])}
          searchPlaceholder={t('moc.filter.market.searchPlaceholder')}
        />
      )}
      <FilterBottomButton
        disabled={hasSameNames(selection, values)}
        onPress={finish}
        title={t('filtersCommon.done')}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
