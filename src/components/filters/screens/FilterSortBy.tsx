import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import type { Facet, FacetValue } from '@/constants/filters';
import { tName } from '@/i18n/t';

import { FlatList } from '../../lists/FlatList';
import { KeyboardAvoidingView } from '../../screen/KeyboardAvoidingView';
import { useFilterParams } from '../filterScreenParams';
import { RadioFilterItem } from '../items/RadioFilterItem';
import { EDGES } from '../TreeFilter';

export type FilterSortByParams = {
  /** The facet whose values are the orders. */
  item: Facet;
  activeFilters: string;
  onChange: (value: FacetValue) => void;
};

/** The order of a list. */
export function FilterSortBy() {
  const { item, activeFilters, onChange } = useFilterParams<FilterSortByParams>();
  const [chosen, setChosen] = useState(activeFilters);

  const choose = (value: FacetValue) => () => {
    setChosen(value.Value);
    onChange(value);
  };

  return (
    <SafeAreaView edges={EDGES} style={styles.fill}>
      <KeyboardAvoidingView style={styles.fill}>
        <FlatList
          data={item.Values}
          extraData={chosen}
          keyField="Value"
          renderItem={({ item: value }) => (
            <RadioFilterItem
              isSelected={value.Value === chosen}
              onPress={choose(value)}
              onToggle={choose(value)}
              title={tName(value.Value)}
            />
          )}
        />
      </KeyboardAvoidingView>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
