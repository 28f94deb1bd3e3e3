import { dequal } from 'dequal';
import { all, call, put, select, take, takeEvery, takeLatest } from 'typed-redux-saga';

import { showNotice } from '@/features/bookmarks/notices';
import {
  fetchBookmarkedWorkspaces,
  getBookmarkedWorkspaceItems,
  handleRenamedWorkspacesBookmark,
  savedWorkspaces,
  toggleBookmarkWorkspaceByIdName,
} from '@/features/bookmarks/workspaces/slice';
import { waitForLayoutSaves } from '@/features/charts/layoutSaves';
import { createWatchlist } from '@/features/watchlists/slice';
import type { NotificationAction } from '@/hub/hosts';
import { getStore } from '@/hub/appStore';
import { MENU_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom, type Place } from '@/hub/place';
import { t } from '@/i18n/t';
import { isNotFound } from '@/services/http/callEnd';
import { BottomOffset } from '@/theme/metrics';
import { getOwn } from '@/utils/getOwn';

import { joinWorkspaces, withOpenTabs, withSaved, withShownData } from './joinWorkspaces';
import {
  addPublicFlag,
  createNewWSObject,
  getActiveWorkspaceData,
  renameWorkspaceObject,
  setActivePageIdForPatch,
  withActivePage,
} from './records';
import {
  getActiveWorkspaceObject,
  getMyWorkspaces,
  getOriginalWorkspace,
  getTavrinWorkspaces,
  getWorkspaceObjById,
  isAnyWorkspaceExists,
  isWatchlistActive,
  isWorkspaceBusy,
  type WorkspaceRoot,
} from './selectors';
import { ListTab, toSelection } from './savedWatchlist';
import { workspaceApi } from './service';
import * as actions from './slice';
import { LoaderType, MANAGE_APPLY_LOADER, type WorkspaceBody, type WorkspaceRecord } from './types';

type Actions = typeof actions;

const setSaving = (isSaving: boolean) => put(actions.setWorkspaceSpecificState({ isSaving }));
const setLoader = (name: string, isOn: boolean) =>
  put(actions.patchWorkspaceLoaders({ [name]: isOn }));

/** A notice, shown above the workspace's menu bar. */
const showNotification = (message: string, offered: NotificationAction[] = []) =>
  NavigationService.getNotificationManager()?.show({
    type: 'secondary',
    message,
    bottom: BottomOffset.large,
    actions: offered,
  });

const showWithManage = (message: string) =>
  showNotification(message, [
    {
      title: t('workspace.manage'),
      onPress: () =>
        NavigationService.getOverlayManager()?.show({ id: Overlays.WorkspaceManageMenu }),
    },
  ]);

const tellNotRenamed = (renameType: string) =>
  NavigationService.getNotificationManager()?.show({
    message: t('workspace.dialog.renameFailed', { renameType }),
  });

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

/** Opens it, if the area is open; otherwise the area does so when it opens. */
function showWorkspace(lastOpenedWorkspaceId: string) {
  const { dispatch, getState } = getStore();
  dispatch(actions.setWorkspaceSpecificState({ lastOpenedWorkspaceId }));
  // Leaving the area clears the store.
  if (isWorkspaceBusy(getState()) || isAnyWorkspaceExists(getState())) {
    NavigationService.getOverlayManager()?.hide({ hideAll: true });
    dispatch(actions.fetchWorkspaces());
  } else {
    NavigationService.navigate(MENU_ROUTES.Workspace);
  }
}

type Made = {
  body: WorkspaceBody;
  /** Its unsaved changes are saved only in its copy, which takes its place. */
  original?: WorkspaceRecord;
  place: Place;
  onMade?: (isMade: boolean) => void;
  notify: () => void;
};

/**
 * The open workspace stays as it is until the new one exists, so a failure loses no work. If the user
 * has gone on working in it meanwhile, a notice offers the new one.
 */
function* createAndOpen({ body, original, place, onMade, notify }: Made) {
  yield* setSaving(true);
  const id = yield* call(workspaceApi.createNewWorkspace, body);
  yield* call(waitForLayoutSaves);
  // Who has no workspace yet cannot be taken away from one.
  const isFirst = (yield* select(isWorkspaceBusy)) && !(yield* select(isAnyWorkspaceExists));
  const isInFront = isFirst || place.isInFront();
  if (isInFront) {
    if (original) yield* put(actions.saveWorkspaceSuccess({ workspace: original }));
    showWorkspace(id);
  } else {
    openFrom(place, body.configKey.name, () => showWorkspace(id));
  }
  yield* setSaving(false);
  onMade?.(isInFront);
  if (isInFront) notify();
}

function* createWorkspace({ payload: { name, onMade } }: ReturnType<Actions['createWorkspace']>) {
  const values = { newWorkspaceName: name };
  const notify = () => showNotification(t('workspace.dialog.createSuccess', values));
  try {
    yield* createAndOpen({ body: createNewWSObject(name), place: getPlace(), onMade, notify });
  } catch {
    yield* setSaving(false);
    onMade?.(false);
    showNotification(t('workspace.dialog.createfail', values));
  }
}

type NewName = Omit<Extract<actions.SaveRequest, { isItSaveAs: true }>, 'isItSaveAs'>;

function* saveCopy(original: WorkspaceRecord, { workspaceName, onMade }: NewName, place: Place) {
  const body = setActivePageIdForPatch(renameWorkspaceObject(original, workspaceName));
  const notify = () => showWithManage(t('workspace.saveDialog.saveNewSuccess', { workspaceName }));
  try {
    yield* createAndOpen({ body, original, place, onMade, notify });
  } catch {
    yield* setSaving(false);
    onMade?.(false);
    showNotification(t('workspace.saveDialog.saveNewFailed'));
  }
}

function* saveChanges(original: WorkspaceRecord, workspace: WorkspaceRecord) {
  yield* setSaving(true);
  const join = (latest: WorkspaceRecord) => joinWorkspaces(original, workspace, latest);
  const saved = yield* call(workspaceApi.changeWorkspace, workspace.id, join);
  yield* put(actions.saveWorkspaceSuccess({ workspace, saved }));
  yield* call(waitForLayoutSaves);
  yield* setSaving(false);
  showWithManage(t('workspace.saveDialog.updateWsSuccess'));
}

function* saveWorkspace({ payload }: ReturnType<Actions['saveWorkspace']>) {
  const place = getPlace();
  const workspace = yield* select(getActiveWorkspaceObject);
  const original = yield* select(getOriginalWorkspace);
  if (!workspace || !original) return;
  if (payload.isItSaveAs) {
    yield* saveCopy(workspace, payload, place);
  } else if (workspace.isPublic) {
    showNotice('workspace.dialog.tavrinSaveRestricted');
  } else {
    try {
      yield* saveChanges(original, workspace);
    } catch (error) {
      if (isNotFound(error)) {
        // It was deleted elsewhere, but whoever saves it wants to keep it.
        yield* saveCopy(workspace, { workspaceName: workspace.configKey.name }, place);
        return;
      }
      yield* setSaving(false);
      showNotification(t('workspace.saveDialog.saveNewFailed'));
    }
  }
}

function* renameActiveWorkspace({ payload }: ReturnType<Actions['renameActiveWorkspace']>) {
  const { activeWorkspaceId: id, name, renameType } = payload;
  if (!id) return;
  try {
    yield* call(workspaceApi.renameWorkspace, id, name);
    yield* put(actions.renameActiveWorkspaceSuccess({ id, name }));
    yield* put(handleRenamedWorkspacesBookmark({ [id]: name }));
  } catch {
    tellNotRenamed(renameType);
  }
}

/** Returns whether the service has accepted the name. */
function* tryToRename(id: string, name: string) {
  try {
    yield* call(workspaceApi.renameWorkspace, id, name);
    return true;
  } catch {
    return false;
  }
}

function* renameMultipleWorkspaces({ payload }: ReturnType<Actions['renameMultipleWorkspaces']>) {
  yield* setLoader(MANAGE_APPLY_LOADER, true);
  const names = Object.entries(payload);
  const outcomes = yield* all(names.map(([id, name]) => call(tryToRename, id, name)));
  const renamed = Object.fromEntries(names.filter((_, index) => outcomes[index]));
  yield* put(actions.renameMultipleWorkspacesSuccess(renamed));
  if (outcomes.every(Boolean)) showWithManage(t('workspace.saveDialog.updateMultipleWsSuccess'));
  else tellNotRenamed('workspace');
  yield* put(handleRenamedWorkspacesBookmark(renamed));
  yield* setLoader(MANAGE_APPLY_LOADER, false);
}

function* toggleFavourite({ payload }: ReturnType<Actions['toggleFavouriteWorkspaceById']>) {
  const { workspaceId: id, showSnackbar } = payload;
  const listed = yield* select(getWorkspaceObjById(id));
  if (!listed) return;
  if (listed.isPublic) {
    showNotice('workspace.dialog.tavrinFavouriteRestricted');
    return;
  }
  const isFavorite = !listed.payload.isFavorite;
  yield* setLoader(LoaderType.Favourite + id, true);
  try {
    const mark = ({ payload: latest, ...workspace }: WorkspaceRecord) => ({
      ...workspace,
      payload: { ...latest, isFavorite },
    });
    yield* call(workspaceApi.changeWorkspace, id, mark);
    yield* put(actions.favouriteWorkspaceSuccess(id));
    if (showSnackbar && isFavorite) showWithManage(t('workspace.dialog.favouteAdded'));
  } catch {
    showNotice('workspace.dialog.favouteFailed');
  }
  yield* setLoader(LoaderType.Favourite + id, false);
}

function* deleteWorkspace({ payload: id }: ReturnType<Actions['deleteWorkspaceById']>) {
  if (!id) return;
  if ((yield* select(getWorkspaceObjById(id)))?.isPublic) {
    showNotice('workspace.dialog.tavrinDeleteRestricted');
    return;
  }
  yield* setLoader(LoaderType.Delete + id, true);
  try {
    yield* call(workspaceApi.deleteWorkspace, id);
    yield* put(actions.deleteWorkspaceSuccess(id));
    yield* put(toggleBookmarkWorkspaceByIdName(id, '', false, true));
  } catch {
    showNotice('workspace.dialog.deleteFailed');
  }
  yield* setLoader(LoaderType.Delete + id, false);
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
  yield* takeLatest(actions.renameActiveWorkspace, renameActiveWorkspace);
  yield* takeEvery(actions.toggleFavouriteWorkspaceById, toggleFavourite);
  yield* takeEvery(actions.deleteWorkspaceById, deleteWorkspace);
  yield* takeLatest(actions.renameMultipleWorkspaces, renameMultipleWorkspaces);
  yield* takeLatest(actions.saveWorkspace, saveWorkspace);
  yield* takeLatest(actions.createWorkspace, createWorkspace);
  yield* takeEvery(createWatchlist, showNewList);
}
