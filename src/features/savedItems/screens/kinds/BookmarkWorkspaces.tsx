import { useDispatch, useSelector } from 'react-redux';

import { getIdKey } from '@/features/bookmarks/records/itemChanges';
import {
  getBookmarkedWorkspaceItems,
  setOrderBookmarkWorkspaces,
  toggleBookmarkWorkspaceByIdName,
} from '@/features/bookmarks/workspaces/slice';
import { setWorkspaceSpecificState } from '@/features/workspace/slice';
import { BOOKMARKS_TABS, MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { CommonBookmarkItem } from './CommonBookmarkItem';
import { CommonBookmarkList } from './CommonBookmarkList';

/** The tab of the saved workspaces. */
export function BookmarkWorkspaces() {
  const dispatch = useDispatch();
  const openWorkspace = (lastOpenedWorkspaceId: string) => {
    dispatch(setWorkspaceSpecificState({ lastOpenedWorkspaceId }));
    NavigationService.navigate(MENU_ROUTES.Workspace);
  };

  return (
    <CommonBookmarkList
      getKey={getIdKey}
      items={useSelector(getBookmarkedWorkspaceItems)}
      onChangeOrder={(workspaces) => dispatch(setOrderBookmarkWorkspaces(workspaces))}
      onDelete={({ id, name }) => {
        dispatch(toggleBookmarkWorkspaceByIdName(id, name));
        void trackDeleteBookmark(BOOKMARKS_TABS.WORKSPACE);
      }}
      renderRow={({ id, name }, row) => (
        <CommonBookmarkItem {...row} onPress={() => openWorkspace(id)} title={name} />
      )}
      tab={BOOKMARKS_TABS.WORKSPACE}
    />
  );
}
