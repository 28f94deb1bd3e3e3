import { useState } from 'react';
import { StyleSheet } from 'react-native';

import { type FilterScreenParams, useFilterParams } from '@/components/filters/filterScreenParams';
import { CheckboxFilterItem } from '@/components/filters/items/CheckboxFilterItem';
import { SearchInput } from '@/components/inputs/SearchInput';
import { FlatList } from '@/components/lists/FlatList';
import { KeyboardAvoidingView } from '@/components/screen/KeyboardAvoidingView';
import { Text } from '@/components/text/Text';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { type KeyPageOption, useWSCommonFilter } from '../useWSCommonFilter';

export type FilterKeyPageParams = FilterScreenParams<readonly string[]>;

/** Searches the service's key pages, and ticks those for the widget. */
export function FilterKeyPage() {
  const { activeFilters, onChange } = useFilterParams<FilterKeyPageParams>();
  const { keyPageData, setKeyPageData, keyPageError, setKeyError, getKeyPage } = useWSCommonFilter({
    initialValues: activeFilters.map((Name) => ({ Name, isSelected: true })),
  });
  const [searchText, setSearchText] = useState('');
  const [isListShown, setIsListShown] = useState(true);

  const search = async (words: string) => {
    setKeyError('');
    if (await getKeyPage(words)) setIsListShown(true);
  };

  const choose = (isSelected: (row: KeyPageOption) => boolean) => {
    const rows = keyPageData.map((row) => ({ ...row, isSelected: isSelected(row) }));
    setKeyPageData(rows);
    onChange?.(rows.filter((row) => row.isSelected).map(({ Name }) => Name));
  };

  const renderRow = ({ Name, isSelected }: KeyPageOption) => {
    const toggle = () => choose((row) => (row.Name === Name ? !isSelected : row.isSelected));
    return (
      <CheckboxFilterItem
        accessibilityLabel={Name}
        highlightText={searchText.trim().toLowerCase()}
        onPress={toggle}
        onToggle={toggle}
        selection={isSelected ? 'selected' : 'unselected'}
        testId={Name}
        title={Name}
      />
    );
  };

  return (
    <KeyboardAvoidingView style={styles.fill}>
      <SearchInput
        error={keyPageError}
        onBlur={() => setIsListShown(searchText.trim() === '')}
        onChangeText={setSearchText}
        // Cancelling the search shows the ticked key pages again.
        onCleanItems={() => setIsListShown(true)}
        onClearPress={() => setKeyError('')}
        onFocus={() => setIsListShown(false)}
        onSearch={(words) => void search(words)}
        placeholder={t('workspace.filters.keyPage.placeholder')}
        style={styles.field}
        value={searchText}
      />
      {isListShown && keyPageData.length > 0 && (
        <FlatList
          ListHeaderComponent={
            <Text
              accessibilityLabel="reset"
              accessibilityRole="button"
              brandColor="link"
              containerStyle={styles.reset}
              onPress={() => choose(() => false)}
              style={styles.resetText}
              testId="keypage-search-reset"
            >
              {t('common.reset')}
            </Text>
          }
          bounces={false}
          data={keyPageData}
          extraData={searchText}
          keyField="Name"
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => renderRow(item)}
        />
      )}
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  field: { marginHorizontal: 2 * metrics.gridStep, marginVertical: metrics.gridStep },
  reset: { justifyContent: 'center', minHeight: 48, paddingHorizontal: 2 * metrics.gridStep },
  resetText: { fontSize: 16 },
});
