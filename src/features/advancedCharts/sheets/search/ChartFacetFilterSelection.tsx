import { dequal } from 'dequal';
import { useState } from 'react';
import { View } from 'react-native';

import { FilterBottomButton } from '@/components/buttons/FilterBottomButton';
import { SearchInput } from '@/components/inputs/SearchInput';
import { TextSeparator } from '@/components/rows/TextSeparator';
import { t, tName } from '@/i18n/t';

import { ChartFacetFilterSelectionList } from './ChartFacetFilterSelectionList';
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

  const submit = (chosen: readonly string[]) => {
    updateSelectedValues(chosen, name);
    navigation.goBack();
  };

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
            placeholder={t('filtersCommon.searchPlaceHolderByName', {
              name: tName(placeholder),
            })}
            value={searchText}
          />
        </View>
      )}
      <ChartFacetFilterSelectionList
        handleSubmitPress={submit}
        listData={listData}
        searchValue={searchText}
        selectedData={selected}
        showSelection={showSelection}
        updateSelectedState={setSelected}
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
