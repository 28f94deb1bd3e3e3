import { AppConstants } from '@/constants/appConstants';
import { getNewUUID } from '@/utils/getNewUUID';

import type { WorkspaceBody, WorkspaceRecord } from './types';

/** Only checks the characters, so an empty name passes. */
export const isValidWorkspaceName = (name: string) =>
  !AppConstants.WORKSPACE_NAME_FORBIDDEN_CHAR_PATTERN.test(name);

export function createNewWSObject(name: string): WorkspaceBody {
  const id = getNewUUID();
  return {
    configKey: { name },
    payload: {
      activePageId: id,
      isFavorite: false,
      pages: [{ containers: [], id, name: 'Page1' }],
    },
  };
}

export const toggleFavouriteWorkspaceObject = (workspace: WorkspaceRecord): WorkspaceRecord => ({
  ...workspace,
  payload: { ...workspace.payload, isFavorite: !workspace.payload.isFavorite },
});

export const renameWorkspaceObject = (
  workspace: WorkspaceRecord,
  name: string,
): WorkspaceRecord => ({ ...workspace, configKey: { name } });

export const setActivePageId = (
  workspace: WorkspaceRecord,
  activePageId: string,
): WorkspaceRecord => ({ ...workspace, payload: { ...workspace.payload, activePageId } });

/**
 * The body for saving the whole record: without members that the service and the app have added.
 */
export const setActivePageIdForPatch = ({
  id: _id,
  type: _type,
  createdAtUtc: _createdAtUtc,
  updatedAtUtc: _updatedAtUtc,
  isPublic: _isPublic,
  ...body
}: WorkspaceRecord): WorkspaceBody => body;

export const addPublicFlag = (workspaces: readonly WorkspaceRecord[], isPublic: boolean) =>
  workspaces.map((workspace): WorkspaceRecord => ({ ...workspace, isPublic }));

export const removeWorkspceObjectById = (workspaces: readonly WorkspaceRecord[], id: string) =>
  workspaces.filter((workspace) => workspace.id !== id);

/** The workspace to open: the one with the id, else the user's first, else the first public one. */
export function getActiveWorkspaceData(
  own: readonly WorkspaceRecord[],
  published: readonly WorkspaceRecord[],
  id: string,
): WorkspaceRecord | undefined {
  const all = [...own, ...published];
  return all.find((workspace) => workspace.id === id) ?? all[0];
}
