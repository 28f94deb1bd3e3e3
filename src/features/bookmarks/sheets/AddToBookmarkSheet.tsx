import { useState } from 'react';
import { useSelector } from 'react-redux';

import { AddToSheet, type ListEntry } from '@/components/sheets/AddToSheet';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

import type { BookmarkList } from '../folders';
import {
  getAllBookmarkListsThatIncludeBookmark,
  getBookmarkCategories,
  getBookmarkListNames,
  getLastBookmarkList,
} from '../selectors';
import type { AddToBookmarkParams } from '../useAddBookmark';

const toEntry = ({ id, name }: BookmarkList): ListEntry => ({ Key: id, Name: name });

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AddToBookmark]: AddToBookmarkParams;
  }
}

/** Asks in which lists to save an article. */
export function AddToBookmarkSheet({
  bookmarkItem,
  onAddToBookmark,
  ...props
}: AddToBookmarkParams & OverlayProps) {
  const [getListsOfArticle] = useState(() => getAllBookmarkListsThatIncludeBookmark(bookmarkItem));
  const lastList = useSelector(getLastBookmarkList);

  return (
    <AddToSheet
      {...props}
      bookmarkListNames={useSelector(getBookmarkListNames)}
      lastList={lastList ? toEntry(lastList) : undefined}
      lists={useSelector(getBookmarkCategories).map(toEntry)}
      listsThatIncludeItem={useSelector(getListsOfArticle).map(toEntry)}
      onAddToLists={onAddToBookmark}
      sheetType="bookmarks"
    />
  );
}
