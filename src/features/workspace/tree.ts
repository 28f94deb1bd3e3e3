import { getNewUUID } from '@/utils/getNewUUID';

import type { WidgetContainer, WorkspacePage, WorkspaceRecord, WorkspaceWidget } from './types';

// All functions change the active page and return a new record. Unchanged parts stay the same
// objects, so that a change in one container does not redraw the others.

const DataSchemaVersion = '1.0';

/** The web platform lays the cards out in two columns, each new one below all others. */
const getColumn = (index: number) => ({ x: index % 2 === 1 ? 6 : 0, y: Number.MAX_SAFE_INTEGER });

const getPathToPageIndex = ({ payload }: WorkspaceRecord) =>
  payload.pages.findIndex(({ id }) => id === payload.activePageId);

export const getActivePage = (workspace: WorkspaceRecord | null): WorkspacePage | undefined =>
  workspace?.payload.pages[getPathToPageIndex(workspace)];

/** The containers of all pages. */
export const listContainers = (workspace: WorkspaceRecord | null) =>
  workspace?.payload.pages.flatMap(({ containers }) => containers) ?? [];

/** The tabs of all pages. */
export const listTabs = (workspace: WorkspaceRecord | null) =>
  listContainers(workspace).flatMap(({ widgets }) => widgets);

const getContainers = (workspace: WorkspaceRecord) => getActivePage(workspace)?.containers ?? [];

function withContainers(workspace: WorkspaceRecord, containers: WidgetContainer[]) {
  const active = getActivePage(workspace);
  const pages = workspace.payload.pages.map((page) =>
    page === active ? { ...page, containers } : page,
  );
  return { ...workspace, payload: { ...workspace.payload, pages } };
}

/** A container without tabs is removed from the page. */
function changeContainer(
  workspace: WorkspaceRecord,
  index: number,
  change: (container: WidgetContainer) => WidgetContainer,
): WorkspaceRecord {
  const containers = getContainers(workspace).flatMap((container, place) => {
    if (place !== index) return [container];
    const changed = change(container);
    return changed.widgets.length > 0 ? [changed] : [];
  });
  return withContainers(workspace, containers);
}

/** As names are compared: blanks around them and capitals make no difference. */
export const normaliseTitle = (title: string) => title.toLowerCase().trim();

/** The kind's title, with the first number that no other tab has. */
export function proposeTitle(kindTitle: string, others: readonly WorkspaceWidget[]) {
  const taken = new Set(others.map(({ title }) => normaliseTitle(title)));
  let number = 1;
  while (taken.has(normaliseTitle(`${kindTitle}${number}`))) number += 1;
  return `${kindTitle}${number}`;
}

/** A new container with one tab, for the place `index` of a page with these other tabs. */
export function addWidgetToObject(
  kind: string,
  title: string,
  index: number,
  others: readonly WorkspaceWidget[] = [],
): WidgetContainer {
  const id = getNewUUID();
  return {
    id: getNewUUID(),
    definitionName: kind,
    activeWidgetId: id,
    widgets: [{ id, title: proposeTitle(title, others), data: { widgetId: id } }],
    data: { h: 12, w: 6, ...getColumn(index), receiveBroadcast: false, maximized: false },
  };
}

/** The new tab comes last, and is the one that the container shows. */
export const addNewWidgetTab = (
  workspace: WorkspaceRecord,
  containerIndex: number,
  title: string,
) =>
  changeContainer(workspace, containerIndex, (container) => {
    const id = getNewUUID();
    const tab = { id, title, data: { widgetId: id, version: DataSchemaVersion } };
    return { ...container, activeWidgetId: id, widgets: [...container.widgets, tab] };
  });

/** Deletes the selected tab; the container then shows its last one. */
export const deleteActiveWorkspaceWidgetTab = (
  workspace: WorkspaceRecord,
  containerIndex: number,
  tabId: string,
) =>
  changeContainer(workspace, containerIndex, (container) => {
    const widgets = container.widgets.filter(({ id }) => id !== tabId);
    const last = container.activeWidgetId === tabId ? widgets.at(-1) : undefined;
    return { ...container, widgets, activeWidgetId: last?.id ?? container.activeWidgetId };
  });

/** The copy is added at the end of the page and shows its first tab. */
export function getDuplicatedActiveContainer(workspace: WorkspaceRecord, containerIndex: number) {
  const containers = getContainers(workspace);
  const source = containers[containerIndex];
  if (!source) return undefined;

  const index = containers.length;
  const widgets = source.widgets.map((tab) => {
    const id = getNewUUID();
    return { ...tab, id, data: { ...tab.data, widgetId: id } };
  });
  const copy = {
    ...source,
    id: getNewUUID(),
    activeWidgetId: widgets[0]?.id ?? '',
    widgets,
    data: { ...source.data, ...getColumn(index) },
  };
  return {
    wsObj: withContainers(workspace, [...containers, copy]),
    containerObj: { id: copy.id, index },
  };
}

export const getDeletedActiveContainer = (workspace: WorkspaceRecord, containerIndex: number) =>
  changeContainer(workspace, containerIndex, (container) => ({ ...container, widgets: [] }));
