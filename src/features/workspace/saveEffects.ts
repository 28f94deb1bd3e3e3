import { call, put, select, takeLatest } from 'typed-redux-saga';

import { showNotice } from '@/features/bookmarks/notices';
import { waitForLayoutSaves } from '@/features/charts/layoutSaves';
import { getStore } from '@/hub/appStore';
import { MENU_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { getPlace, openFrom, type Place } from '@/hub/place';
import { t } from '@/i18n/t';
import { isNotFound } from '@/services/http/callEnd';

import { joinWorkspaces } from './joinWorkspaces';
import { showNotification, showWithManage } from './notices';
import { createNewWSObject, renameWorkspaceObject, setActivePageIdForPatch } from './records';
import {
  getActiveWorkspaceObject,
  getOriginalWorkspace,
  isAnyWorkspaceExists,
  isWorkspaceBusy,
} from './selectors';
import { workspaceApi } from './service';
import * as actions from './slice';
import type { WorkspaceBody, WorkspaceRecord } from './types';

type Actions = typeof actions;

const setSaving = (isSaving: boolean) => put(actions.setWorkspaceSpecificState({ isSaving }));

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
  // A user who has no workspace yet cannot be taken away from one.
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

/** Creates and saves workspaces. */
export function* saveSaga() {
  yield* takeLatest(actions.saveWorkspace, saveWorkspace);
  yield* takeLatest(actions.createWorkspace, createWorkspace);
}
