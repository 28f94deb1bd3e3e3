import type { Dispatch, SetStateAction } from 'react';

import { HighlightedCheckboxItem } from '@/components/filters/items/HighlightedCheckboxItem';
import { SelectAllRow } from '@/components/filters/items/SelectAllRow';
import { FlatList } from '@/components/lists/FlatList';
import { LineItem } from '@/components/rows/LineItem';
import { tName } from '@/i18n/t';
import { hasWords } from '@/utils/straightenQuotes';

type Values = readonly string[];

type ChartFacetFilterSelectionListProps = {
  listData: Values;
  searchValue: string;
  selectedData: Values;
  /** False where one value is picked with one tap. */
  showSelection: boolean;
  handleSubmitPress: (values: Values) => void;
  updateSelectedState: Dispatch<SetStateAction<Values>>;
};

/** The values of a filter that contain the searched text. */
export function ChartFacetFilterSelectionList({
  listData,
  searchValue,
  selectedData,
  showSelection,
  handleSubmitPress,
  updateSelectedState,
}: ChartFacetFilterSelectionListProps) {
  const toggle = (value: string) =>
    updateSelectedState((now) =>
      now.includes(value) ? now.filter((one) => one !== value) : [...now, value],
    );

  const renderItem = ({ item }: { item: string }) =>
    showSelection ? (
      <HighlightedCheckboxItem
        highlightText={searchValue}
        isChecked={selectedData.includes(item)}
        onClick={() => toggle(item)}
        testId={`selection-item-${item}`}
        text={item}
      />
    ) : (
      <LineItem onPress={() => handleSubmitPress([item])} title={tName(item)} />
    );

  return (
    <FlatList
      ListHeaderComponent={
        showSelection ? (
          <SelectAllRow
            onClearAll={() => updateSelectedState([])}
            onSelectAll={() => updateSelectedState(listData)}
          />
        ) : null
      }
      data={listData.filter((value) => hasWords(value, searchValue))}
      extraData={renderItem}
      keyboardShouldPersistTaps="handled"
      keyExtractor={(value) => value}
      renderItem={renderItem}
    />
  );
}
