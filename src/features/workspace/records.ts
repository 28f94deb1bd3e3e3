import { AppConstants } from '@/constants/appConstants';
import { getNewUUID } from '@/utils/getNewUUID';

import type { WorkspaceBody, WorkspacePage, WorkspaceRecord } from './types';

/** Only checks the characters, so an empty name passes. */
export const isValidWorkspaceName = (name: string) =>
  !AppConstants.WORKSPACE_NAME_FORBIDDEN_CHAR_PATTERN.test(name);

const createPage = (): WorkspacePage => ({ containers: [], id: getNewUUID(), name: 'Page1' });

export function createNewWSObject(name: string): WorkspaceBody {
  const page = createPage();
  return {
    configKey: { name },
    payload: { activePageId: page.id, isFavorite: false, pages: [page] },
  };
}

/**
 * Opens the wanted page, else the one with which it is stored. Both may have been deleted on the web
 * platform, and so may all others.
 */
export function withActivePage(workspace: WorkspaceRecord, wantedId?: string): WorkspaceRecord {
  const { activePageId, pages } = workspace.payload;
  const pageId = [wantedId, activePageId].find((one) => pages.some(({ id }) => id === one));
  if (pageId) return setActivePageId(workspace, pageId);
  const [first = createPage(), ...others] = pages;
  const payload = { ...workspace.payload, activePageId: first.id, pages: [first, ...others] };
  return { ...workspace, payload };
}

export const hasWidgets = ({ payload }: WorkspaceBody) =>
  payload.pages.some(({ containers }) => containers.length > 0);

const listPageIds = ({ payload }: WorkspaceBody) => payload.pages.map(({ id }) => id).join();

/**
 * Whether a listed workspace is the given new one. A copy has the pages of its original; an empty
 * workspace gets a new page at each attempt.
 */
export const isTwinOf = (body: WorkspaceBody) => (listed: WorkspaceRecord) =>
  listed.configKey.name === body.configKey.name &&
  (!hasWidgets(body) || listPageIds(listed) === listPageIds(body));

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
