/*
 * Turns workspace actions into service calls and puts their outcome back into the store. A success
 * action or a bookmark change follows only once the service has accepted the request. Service
 * failures are caught inside the workers and end in a notice, because an error that escaped one
 * would also stop the watchers that `manageSaga` has forked.
 */
import { all, call, put, select, takeEvery, takeLatest } from 'typed-redux-saga';

import { showNotice } from '@/features/bookmarks/notices';
import {
  handleRenamedWorkspacesBookmark,
  toggleBookmarkWorkspaceByIdName,
} from '@/features/bookmarks/workspaces/slice';
import { NavigationService } from '@/hub/NavigationService';
import { t, tIn } from '@/i18n/t';

import { showWithManage } from './notices';
import { getWorkspaceObjById } from './selectors';
import { workspaceApi } from './service';
import * as actions from './slice';
import { LoaderType, MANAGE_APPLY_LOADER, type WorkspaceRecord } from './types';

type Actions = typeof actions;

/**
 * Only builds the effect: nothing is dispatched until a saga runs it with `yield*`.
 */
const setLoader = (name: string, isOn: boolean) =>
  put(actions.patchWorkspaceLoaders({ [name]: isOn }));

/**
 * `renameType` is a translation key under `workspace.dialog`; its text is put in lower case for
 * use inside the message.
 */
const tellNotRenamed = (renameType: string) =>
  NavigationService.getNotificationManager()?.show({
    message: t('workspace.dialog.renameFailed', {
      renameType: tIn('workspace.dialog', renameType).toLowerCase(),
    }),
  });

function* renameActiveWorkspace({ payload }: ReturnType<Actions['renameActiveWorkspace']>) {
  const { activeWorkspaceId: id, name, renameType } = payload;
  if (!id) return;
  try {
    yield* call(workspaceApi.renameWorkspace, id, name, yield* select(getWorkspaceObjById(id)));
    yield* put(actions.renameActiveWorkspaceSuccess({ id, name }));
    yield* put(handleRenamedWorkspacesBookmark({ [id]: name }));
  } catch {
    yield* put(actions.undoActiveWorkspaceRename(id));
    tellNotRenamed(renameType);
  }
}

/** Returns whether the service has accepted the name. */
function* tryToRename(id: string, name: string) {
  // The failure becomes `false` here because `all` would otherwise stop at the first error and
  // cancel the renames still running.
  try {
    yield* call(workspaceApi.renameWorkspace, id, name, yield* select(getWorkspaceObjById(id)));
    return true;
  } catch {
    return false;
  }
}

function* renameMultipleWorkspaces({ payload }: ReturnType<Actions['renameMultipleWorkspaces']>) {
  yield* setLoader(MANAGE_APPLY_LOADER, true);
  const names = Object.entries(payload);
  const outcomes = yield* all(names.map(([id, name]) => call(tryToRename, id, name)));
  // `all` keeps the order of `names`, so the index pairs each name with its outcome: for `{ a:
  // 'X', b: 'Y' }` and `[true, false]`, `renamed` is `{ a: 'X' }` and the failure notice appears.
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
  // The target value is fixed before the request, so `mark` sets it rather than flipping whatever
  // the service holds by then.
  const isFavorite = !listed.payload.isFavorite;
  yield* setLoader(LoaderType.Favourite + id, true);
  try {
    // Spreads the latest payload because a patch replaces `payload` as a whole; without it the
    // pages would be lost.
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
  // Reached after success and failure alike; the early returns above come before the loader is
  // switched on.
  yield* setLoader(LoaderType.Delete + id, false);
}

/** Renames, marks and deletes workspaces. */
export function* manageSaga() {
  yield* takeLatest(actions.renameActiveWorkspace, renameActiveWorkspace);
  // With `takeLatest`, a second workspace's toggle would cancel the first before its own loader is
  // switched off.
  yield* takeEvery(actions.toggleFavouriteWorkspaceById, toggleFavourite);
  yield* takeEvery(actions.deleteWorkspaceById, deleteWorkspace);
  yield* takeLatest(actions.renameMultipleWorkspaces, renameMultipleWorkspaces);
}
