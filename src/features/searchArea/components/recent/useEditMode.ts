import { useState } from 'react';
import { LayoutAnimation } from 'react-native';
import { useDispatch } from 'react-redux';

import { isSameLabel, type SavedSearch } from '@/features/bookmarks/searches/savedSearch';
import { renameSavedSearch } from '@/features/bookmarks/searches/slice';
import { t } from '@/i18n/t';

/** The typed labels, by the old ones. */
type Drafts = ReadonlyMap<string, string>;

/** The error in a label, compared with those of all other searches. */
function findError(label: string, others: readonly string[]) {
  if (label.trim() === '') return t('search.savedSearch.emptyText');
  const isTaken = others.some((other) => isSameLabel(other, label));
  return isTaken ? t('search.savedSearch.errorText') : undefined;
}

/** The labels of the saved searches while they are being changed. */
export function useEditMode(searches: readonly SavedSearch[]) {
  const dispatch = useDispatch();
  const [drafts, setDrafts] = useState<Drafts>();

  const show = (next: Drafts | undefined) => {
    LayoutAnimation.configureNext(LayoutAnimation.Presets.easeInEaseOut);
    setDrafts(next);
  };

  const getValue = ({ name }: SavedSearch) => drafts?.get(name) ?? name;
  // If searches of two pages have the same label, they are renamed together.
  const getError = (saved: SavedSearch) =>
    findError(getValue(saved), searches.filter(({ name }) => name !== saved.name).map(getValue));

  return {
    isEditMode: drafts !== undefined,
    editPressDisabled: drafts !== undefined && searches.some(getError),
    getValue,
    getError,
    setValue: ({ name }: SavedSearch, text: string) =>
      setDrafts((typed) => new Map(typed).set(name, text)),
    startEditMode: () => show(new Map()),
    cancelEditMode: () => show(undefined),
    commitEditMode() {
      const changed = searches
        .map((saved) => [saved.name, getValue(saved).trim()] as const)
        .filter(([before, label]) => label !== before);
      if (changed.length > 0) dispatch(renameSavedSearch(Object.fromEntries(changed)));
      show(undefined);
    },
  };
}

export type EditMode = ReturnType<typeof useEditMode>;
