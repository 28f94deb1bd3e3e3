import { createAction } from '@reduxjs/toolkit';

import { createRecordKind } from '../records/createRecordKind';
import {
  createItemChanges,
  getIdKey,
  type NamedItem,
  namedItemShape,
} from '../records/itemChanges';

type About = {
  name: string;
  showsNotice: boolean;
  /** It is the first workspace that the user saves, or the last that they remove. */
  isOnly: boolean;
};

export const savedWorkspaces = createRecordKind({
  name: 'workspaces',
  actionTypes: {
    fetch: 'bookmarks/fetch-bookmarked-workspaces',
    editMode: 'bookmarks/workspaces-edit-mode',
  },
  ...createItemChanges<NamedItem, About>({
    // Workspaces were once called dashboards.
    type: 'dashboardBookmarks',
    folder: 'My Workspaces',
    item: namedItemShape,
    getKey: getIdKey,
    add: (items, item, isHeld) => (isHeld ? items : [item, ...items]),
  }),
});

export const { fetch: fetchBookmarkedWorkspaces } = savedWorkspaces.actions;
export const toggleBookmarkWorkspaceByIdName = createAction(
  'bookmark/toggle-workspace-bookmark',
  (workspaceId: string, workspaceName: string, showSnackbar = true, deletingWorkspace = false) => ({
    payload: { workspaceId, workspaceName, showSnackbar, deletingWorkspace },
  }),
);
export const setOrderBookmarkWorkspaces = createAction<NamedItem[]>(
  'bookmark/set-workspaces-order',
);
/** The new names by workspace id. */
export const handleRenamedWorkspacesBookmark = createAction<Record<string, string>>(
  'bookmark/rename-workspaces-bookmark',
);

export const getBookmarkedWorkspaceItems = savedWorkspaces.selectors.getItems;
