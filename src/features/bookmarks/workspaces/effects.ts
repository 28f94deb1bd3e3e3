import { put, select, takeEvery } from 'typed-redux-saga';

import { BOOKMARKS_TABS } from '@/hub/names';
import { trackBookmark, trackDeleteBookmark } from '@/services/usage/bookmarkEvents';

import { showNotice, tellAdded, tellNotReordered, tellRemoved } from '../notices';
import { getIdKey } from '../records/itemChanges';
import { keepRecords } from '../records/keepRecords';
import {
  fetchBookmarkedWorkspaces,
  getBookmarkedWorkspaceItems,
  handleRenamedWorkspacesBookmark,
  savedWorkspaces,
  setOrderBookmarkWorkspaces,
  toggleBookmarkWorkspaceByIdName,
} from './slice';

const { change, saved, refused } = savedWorkspaces.actions;
const TAB = BOOKMARKS_TABS.WORKSPACE;
const look = { type: 'secondary' } as const;

function* toggleWorkspace({ payload }: ReturnType<typeof toggleBookmarkWorkspaceByIdName>) {
  const { workspaceId: id, workspaceName: name, showSnackbar, deletingWorkspace } = payload;
  if (!id) return;
  const key = getIdKey({ id });
  const keys = (yield* select(getBookmarkedWorkspaceItems)).map(getIdKey);
  const about = { name, showsNotice: showSnackbar, isOnly: keys.every((held) => held === key) };
  if (keys.includes(key)) yield* put(change({ kind: 'remove', key, about }));
  else if (!deletingWorkspace) yield* put(change({ kind: 'add', item: { id, name }, about }));
}

function* renameWorkspaces({ payload }: ReturnType<typeof handleRenamedWorkspacesBookmark>) {
  const names = Object.entries(payload).map(([id, name]) => [getIdKey({ id }), name] as const);
  if (names.length > 0) yield* put(change({ kind: 'rename', names: Object.fromEntries(names) }));
}

function* finishChange({ payload }: ReturnType<typeof saved>) {
  if (!('about' in payload)) return;
  const { name, showsNotice, isOnly } = payload.about;
  if (payload.kind === 'add') {
    if (isOnly) void trackBookmark(TAB, 'Workspace', name);
    if (showsNotice) yield* tellAdded('bookmarks.workspace.addToBookmarkWorkspace', TAB, look);
  } else {
    if (isOnly) void trackDeleteBookmark(TAB);
    if (showsNotice) tellRemoved('bookmarks.workspace.removeBookmarkWorkspace', look);
  }
  yield* put(fetchBookmarkedWorkspaces());
}

function* reportRefusal({ payload }: ReturnType<typeof refused>) {
  if (payload.change.kind === 'sort') tellNotReordered();
  if (!('about' in payload.change)) return;
  showNotice('bookmarks.workspace.failedToBookmark');
  yield* put(fetchBookmarkedWorkspaces());
}

export function* savedWorkspacesSaga() {
  yield* keepRecords(savedWorkspaces);
  yield* takeEvery(toggleBookmarkWorkspaceByIdName, toggleWorkspace);
  yield* takeEvery(handleRenamedWorkspacesBookmark, renameWorkspaces);
  yield* takeEvery(setOrderBookmarkWorkspaces, function* ({ payload }) {
    yield* put(change({ kind: 'sort', keys: payload.map(getIdKey) }));
  });
  yield* takeEvery(saved, finishChange);
  yield* takeEvery(refused, reportRefusal);
}
