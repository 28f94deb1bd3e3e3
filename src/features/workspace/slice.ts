import {
  createAction,
  createReducer,
  current,
  isAnyOf,
  original,
  type UnknownAction,
} from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import type { RehydrateAction } from '@/store/persistence/rehydrate';
import { write } from '@/store/write';
import { getOwn } from '@/utils/getOwn';
import { dictionary, isRecord, list, record, required, text } from '@/utils/shape';

import { joinWidgetData } from './joinWidgetData';
import { getSettled, joinWorkspaces, withShownData } from './joinWorkspaces';
import {
  removeWorkspceObjectById,
  renameWorkspaceObject,
  setActivePageId,
  toggleFavouriteWorkspaceObject,
} from './records';
import { listedWorkspaceShape, wholeWorkspaceShape, widgetTypeShape } from './shapes';
import {
  addNewWidgetTab,
  addWidgetToObject,
  deleteActiveWorkspaceWidgetTab,
  getActivePage,
  getDeletedActiveContainer,
  getDuplicatedActiveContainer,
  listTabs,
} from './tree';
import type { WidgetTypeMenuItem, WorkspaceRecord } from './types';
import { getDefinitionNameByCode, manageAuthorityAndVisibility } from './widgetKinds';

type UnsavedWorkspace = {
  workspace: WorkspaceRecord;
  /** Without the changes. */
  original: WorkspaceRecord;
};

export type WorkspaceState = {
  /** The lists or the workspace to open are being read. */
  isLoading: boolean;
  /** A workspace is being written. That may go on while others are read, and end before them. */
  isSaving: boolean;
  /** The lists could not be loaded. */
  hasFailed: boolean;
  myWorkspaces: WorkspaceRecord[];
  /** The public ones. */
  tavrinWorkspaces: WorkspaceRecord[];
  /** The open workspace with all changes since it was saved. */
  activeWorkspaceObject: WorkspaceRecord | null;
  /** The same without the changes. */
  originalWorkspace: WorkspaceRecord | null;
  /** Workspaces with changes that the user has not saved, also the open one, by their ids. */
  unsaved: Record<string, UnsavedWorkspace>;
  loaders: Record<string, boolean>;
  /** The widgets that the user may add. */
  workspaceMenuItems: WidgetTypeMenuItem[];
  /** The active container. Its index includes hidden ones. */
  activeContainerInfo: { containerId: string; index: number };
  /** The selected tab of that container. */
  activeWidgetInfo: { widgetId: string; widgetIndex: number };
  /** The workspace that the next fetch opens. */
  lastOpenedWorkspaceId: string;
  /** The page on which each workspace was last open on this device, by the workspace's id. */
  lastOpenedPageIds: Record<string, string>;
  /** Whether a widget shows an article or a report at its side. */
  isSidePanVisible: boolean;
};

declare module '@/store/slices' {
  interface Slices {
    workspace: WorkspaceState;
  }
}

const initialState: WorkspaceState = {
  isLoading: false,
  isSaving: false,
  hasFailed: false,
  myWorkspaces: [],
  tavrinWorkspaces: [],
  activeWorkspaceObject: null,
  originalWorkspace: null,
  unsaved: {},
  loaders: {},
  workspaceMenuItems: [],
  activeContainerInfo: { containerId: '', index: -1 },
  activeWidgetInfo: { widgetId: '', widgetIndex: -1 },
  lastOpenedWorkspaceId: '',
  lastOpenedPageIds: {},
  isSidePanVisible: false,
};

export const fetchWorkspaces = createAction('workspace/fetch-workspaces');
export const fetchWorkspacesSuccess = createAction<
  Pick<WorkspaceState, 'myWorkspaces' | 'tavrinWorkspaces'> & { widgetTypes: WidgetTypeMenuItem[] }
>('workspace/fetch-workspaces-success');
export const fetchWorkspacesFail = createAction<unknown>('workspace/fetch-workspaces-failure');
/** Carries the workspace as the service has it. */
export const fetchActiveWorkspacesSuccess = createAction<{ activeWorkspaceData: WorkspaceRecord }>(
  'workspace/fetch-active-workspaces-success',
);
/** Brings what other devices have changed into the open workspace, once the app is in front again. */
export const renewOpenWorkspace = createAction('workspace/renew-open-workspace');
/** Lists what other devices have created, renamed and deleted, for a menu that shows the list. */
export const renewMyWorkspaces = createAction('workspace/renew-my-workspaces');
/** Forgets what the user has changed in the workspace with the id since it was saved. */
export const dropUnsavedChanges = createAction<string>('workspace/drop-unsaved-changes');
/** Resets everything except which workspace was opened last, and what the user has not saved. */
export const resetWorkspaceStore = createAction('workspace/reset-store');
export const setWorkspaceSpecificState = createAction<Partial<WorkspaceState>>(
  'workspace/set-this-state-value',
);
export const setWorkspaceActiveByWSIdAndPageId = createAction<{
  workspaceId: string;
  pageId: string;
  /** Without the changes that the user has not saved. */
  isAsSaved?: boolean;
}>('workspace/set-workspace-page-active');

/** Tells the name dialog whether the new workspace has been created. */
type OnMade = { onMade?: (isMade: boolean) => void };
export const createWorkspace = createAction<{ name: string } & OnMade>(
  'workspace/create-workspace',
);
export type SaveRequest =
  { isItSaveAs: false } | ({ isItSaveAs: true; workspaceName: string } & OnMade);
export const saveWorkspace = createAction<SaveRequest>('workspace/save-workspace');
/**
 * `saved` is what the service has now: the user's workspace with changes of other devices. Undefined
 * if the changes were saved in a copy.
 */
export const saveWorkspaceSuccess = createAction<{
  workspace: WorkspaceRecord;
  saved?: WorkspaceRecord;
}>('workspace/save-workspace-success');

export const renameActiveWorkspace = createAction<{
  activeWorkspaceId: string | undefined;
  name: string;
  renameType: string;
}>('workspace/rename-active-workspace');
export const renameActiveWorkspaceSuccess = createAction<{ id: string; name: string }>(
  'workspace/rename-active-workspace-success',
);
/** Takes the new name away from the workspace with the id, as the service has not accepted it. */
export const undoActiveWorkspaceRename = createAction<string>(
  'workspace/undo-active-workspace-rename',
);
/** The new names by workspace id. */
export const renameMultipleWorkspaces = createAction<Record<string, string>>(
  'workspace/rename-multiple-workspace',
);
export const renameMultipleWorkspacesSuccess = createAction<Record<string, string>>(
  'workspace/rename-multiple-workspace-success',
);

export const toggleFavouriteWorkspaceById = createAction(
  'workspace/toggle-workspace-favourite',
  (workspaceId: string, showSnackbar = true) => ({ payload: { workspaceId, showSnackbar } }),
);
export const favouriteWorkspaceSuccess = createAction<string>(
  'workspace/favourite-workspace-success',
);
export const patchWorkspaceLoaders = createAction<Record<string, boolean>>(
  'workspace/patch-workspace-loader',
);
export const deleteWorkspaceById = createAction<string>('workspace/workspace-delete');
export const deleteWorkspaceSuccess = createAction<string>('workspace/delete-workspace-success');

/** Takes the trimmed title of an entry of the menu. */
export const addWidget = createAction<{ widgetName: string }>('workspace/add-widget');
export const duplicateActiveContainer = createAction(
  'workspace/duplicate-workspace-active-container',
);
export const deleteActiveContainer = createAction('workspace/delete-workspace-active-container');
export const setActiveContainerId = createAction<WorkspaceState['activeContainerInfo']>(
  'workspace/set-workspace-active-container-id',
);
/** Ignored while no container is active. */
export const setActiveWidgetId = createAction<WorkspaceState['activeWidgetInfo']>(
  'workspace/set-workspace-active-widget-id',
);
/** Adds the tab to the active container. */
export const addWidgetTab = createAction<{
  containerID?: string;
  definitionName?: string;
  tabName: string;
}>('workspace/add-widget-tab-workspace');
export const renameWidgetTab = createAction<{ renameTabTo: string }>(
  'workspace/rename-widget-tab-workspace',
);
export const deleteWidgetTab = createAction<{ widegetID: string }>(
  'workspace/delete-widget-tab-workspace',
);
/** Merges members into the data of a tab; without indexes, into that of the selected one. */
export const updateWidgetData = createAction<{
  updatedData: Readonly<Record<string, unknown>>;
  /** The same members as the user has seen them, if only what differs from them is to be changed. */
  shownData?: Readonly<Record<string, unknown>>;
  activeContainerIndex?: number;
  activeWidgetIndex?: number;
  /** The change was made by the widget itself, not by the user. */
  isFillIn?: boolean;
}>('workspace/update-widget');

export const wsQueryFail = createAction<unknown>('workspace/use-query-fail');
export const setIsSidePanVisible = createAction<boolean>('workspace/set-side-pan-visibility');

const getContainerAt = (state: WorkspaceState, index: number) =>
  getActivePage(state.activeWorkspaceObject)?.containers[index];

/**
 * After the active container was deleted, its index belongs to the next one, which must not be
 * changed.
 */
function getActiveContainer(state: WorkspaceState) {
  const { containerId, index } = state.activeContainerInfo;
  const container = getContainerAt(state, index);
  return container?.id === containerId ? container : undefined;
}

function changeActiveContainer(
  state: WorkspaceState,
  change: (workspace: WorkspaceRecord, index: number) => WorkspaceRecord,
) {
  if (!state.activeWorkspaceObject || !getActiveContainer(state)) return;
  const workspace = current(state.activeWorkspaceObject);
  state.activeWorkspaceObject = change(workspace, state.activeContainerInfo.index);
}

/**
 * Changes one of the user's workspaces wherever it is held. The service has the change already, so a
 * later save must not make it again.
 */
function changeOwn(
  state: WorkspaceState,
  id: string,
  change: (workspace: WorkspaceRecord) => WorkspaceRecord,
) {
  const index = state.myWorkspaces.findIndex((workspace) => workspace.id === id);
  const listed = state.myWorkspaces[index];
  if (!listed) return;
  state.myWorkspaces[index] = change(current(listed));
  const { workspace, original: before } = getOwn(state.unsaved, id) ?? {};
  for (const held of [state.activeWorkspaceObject, state.originalWorkspace, workspace, before])
    if (held?.id === id) write(held, change(current(held)));
}

const isEdit = isAnyOf(
  addWidget,
  duplicateActiveContainer,
  deleteActiveContainer,
  setActiveWidgetId,
  addWidgetTab,
  renameWidgetTab,
  deleteWidgetTab,
  updateWidgetData,
);

/** Selecting a tab does not count as a change, nor does what a widget sets by itself. */
const isChange = (action: UnknownAction) =>
  !setActiveWidgetId.match(action) &&
  !(updateWidgetData.match(action) && action.payload.isFillIn === true);

/** The user's changes, on the workspace as it is now. */
const layOver = (latest: WorkspaceRecord, { workspace, original: before }: UnsavedWorkspace) =>
  setActivePageId(joinWorkspaces(before, workspace, latest), latest.payload.activePageId);

const unsavedShape = record<UnsavedWorkspace>({
  workspace: required(wholeWorkspaceShape),
  original: required(wholeWorkspaceShape),
});

/** Opens nothing and resets running loads, because their screens are gone. */
function restore(stored: unknown): WorkspaceState {
  const read = (name: keyof WorkspaceState) =>
    isRecord(stored) ? getOwn(stored, name) : undefined;
  return {
    ...initialState,
    myWorkspaces: list(listedWorkspaceShape).read(read('myWorkspaces')) ?? [],
    tavrinWorkspaces: list(listedWorkspaceShape).read(read('tavrinWorkspaces')) ?? [],
    unsaved: dictionary(unsavedShape).read(read('unsaved')) ?? {},
    workspaceMenuItems: list(widgetTypeShape).read(read('workspaceMenuItems')) ?? [],
    lastOpenedWorkspaceId: text.read(read('lastOpenedWorkspaceId')) ?? '',
    lastOpenedPageIds: dictionary(text).read(read('lastOpenedPageIds')) ?? {},
  };
}

export const workspaceReducer = createReducer(initialState, (builder) => {
  builder
    .addCase(fetchWorkspaces, (state) => {
      state.isLoading = true;
      state.hasFailed = false;
    })
    .addCase(fetchWorkspacesSuccess, (state, { payload }) => {
      state.myWorkspaces = payload.myWorkspaces;
      state.tavrinWorkspaces = payload.tavrinWorkspaces;
      state.workspaceMenuItems = manageAuthorityAndVisibility(payload.widgetTypes);
      for (const id of Object.keys(state.unsaved))
        if (!payload.myWorkspaces.some((workspace) => workspace.id === id))
          delete state.unsaved[id];
    })
    .addCase(fetchWorkspacesFail, (state) => {
      state.isLoading = false;
      state.hasFailed = true;
      state.myWorkspaces = [];
      state.tavrinWorkspaces = [];
    })
    .addCase(fetchActiveWorkspacesSuccess, (state, { payload }) => {
      const latest = payload.activeWorkspaceData;
      const { id } = latest;
      // A public workspace cannot be saved, so its changes would hide for ever what is published.
      if (latest.isPublic) delete state.unsaved[id];
      const held = getOwn(current(state).unsaved, id);
      const workspace = held ? layOver(latest, held) : latest;
      const before = held ? withShownData(latest, held.original) : latest;
      if (held) state.unsaved[id] = { workspace, original: before };
      write(state, {
        isLoading: false,
        activeWorkspaceObject: workspace,
        originalWorkspace: before,
        lastOpenedWorkspaceId: id,
      });
      state.lastOpenedPageIds[id] = latest.payload.activePageId;
    })
    .addCase(dropUnsavedChanges, (state, { payload }) => {
      delete state.unsaved[payload];
    })
    .addCase(resetWorkspaceStore, (state) => {
      const { lastOpenedWorkspaceId, lastOpenedPageIds, unsaved } = state;
      write(state, { ...initialState, lastOpenedWorkspaceId, lastOpenedPageIds, unsaved });
    })
    .addCase(saveWorkspaceSuccess, (state, { payload: { workspace, saved } }) => {
      const { id } = workspace;
      const held = original(state);
      const isOpen = held?.activeWorkspaceObject?.id === id;
      const kept = state.unsaved[id];
      const shown = isOpen ? held.activeWorkspaceObject : held?.unsaved[id]?.workspace;
      const before = isOpen ? held.originalWorkspace : held?.unsaved[id]?.original;
      // It is another object if it was opened again during the request.
      const latest =
        shown === workspace
          ? (saved ?? workspace)
          : saved && shown && before && getSettled(workspace, saved, shown, before);
      if (latest) {
        delete state.unsaved[id];
        if (isOpen) write(state, { activeWorkspaceObject: latest, originalWorkspace: latest });
      } else if (saved) {
        // Changes made during the request are not saved yet.
        if (isOpen) state.originalWorkspace = workspace;
        if (kept) kept.original = workspace;
      }
    })
    .addCase(setWorkspaceSpecificState, (state, { payload }) => {
      write(state, payload);
    })
    .addCase(renameActiveWorkspace, (state, { payload }) => {
      const open = state.activeWorkspaceObject;
      if (open && !open.isPublic) open.configKey = { name: payload.name };
    })
    .addCase(renameActiveWorkspaceSuccess, (state, { payload: { id, name } }) => {
      changeOwn(state, id, (workspace) => renameWorkspaceObject(workspace, name));
    })
    .addCase(undoActiveWorkspaceRename, (state, { payload: id }) => {
      const { activeWorkspaceObject: workspace, originalWorkspace } = state;
      for (const held of [{ workspace, original: originalWorkspace }, getOwn(state.unsaved, id)])
        if (held?.workspace?.id === id && held.original)
          held.workspace.configKey = { ...held.original.configKey };
    })
    .addCase(renameMultipleWorkspacesSuccess, (state, { payload }) => {
      for (const [id, name] of Object.entries(payload)) {
        changeOwn(state, id, (workspace) => renameWorkspaceObject(workspace, name));
      }
    })
    .addCase(favouriteWorkspaceSuccess, (state, { payload }) => {
      changeOwn(state, payload, toggleFavouriteWorkspaceObject);
    })
    .addCase(patchWorkspaceLoaders, (state, { payload }) => {
      write(state.loaders, payload);
    })
    .addCase(deleteWorkspaceSuccess, (state, { payload }) => {
      state.myWorkspaces = removeWorkspceObjectById(state.myWorkspaces, payload);
    })
    .addCase(addWidget, (state, { payload: { widgetName } }) => {
      const page = getActivePage(state.activeWorkspaceObject);
      const entry = state.workspaceMenuItems.find(({ title }) => title.trim() === widgetName);
      const kind = entry && getDefinitionNameByCode(entry.code);
      if (!page || !kind) return;
      const index = page.containers.length;
      const others = page.containers.flatMap(({ widgets }) => widgets);
      const container = addWidgetToObject(kind, widgetName, index, others);
      page.containers.push(container);
      state.activeContainerInfo = { containerId: container.id, index };
    })
    .addCase(duplicateActiveContainer, (state) => {
      changeActiveContainer(state, (workspace, index) => {
        const duplicated = getDuplicatedActiveContainer(workspace, index);
        if (!duplicated) return workspace;
        const copy = duplicated.containerObj;
        state.activeContainerInfo = { containerId: copy.id, index: copy.index };
        return duplicated.wsObj;
      });
    })
    .addCase(deleteActiveContainer, (state) => {
      changeActiveContainer(state, getDeletedActiveContainer);
    })
    .addCase(setActiveContainerId, (state, { payload }) => {
      state.activeContainerInfo = payload;
    })
    .addCase(setActiveWidgetId, (state, { payload }) => {
      const container = getActiveContainer(state);
      if (!container) return;
      container.activeWidgetId = payload.widgetId;
      state.activeWidgetInfo = payload;
    })
    .addCase(addWidgetTab, (state, { payload }) => {
      changeActiveContainer(state, (workspace, index) =>
        addNewWidgetTab(workspace, index, payload.tabName),
      );
    })
    .addCase(renameWidgetTab, (state, { payload }) => {
      const tab = getActiveContainer(state)?.widgets[state.activeWidgetInfo.widgetIndex];
      if (tab) tab.title = payload.renameTabTo;
    })
    .addCase(deleteWidgetTab, (state, { payload }) => {
      changeActiveContainer(state, (workspace, index) =>
        deleteActiveWorkspaceWidgetTab(workspace, index, payload.widegetID),
      );
    })
    .addCase(updateWidgetData, (state, { payload }) => {
      const { updatedData, isFillIn, activeContainerIndex, activeWidgetIndex } = payload;
      const container =
        activeContainerIndex === undefined
          ? getActiveContainer(state)
          : getContainerAt(state, activeContainerIndex);
      const tab = container?.widgets[activeWidgetIndex ?? state.activeWidgetInfo.widgetIndex];
      // The change must not go to a tab that has just replaced the selected one.
      const isMeant =
        activeWidgetIndex !== undefined || tab?.id === state.activeWidgetInfo.widgetId;
      if (!tab || !isMeant) return;
      const shownData = isFillIn ? updatedData : payload.shownData;
      const saved = listTabs(state.originalWorkspace).find(({ id }) => id === tab.id);
      if (saved) saved.data = { ...shownData, ...saved.data };
      write(
        tab.data,
        payload.shownData
          ? joinWidgetData(current(tab.data), payload.shownData, updatedData)
          : updatedData,
      );
    })
    .addCase(setIsSidePanVisible, (state, { payload }) => {
      state.isSidePanVisible = payload;
    })
    .addCase(REHYDRATE, (_state, { payload }: RehydrateAction) => restore(payload?.workspace))
    .addMatcher(isEdit, (state, action) => {
      const { activeWorkspaceObject: workspace, originalWorkspace } = state;
      if (!workspace || !originalWorkspace) return;
      if (isChange(action) || Object.hasOwn(state.unsaved, workspace.id))
        state.unsaved[workspace.id] = { workspace, original: originalWorkspace };
    });
});
