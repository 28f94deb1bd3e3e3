import { useIsFocused } from '@react-navigation/native';
import { useIsMutating } from '@tanstack/react-query';
import { Fragment, type ReactElement, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { useDispatch, useSelector } from 'react-redux';

import { Empty } from '@/components/feedback/Empty';
import { FailedLoad } from '@/components/feedback/FailedLoad';
import { Loader } from '@/components/feedback/Loader';
import { PagingFlatList } from '@/components/lists/PagingFlatList';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import { useScrollingHeader } from '@/components/screen/useScrollingHeader';
import { t, tName } from '@/i18n/t';

import { FolderPicker } from '../FolderPicker';
import { useListInsets } from '../useListInsets';
import { useRequestedTab } from '../useRequestedTab';
import { type KindTab, kindTabs } from './kindTabs';
import { useDraggedOrder } from './useDraggedOrder';

/** The props that the list passes to each of its rows. */
export type RowProps = {
  tab: KindTab;
  isEditing: boolean;
  drag?: () => void;
  onDelete: () => void;
};

type CommonBookmarkListProps<Item> = {
  tab: KindTab;
  /** The items of the current folder. */
  items: Item[];
  getKey: (item: Item) => string;
  /** The folders from which the user can choose. Without it, the first one is shown. */
  choice?: { folders: string[]; folder: string; onChoose: (folder: string) => void };
  renderRow: (item: Item, row: RowProps) => ReactElement;
  onDelete: (item: Item) => void;
  /** Called when the editing ends. */
  onChangeOrder: (items: Item[]) => void;
};

const SafeArea = SafeAreaViewHOC(Fragment);

/**
 * The tab of one kind of saved items. While a query whose key is the tab's name is running, it
 * shows a loader.
 */
export function CommonBookmarkList<Item>({
  tab,
  items,
  getKey,
  choice,
  renderRow,
  onDelete,
  onChangeOrder,
}: CommonBookmarkListProps<Item>) {
  const { fetch, setEditMode, ...kind } = kindTabs[tab];
  const dispatch = useDispatch();
  const insets = useListInsets();
  const moveHeader = useScrollingHeader();
  const isEditing = useSelector(kind.isEditing);
  const isRead = useSelector(kind.isRead);
  const hasFailed = useSelector(kind.hasFailed);
  const [firstFolder = ''] = useSelector(kind.getFolderNames);
  const isLookingUp = useIsMutating({ mutationKey: [tab] }) > 0;
  const { folders = [firstFolder], folder = firstFolder, onChoose } = choice ?? {};
  useRequestedTab(tab);
  const { rows, drop } = useDraggedOrder({
    items,
    getKey,
    sitting: isEditing && folder,
    save: onChangeOrder,
  });

  useEffect(() => {
    dispatch(fetch());
  }, [dispatch, fetch]);

  const canEdit = useIsFocused() && items.length > 0;
  useEffect(() => {
    if (canEdit) return () => void dispatch(setEditMode(false));
  }, [canEdit, dispatch, setEditMode]);

  const remove = (item: Item) => {
    if (items.length === 1) dispatch(setEditMode(false));
    onDelete(item);
  };

  if (items.length === 0 && hasFailed) {
    return <FailedLoad onRetry={() => dispatch(fetch())} testId="bookmark-common-error" />;
  }
  if (items.length === 0 && !isRead) return <Loader style={styles.fill} />;
  if (items.length === 0) {
    const title = t('bookmarks.list.empty.emptyContent');
    return <Empty accessibilityLabel={title} testId="bookmark-search-empty" title={title} />;
  }
  return (
    <SafeArea>
      <PagingFlatList
        ListHeaderComponent={
          <FolderPicker
            folders={folders.map((name) => ({ value: name, label: tName(name) }))}
            onChoose={(name) => onChoose?.(name)}
            value={folder}
          />
        }
        contentContainerStyle={insets}
        data={rows.map((item) => ({ key: getKey(item), item }))}
        flatListComponent="draggable"
        keyField="key"
        onDragEnd={({ data }) => drop(data.map(({ item }) => item))}
        onLoad={() => dispatch(fetch())}
        onScroll={isEditing ? undefined : moveHeader}
        progressViewOffset={insets.paddingTop}
        refreshEnabled={!isEditing}
        renderItem={({ item: { item }, drag }) =>
          renderRow(item, { tab, isEditing, drag, onDelete: () => remove(item) })
        }
      />
      {isLookingUp && (
        <View style={styles.loader}>
          <Loader />
        </View>
      )}
    </SafeArea>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  loader: { position: 'absolute', inset: 0, alignItems: 'center', justifyContent: 'center' },
});
