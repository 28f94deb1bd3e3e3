import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';

import { useFilterParams } from '@/components/filters/filterScreenParams';
import { RadioFilterItem } from '@/components/filters/items/RadioFilterItem';
import { EDGES } from '@/components/filters/TreeFilter';
import { FlatList } from '@/components/lists/FlatList';
import { metrics } from '@/theme/metrics';

import type { ChoiceParams } from './choiceParams';

/** Chooses one of a filter's values. */
export function FilterFrequency() {
  const { offered, activeFilters, onChange } = useFilterParams<ChoiceParams>();
  const [chosen, setChosen] = useState(activeFilters[0]);

  const renderRow = ({ item: name }: { item: string }) => {
    const choose = () => {
      setChosen(name);
      onChange(name);
    };
    return (
      <RadioFilterItem
        isSelected={name === chosen}
        onPress={choose}
        onToggle={choose}
        title={name}
      />
    );
  };

  return (
    <SafeAreaView edges={EDGES} style={styles.fill}>
      <FlatList
        contentContainerStyle={styles.content}
        data={offered}
        extraData={chosen}
        keyExtractor={(name) => name}
        renderItem={renderRow}
      />
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingBottom: 12 * metrics.gridStep },
});
