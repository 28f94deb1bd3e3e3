import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { useAppColors } from '@/hooks/useAppColors';
import { NavigationService } from '@/hub/NavigationService';
import type { DismissOptions } from '@/hub/overlays';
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
  /** Receives the keys of the chosen lists when the sheet closes. */
  onAddToLists: (keys: string[]) => void;
  onAddToNewPress: (listNames: readonly string[], lastList?: ListEntry) => void;
  /** Receives the lists to which the item was added, if any. */
  onCloseNotification?: (newLists: readonly ListEntry[]) => void;
  onDismiss: (options: DismissOptions) => void;
  bookmarkListNames?: readonly string[];
  bookmarkItem?: { Id: string };
};

function getFirstChoice({ listsThatIncludeItem, lastList, lists }: AddToSheetProps) {
  if (listsThatIncludeItem.length > 0) return listsThatIncludeItem;
  return lastList ? [lastList] : lists;
}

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
    bookmarkItem,
    ...sheet
  } = props;
  const colors = useAppColors();
  const [chosen, setChosen] = useState<readonly ListEntry[]>();
  if (sheet.visible && !chosen) setChosen(getFirstChoice(props));
  const selection = chosen ?? [];

  const toggle = (list: ListEntry) => {
    const others = selection.filter(({ Key }) => Key !== list.Key);
    if (others.length === selection.length) {
      setChosen([...selection, { Key: list.Key, Name: list.Name }]);
    } else if (others.length > 0) {
      setChosen(others);
    } else {
      const message = t(`add-${sheetType}.notification.sheetError`);
      NavigationService.getNotificationManager()?.show({ message });
    }
  };

  const close = () => {
    const newLists = selection.filter(
      (list) => !listsThatIncludeItem.some(({ Key }) => Key === list.Key),
    );
    runOnNextFrame(() => {
      onAddToLists(selection.map(({ Key }) => Key));
      if (newLists.length > 0) onCloseNotification?.(newLists);
      onDismiss({ currentArticleId: bookmarkItem?.Id });
    });
  };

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
            setChosen(undefined);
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
            selection={selection.some(({ Key }) => Key === list.Key) ? 'selected' : 'unselected'}
            testId={sheetType}
            title={list.Name}
          />
        ))}
      </ScrollView>
    </BottomSheet>
  );
}

const styles = StyleSheet.create({ content: { paddingBottom: 4 * metrics.gridStep } });
