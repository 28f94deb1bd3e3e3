import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useUnsavedWork } from '@/hooks/context/useUnsavedWork';
import { useAppColors } from '@/hooks/useAppColors';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';
import { runOnNextFrame } from '@/platform/device/appLife';
import { metrics } from '@/theme/metrics';

import { CheckboxFilterItem } from '../filters/items/CheckboxFilterItem';
import { LineItem } from '../rows/LineItem';
import { BottomSheet, type BottomSheetProps } from './BottomSheet';

/** A list of the user, as the sheet offers it. */
export type ListEntry = { Key: string; Name: string };

export type AddToSheetProps = Omit<BottomSheetProps, 'onDismiss'> & {
  /** What the lists hold; chooses the wording. */
  sheetType: 'bookmarks' | 'watchlist';
  lists: readonly ListEntry[];
  listsThatIncludeItem: readonly ListEntry[];
  /** The list used last. */
  lastList?: ListEntry;
  /**
   * Receives the keys of the chosen lists when the sheet closes or gives way to the dialog for a new
   * list, unless they are those that hold the item already.
   */
  onAddToLists: (keys: string[]) => void;
  onAddToNewPress: (listNames: readonly string[], lastList?: ListEntry) => void;
  /** Receives the lists to which the item was added, if any. */
  onCloseNotification?: (newLists: readonly ListEntry[]) => void;
  onDismiss: () => void;
  bookmarkListNames?: readonly string[];
};

/** The lists that are ticked for an item that stands in none. */
const getProposal = ({ listsThatIncludeItem, lastList, lists }: AddToSheetProps) => {
  if (listsThatIncludeItem.length > 0) return [];
  return lastList ? [lastList] : lists;
};

const isAmong = (lists: readonly ListEntry[], { Key }: ListEntry) =>
  lists.some((list) => list.Key === Key);

const without = (lists: readonly ListEntry[], gone: readonly ListEntry[]) =>
  lists.filter((list) => !isAmong(gone, list));

/** What the sheet changes. Another device may change the other lists while it is open. */
type Ticks = {
  added: readonly ListEntry[];
  removed: readonly ListEntry[];
  /** They are no longer only the proposal. */
  isChosen?: boolean;
};

/** Asks in which of the user's lists to save an item. Closing the sheet confirms the choice. */
export function AddToSheet(props: AddToSheetProps) {
  const {
    sheetType,
    lists,
    listsThatIncludeItem,
    lastList,
    onAddToLists,
    onAddToNewPress,
    onCloseNotification,
    onDismiss,
    bookmarkListNames = [],
    ...sheet
  } = props;
  const colors = useAppColors();
  const [ticks, setTicks] = useState<Ticks>();
  if (sheet.visible && !ticks) setTicks({ added: getProposal(props), removed: [] });
  const { added = [], removed = [] } = ticks ?? {};
  const newLists = without(added, listsThatIncludeItem);
  const selection = [...without(listsThatIncludeItem, removed), ...newLists];
  const isChanged = selection.length !== listsThatIncludeItem.length || newLists.length > 0;
  useUnsavedWork(Boolean(ticks?.isChosen) && isChanged);

  const toggle = ({ Key, Name }: ListEntry) => {
    const list = { Key, Name };
    if (!isAmong(selection, list)) {
      setTicks({ added: [...added, list], removed: without(removed, [list]), isChosen: true });
    } else if (selection.length > 1) {
      setTicks({ added: without(added, [list]), removed: [...removed, list], isChosen: true });
    } else {
      const message = t(`add-${sheetType}.notification.sheetError`);
      NavigationService.getNotificationManager()?.show({ message });
    }
  };

  const confirm = () => {
    if (isChanged) onAddToLists(selection.map(({ Key }) => Key));
  };

  const close = () =>
    runOnNextFrame(() => {
      confirm();
      if (newLists.length > 0) onCloseNotification?.(newLists);
      onDismiss();
    });

  return (
    <BottomSheet
      {...sheet}
      onDismiss={close}
      title={t(`add-${sheetType}.addToWatchlist`)}
      withCloseButton
    >
      <ScrollView contentContainerStyle={styles.content}>
        <LineItem
          onPress={() => {
            // The sheet may not come back.
            if (ticks?.isChosen) confirm();
            setTicks(undefined);
            onAddToNewPress(bookmarkListNames, lastList);
          }}
          testId={`add-to-new-${sheetType}-button`}
          title={t(`add-${sheetType}.addToNew`)}
          titleStyle={{ color: colors.link }}
        />
        {lists.map((list) => (
          <CheckboxFilterItem
            key={list.Key}
            accessibilityLabel={list.Name}
            onPress={() => toggle(list)}
            onToggle={() => toggle(list)}
            selection={isAmong(selection, list) ? 'selected' : 'unselected'}
            testId={sheetType}
            title={list.Name}
          />
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 4 * metrics.gridStep } });
