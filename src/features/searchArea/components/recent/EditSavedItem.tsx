import { useRef } from 'react';
import { StyleSheet } from 'react-native';

import { Input } from '@/components/inputs/Input';
import { EditableListItem } from '@/components/rows/EditableListItem';
import { Text } from '@/components/text/Text';
import { AppConstants } from '@/constants/appConstants';
import type { SavedSearch } from '@/features/bookmarks/searches/savedSearch';
import { t } from '@/i18n/t';
import { metrics } from '@/theme/metrics';

import { useDeleteSavedSearchPrompt } from '../../useDeleteSavedSearchPrompt';
import type { EditMode } from './useEditMode';

type EditSavedItemProps = {
  item: SavedSearch;
  editMode: EditMode;
  /** Gets the top of the row. */
  onFocus: (y: number) => void;
  onBlur: () => void;
  onCancelPress: () => void;
};

/** A saved search with a field for its label, and a delete button. */
export function EditSavedItem({
  item,
  editMode,
  onFocus,
  onBlur,
  onCancelPress,
}: EditSavedItemProps) {
  const askToDelete = useDeleteSavedSearchPrompt();
  const top = useRef(0);

  return (
    <EditableListItem
      isChildrenAccessibile={false}
      isParentAccessible={false}
      itemDescription={item.name}
      onDelete={() => askToDelete(item)}
      onLayout={({ nativeEvent }) => {
        top.current = nativeEvent.layout.y;
      }}
      style={styles.row}
    >
      <Input
        errorWhenFocused
        accessibilityLabel={t('search.savedSearch.placeholder')}
        autoCorrect={false}
        error={editMode.getError(item)}
        inputContainerStyle={styles.frame}
        maxLength={AppConstants.MAX_INPUT_CHARS}
        onBlur={onBlur}
        onCancelPress={(field) => {
          field.blur();
          onCancelPress();
        }}
        onChangeText={(text) => editMode.setValue(item, text)}
        onFocus={() => onFocus(top.current)}
        placeholder={t('search.savedSearch.placeholder')}
        testID="saved-search-label"
        value={editMode.getValue(item)}
      />
      <Text brandColor="fadeText" numberOfLines={1} style={styles.query}>
        {item.searchString}
      </Text>
    </EditableListItem>
  );
}

const styles = StyleSheet.create({
  row: {
    paddingTop: 1.5 * metrics.gridStep,
    paddingRight: 2 * metrics.gridStep,
    paddingLeft: metrics.gridStep / 2,
  },
  frame: { height: 48 },
  query: { marginTop: metrics.gridStep / 2, fontSize: 16 },
});
