import { useDispatch, useSelector } from 'react-redux';

import type { BookmarkList } from '@/features/bookmarks/folders';
import { getBookmarkCategories } from '@/features/bookmarks/selectors';
import { setActiveBookmarkArticle } from '@/features/bookmarks/slice';

import { FolderPicker } from './FolderPicker';

/** Names are shown in the same style, however they were typed. */
const toLabel = (name: string) => name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();

/** Lets the user choose the list of articles to show. */
export function ListPicker({ listId }: { listId: BookmarkList['id'] }) {
  const dispatch = useDispatch();
  const lists = useSelector(getBookmarkCategories);

  return (
    <FolderPicker
      folders={lists.map(({ id, name }) => ({ value: id, label: toLabel(name) }))}
      onChoose={(id) => dispatch(setActiveBookmarkArticle(id))}
      value={listId}
    />
  );
}
