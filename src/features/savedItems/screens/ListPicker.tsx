import { useDispatch, useSelector } from 'react-redux';

import type { BookmarkList } from '@/features/bookmarks/folders';
import { getBookmarkCategories } from '@/features/bookmarks/selectors';
import { setActiveBookmarkArticle } from '@/features/bookmarks/slice';

import { FolderPicker } from './FolderPicker';

/** Names are shown alike however they were typed. */
const toLabel = (name: string) => name.charAt(0).toUpperCase() + name.slice(1).toLowerCase();

/** Chooses the list of articles on screen. */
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
