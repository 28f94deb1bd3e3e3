import { dequal } from 'dequal';
import { all, call, put, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { showNotice } from '@/features/bookmarks/notices';
import {
  fetchBookmarkedWorkspaces,
  getBookmarkedWorkspaceItems,
  savedWorkspaces,
} from '@/features/bookmarks/workspaces/slice';
import { createWatchlist } from '@/features/watchlists/slice';
import { t } from '@/i18n/t';
import { getOwn } from '@/utils/getOwn';

import { withOpenTabs, withSaved, withShownData } from './joinWorkspaces';
import { manageSaga } from './manageEffects';
import { showNotification } from './notices';
import { addPublicFlag, getActiveWorkspaceData, withActivePage } from './records';
import {
  getActiveWorkspaceObject,
  getMyWorkspaces,
  getOriginalWorkspace,
  getTavrinWorkspaces,
  isWatchlistActive,
  isWorkspaceBusy,
  type WorkspaceRoot,
} from './selectors';
import { ListTab, toSelection } from './savedWatchlist';
import { saveSaga } from './saveEffects';
import { workspaceApi } from './service';
import * as actions from './slice';
import type { WorkspaceRecord } from './types';

type Actions = typeof actions;

/**
 * Closes the open workspace and loads the one with the id, or a replacement if it does not exist;
 * undefined if there is none. It shows the page that was last open on this device.
 */
function* readWorkspace(id: string) {
  yield* put(actions.setWorkspaceSpecificState({ isLoading: true, activeWorkspaceObject: null }));
  const own = yield* select(getMyWorkspaces);
  const listed = getActiveWorkspaceData(own, yield* select(getTavrinWorkspaces), id);
  if (!listed) {
    yield* put(actions.setWorkspaceSpecificState({ isLoading: false }));
    return undefined;
  }
  const { isPublic } = listed;
  const getUnsaved = ({ workspace }: WorkspaceRoot) => getOwn(workspace.unsaved, listed.id);
  const before = yield* select(getUnsaved);
  const read = yield* call(workspaceApi.fetchWorkspaceById, listed.id, isPublic);
  const now = yield* select(getUnsaved);
  const latest = withSaved(
    { ...read, isPublic },
    before?.original,
    now?.original ?? before?.workspace,
  );
  const pageIds = yield* select(({ workspace }: WorkspaceRoot) => workspace.lastOpenedPageIds);
  return withActivePage(latest, getOwn(pageIds, listed.id));
}

function* untilFree() {
  while (yield* select(isWorkspaceBusy)) yield* take('*');
}

/** Nobody has asked for it: a failure is silent, and nothing is drawn anew without a change. */
function* renewOpenWorkspace() {
  // A load that is still running may return an older state.
  yield* untilFree();
  const before = yield* select(getOriginalWorkspace);
  if (!before || before.isPublic) return;
  const read = yield* call(() => workspaceApi.fetchWorkspaceById(before.id).catch(() => null));

  yield* untilFree();
  const open = yield* select(getActiveWorkspaceObject);
  const original = yield* select(getOriginalWorkspace);
  if (!read || !open || original?.id !== before.id) return;
  const latest = withOpenTabs(withSaved({ ...read, isPublic: false }, before, original), open);
  const getContent = ({ configKey, payload }: WorkspaceRecord) => ({ configKey, payload });
  const known = getContent(withOpenTabs(original, open));
  if (dequal(getContent(withShownData(latest, original)), known)) return;
  yield* put(actions.fetchActiveWorkspacesSuccess({ activeWorkspaceData: latest }));
}

/** A failure is silent here, too, and so is an answer older than the user's own change. */
function* renewMyWorkspaces() {
  const listed = yield* select(getMyWorkspaces);
  const own = yield* call(() => workspaceApi.fetchPartialWorkspaces().catch(() => null));
  if (!own || listed !== (yield* select(getMyWorkspaces))) return;
  yield* put(actions.setWorkspaceSpecificState({ myWorkspaces: addPublicFlag(own, false) }));
}

/** The bookmarks load their own records, so that these match their own changes. */
function* readBookmarks() {
  const { fetchSuccess, fetchFail } = savedWorkspaces.actions;
  yield* put(fetchBookmarkedWorkspaces({ silent: false }));
  const outcome = yield* take([fetchSuccess, fetchFail]);
  if (fetchFail.match(outcome)) throw outcome.payload;
}

/** The workspace that is to open, if the user has saved it or not yet saved their work in it. */
const getAwaited = (state: WorkspaceRoot & Parameters<typeof getBookmarkedWorkspaceItems>[0]) => {
  const { lastOpenedWorkspaceId: id, unsaved } = state.workspace;
  const saved = getBookmarkedWorkspaceItems(state).find((item) => item.id === id);
  const name = saved?.name ?? getOwn(unsaved, id)?.workspace.configKey.name;
  return name === undefined ? undefined : { id, name };
};

function* fetchWorkspaces() {
  const awaited = yield* select(getAwaited);
  try {
    const { own, published, widgetTypes } = yield* all({
      own: call(workspaceApi.fetchPartialWorkspaces, false),
      published: call(workspaceApi.fetchPartialWorkspaces, true),
      widgetTypes: call(workspaceApi.fetchWorkspaceWidgetTypes),
      bookmarks: call(readBookmarks),
    });
    yield* put(
      actions.fetchWorkspacesSuccess({
        myWorkspaces: addPublicFlag(own, false),
        tavrinWorkspaces: addPublicFlag(published, true),
        widgetTypes,
      }),
    );
    const id = yield* select(({ workspace }: WorkspaceRoot) => workspace.lastOpenedWorkspaceId);
    const activeWorkspaceData = yield* readWorkspace(id);
    if (activeWorkspaceData)
      yield* put(actions.fetchActiveWorkspacesSuccess({ activeWorkspaceData }));
    if (awaited?.id === id && activeWorkspaceData?.id !== id) {
      const deleteType = t('workspace.dialog.workspace');
      showNotification(t('workspace.dialog.deleteSuccess', { deleteType, name: awaited.name }));
    }
  } catch (error) {
    yield* put(actions.fetchWorkspacesFail(error));
  }
}

/** Like `readWorkspace`, but if the load fails, the open workspace comes back. */
function* readOther(id: string) {
  const activeWorkspaceObject = yield* select(getActiveWorkspaceObject);
  try {
    return yield* readWorkspace(id);
  } catch (error) {
    yield* put(actions.wsQueryFail(error));
    yield* put(actions.setWorkspaceSpecificState({ activeWorkspaceObject, isLoading: false }));
    return undefined;
  }
}

type PageChoice = ReturnType<Actions['setWorkspaceActiveByWSIdAndPageId']>['payload'];

function* openPage({ workspaceId, pageId, isAsSaved = false }: PageChoice) {
  const read = yield* readOther(workspaceId);
  if (!read) return;
  if (isAsSaved) yield* put(actions.dropUnsavedChanges(read.id));
  // The menu may still list a page that was deleted elsewhere.
  if (!read.payload.pages.some(({ id }) => id === pageId))
    showNotice('workspace.openWidget.pageSelectionFailed');
  const activeWorkspaceData = withActivePage(read, pageId);
  yield* put(actions.fetchActiveWorkspacesSuccess({ activeWorkspaceData }));
}

const openings = [
  actions.fetchWorkspaces,
  actions.setWorkspaceActiveByWSIdAndPageId,
  actions.resetWorkspaceStore,
];

/**
 * Each of these cancels the others, so that a late answer opens nothing, especially not after the
 * screen was closed.
 */
function* open(action: ReturnType<(typeof openings)[number]>) {
  if (actions.fetchWorkspaces.match(action)) yield* fetchWorkspaces();
  if (actions.setWorkspaceActiveByWSIdAndPageId.match(action)) yield* openPage(action.payload);
}

/** A list that is made in the menu of a watchlist widget, or above it, is shown there. */
function* showNewList({ payload }: ReturnType<typeof createWatchlist>) {
  if (!(yield* select(isWatchlistActive))) return;
  yield* put(actions.updateWidgetData({ updatedData: toSelection(ListTab.Own, payload) }));
}

/** The effects of the bookmarks have to run, too. */
export function* workspaceSaga() {
  yield* takeLatest(openings, open);
  yield* takeLatest(actions.renewOpenWorkspace, renewOpenWorkspace);
  yield* takeLatest(actions.renewMyWorkspaces, renewMyWorkspaces);
  yield* takeEvery(createWatchlist, showNewList);
  yield* saveSaga();
  yield* manageSaga();
}
