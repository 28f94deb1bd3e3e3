import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { DropDown } from '@/components/inputs/DropDown';
import type { BookmarkList } from '@/features/bookmarks/folders';
import { getBookmarkCategories } from '@/features/bookmarks/selectors';
import { setActiveBookmarkArticle } from '@/features/bookmarks/slice';
import { metrics } from '@/theme/metrics';

/** Names are shown alike however they were typed. */
const toLabel = (name: string) => name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();

/** Chooses the list on screen. */
export function ListPicker({ listId }: { listId: BookmarkList['id'] }) {
  const dispatch = useDispatch();
  const lists = useSelector(getBookmarkCategories);

  return (
    <View style={styles.picker}>
      <DropDown
        defaultValue={listId}
        disabled={lists.length === 1}
        items={lists.map(({ id, name }) => ({ value: id, label: toLabel(name) }))}
        // The picker closes before the screen turns to another list.
        onSetValue={(id) => setTimeout(() => dispatch(setActiveBookmarkArticle(id)))}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // The picker has margins of its own.
  picker: { marginTop: -2 * metrics.gridStep, marginHorizontal: -2 * metrics.gridStep },
});
