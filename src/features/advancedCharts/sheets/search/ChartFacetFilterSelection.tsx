import { dequal } from 'dequal';
import { useState } from 'react';
import { View } from 'react-native';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { HighlightedCheckboxItem } from '@/components/filters/items/HighlightedCheckboxItem';
import { SelectAllRow } from '@/components/filters/items/SelectAllRow';
import { SearchInput } from '@/components/inputs/SearchInput';
import { FlatList } from '@/components/lists/FlatList';
import { LineItem } from '@/components/rows/LineItem';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { t } from '@/i18n/t';

import type { SearchNavigation, SelectionParams } from './searchParams';
import { styles } from './styles';

/** The values of one filter: boxes to tick, or rows of which one is picked. */
export function ChartFacetFilterSelection({
  name,
  listData,
  values,
  showSelection,
  placeholder = name,
  updateSelectedValues,
  navigation,
}: SelectionParams & { navigation: SearchNavigation }) {
  const [selected, setSelected] = useState(values);
  const [searchText, setSearchText] = useState('');
  const sought = searchText.toLocaleLowerCase();

  const submit = (chosen: readonly string[]) => {
    updateSelectedValues(chosen, name);
    navigation.goBack();
  };

  const toggle = (value: string) =>
    setSelected((now) =>
      now.includes(value) ? now.filter((one) => one !== value) : [...now, value],
    );

  const renderItem = ({ item }: { item: string }) =>
    showSelection ? (
      <HighlightedCheckboxItem
        highlightText={searchText}
        isChecked={selected.includes(item)}
        onClick={() => toggle(item)}
        testId={`selection-item-${item}`}
        text={item}
      />
    ) : (
      <LineItem onPress={() => submit([item])} title={item} />
    );

  return (
    <View style={styles.fill}>
      <TextSeparator
        label={t('common.resultCount', { count: listData.length })}
        testId="filter-list-header"
      />
      {showSelection && (
        <View style={styles.padded}>
          <SearchInput
            onChangeText={setSearchText}
            placeholder={t('filtersCommon.searchPlaceHolderByName', { name: placeholder })}
            value={searchText}
          />
        </View>
      )}
      <FlatList
        ListHeaderComponent={
          showSelection ? (
            <SelectAllRow
              onClearAll={() => setSelected([])}
              onSelectAll={() => setSelected(listData)}
            />
          ) : null
        }
        data={listData.filter((value) => value.toLocaleLowerCase().includes(sought))}
        extraData={renderItem}
        keyboardShouldPersistTaps="handled"
        keyExtractor={(value) => value}
        renderItem={renderItem}
      />
      {showSelection && (
        <FilterBottomButton
          disabled={dequal(selected, values)}
          onPress={() => submit(selected)}
          title={t('filtersCommon.done')}
        />
      )}
    </View>
  );
}
