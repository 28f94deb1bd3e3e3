import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { metrics } from '@/theme/metrics';
import { hasWords } from '@/utils/straightenQuotes';

import { SearchInput } from '../inputs/SearchInput';
import { FlatList } from '../lists/FlatList';
import { KeyboardAvoidingView } from '../screen/KeyboardAvoidingView';
import { RadioFilterItem } from './items/RadioFilterItem';
import { useSpokenMatches } from './useSpokenMatches';

export type RadioFilterListProps = {
  names: readonly string[];
  /** The name that is chosen at first. */
  activeFilters?: string;
  onChange?: (name: string) => void;
  searchPlaceholder: string;
};

/** A list to search in, of which one name is chosen. */
export function RadioFilterList({
  names,
  activeFilters,
  onChange,
  searchPlaceholder,
}: RadioFilterListProps) {
  const [selected, setSelected] = useState(activeFilters);
  const [text, setText] = useState<string>();
  const query = text?.trim().toLowerCase() ?? '';
  const shown = names.filter((name) => hasWords(name, query));

  useSpokenMatches({
    isSearching: text !== undefined,
    searchText: query,
    items: names.join(),
    countMatches: () => shown.length,
  });

  const choose = (name: string) => () => {
    setSelected(name);
    onChange?.(name);
  };

  return (
    <KeyboardAvoidingView style={styles.fill}>
      <SearchInput
        onChangeText={setText}
        placeholder={searchPlaceholder}
        style={styles.field}
        value={text}
      />
      <FlatList
        contentContainerStyle={styles.content}
        data={shown.map((name) => ({ name }))}
        extraData={[selected, query]}
        keyField="name"
        keyboardShouldPersistTaps="handled"
        renderItem={({ item: { name } }) => (
          <RadioFilterItem
            highlightText={query}
            isSelected={name === selected}
            onPress={choose(name)}
            onToggle={choose(name)}
            title={name}
          />
        )}
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  field: { margin: 2 * metrics.gridStep },
  content: { paddingBottom: 12 * metrics.gridStep },
});
