/**
 * The saved data of one tab. Other clients write it too, so only these two members are certain:
 * each kind of widget reads its own members through its own shape.
 */
export type WidgetData = {
  /** The id of the tab. */
  widgetId: string;
  version?: string;
  [member: string]: unknown;
};

/** One tab of a container. */
export type WorkspaceWidget = { id: string; title: string; data: WidgetData };

/** A card of a page: the tabs of one kind of widget. */
export type WidgetContainer = {
  id: string;
  /** One of `WidgetKeys`, or a kind that only the web platform draws. */
  definitionName: string;
  activeWidgetId: string;
  widgets: WorkspaceWidget[];
  /** Its place in the grid of the web platform. */
  data: Record<string, unknown>;
};

export type WorkspacePage = { id: string; name: string; containers: WidgetContainer[] };

/** The members of a workspace that are sent to the service. */
export type WorkspaceBody = {
  configKey: { name: string };
  payload: { activePageId: string; isFavorite: boolean; pages: WorkspacePage[] };
};

/** In the lists, pages have no containers: only the open workspace is loaded completely. */
export type WorkspaceRecord = WorkspaceBody & {
  id: string;
  type?: string;
  createdAtUtc?: string;
  updatedAtUtc?: string;
  /** A public workspace, which users cannot change. Set by the app. */
  isPublic?: boolean;
};

/** A workspace as the menus list it. */
export type CompressedWorkspace = {
  id: string;
  name: string;
  updatedAtUtc?: string;
  pages: Omit<WorkspacePage, 'containers'>[];
  isFavorite: boolean;
  isPublic: boolean;
  activePageId: string;
};

/** An entry of the menu of widgets that can be added. */
export type WidgetTypeMenuItem = {
  code: string;
  title: string;
  isAuthorized?: boolean;
  visibilityFeatureFlag?: string;
};

/** These names, followed by the id of a workspace, are the flags of running writes. */
export const LoaderType = { Favourite: 'favourite_', Delete: 'delete_' } as const;
export type LoaderType = (typeof LoaderType)[keyof typeof LoaderType];

/** The flag of a renaming of several workspaces. */
export const MANAGE_APPLY_LOADER = 'manageApply';
