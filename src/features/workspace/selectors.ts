import { shallowEqual } from 'react-redux';
import { createSelector, lruMemoize } from 'reselect';

import { getIdKey } from '@/features/bookmarks/records/itemChanges';
import { savedWorkspaces } from '@/features/bookmarks/workspaces/slice';
import {
  getNewKeys,
  getPrivateWatchlist,
  getTavrinWatchlist,
} from '@/features/watchlists/selectors';
import type { RootWith } from '@/store/slices';
import { getOwn } from '@/utils/getOwn';

import { EnumTimeFilter } from './periods';
import { findWatchlist, getListTab, ListTab } from './savedWatchlist';
import { getActivePage, listTabs } from './tree';
import {
  type CompressedWorkspace,
  LoaderType,
  type WidgetContainer,
  type WidgetData,
  type WidgetTypeMenuItem,
  type WorkspacePage,
  type WorkspaceRecord,
} from './types';
import { getWorkspaceWidgetFFValue, isWidgetKind, widgetNameMapping } from './widgetKinds';

export type WorkspaceRoot = RootWith<'workspace'>;

export const hasWorkspacesFailed = ({ workspace }: WorkspaceRoot) => workspace.hasFailed;
export const isWorkspaceLoading = ({ workspace }: WorkspaceRoot) => workspace.isLoading;
export const isWorkspaceBusy = ({ workspace }: WorkspaceRoot) =>
  workspace.isLoading || workspace.isSaving;
export const getMyWorkspaces = ({ workspace }: WorkspaceRoot) => workspace.myWorkspaces;
export const getTavrinWorkspaces = ({ workspace }: WorkspaceRoot) => workspace.tavrinWorkspaces;
export const getActiveContainerInfo = ({ workspace }: WorkspaceRoot) =>
  workspace.activeContainerInfo;
export const getActiveWidgetInfo = ({ workspace }: WorkspaceRoot) => workspace.activeWidgetInfo;
export const getLoaders = ({ workspace }: WorkspaceRoot) => workspace.loaders;
export const getIsSidePanVisible = ({ workspace }: WorkspaceRoot) => workspace.isSidePanVisible;
export const getAddWidgetMenuItems = ({ workspace }: WorkspaceRoot) => workspace.workspaceMenuItems;

/** Null while none is open. */
export const getActiveWorkspaceObject = ({ workspace }: WorkspaceRoot) =>
  workspace.activeWorkspaceObject;
export const getOriginalWorkspace = ({ workspace }: WorkspaceRoot) => workspace.originalWorkspace;
export const getActiveWorkspaceId = (state: WorkspaceRoot) => getActiveWorkspaceObject(state)?.id;
export const hasUnsavedChanges = (state: WorkspaceRoot) =>
  Object.hasOwn(state.workspace.unsaved, getActiveWorkspaceId(state) ?? '');
export const getActiveWorkspaceName = (state: WorkspaceRoot) =>
  getActiveWorkspaceObject(state)?.configKey.name ?? '';
export const getActiveWorkspacePageID = (state: WorkspaceRoot) =>
  getActiveWorkspaceObject(state)?.payload.activePageId ?? '';
export const isActiveWorkspaceIsPublic = (state: WorkspaceRoot) =>
  getActiveWorkspaceObject(state)?.isPublic ?? false;

export const getCommonWSLoader = (name: string) => (state: WorkspaceRoot) =>
  getOwn(getLoaders(state), name) ?? false;
export const getLoaderByTypeAndWSId = (workspaceId: string, type: LoaderType) =>
  getCommonWSLoader(type + workspaceId);
export const isAnyWSLoaderRunning = (state: WorkspaceRoot) =>
  Object.entries(getLoaders(state)).some(
    ([name, isOn]) => isOn && Object.values(LoaderType).some((type) => name.startsWith(type)),
  );

// The lists.

export const getCombinedWorkspaces = createSelector(
  [getMyWorkspaces, getTavrinWorkspaces],
  (own, published) => [...own, ...published],
);

const compress = (workspaces: WorkspaceRecord[]) =>
  workspaces.map(
    ({ id, configKey, updatedAtUtc, payload, isPublic = false }): CompressedWorkspace => ({
      id,
      name: configKey.name,
      updatedAtUtc,
      pages: payload.pages.map((page) => ({ id: page.id, name: page.name })),
      isFavorite: payload.isFavorite,
      isPublic,
      activePageId: payload.activePageId,
    }),
  );

export const getMyWorkspacesCompressed = createSelector([getMyWorkspaces], compress);
export const getTavrinWorkspacesCompressed = createSelector([getTavrinWorkspaces], compress);

export const getWorkspaceObjById = (id: string) => (state: WorkspaceRoot) =>
  getCombinedWorkspaces(state).find((workspace) => workspace.id === id);

/** The names that are already used: trimmed, and in lower case. */
export const getAllWorkspacesTitles = createSelector([getCombinedWorkspaces], (workspaces) =>
  workspaces.map(({ configKey }) => configKey.name.toLowerCase().trim()),
);

/** The number of workspaces. */
export const isAnyWorkspaceExists = (state: WorkspaceRoot) => getCombinedWorkspaces(state).length;

export const bookmarkedWorkspces = savedWorkspaces.selectors.getRecords;

const doesThisWorkspaceIdBookmarked = (
  records: ReturnType<typeof bookmarkedWorkspces>,
  id: string | undefined,
) =>
  id !== undefined &&
  records
    .flatMap(({ payload }) => payload.bookmarks)
    .some(({ category }) => category.items.some((item) => getIdKey(item) === getIdKey({ id })));

export const getIsActiveWorkspaceBookmarked = createSelector(
  [bookmarkedWorkspces, getActiveWorkspaceId],
  doesThisWorkspaceIdBookmarked,
);

// The menu of widgets that can be added.

const findTitle = (menu: WidgetTypeMenuItem[], kind: string) =>
  menu.find(({ code }) => code === getOwn(widgetNameMapping, kind))?.title.trim();

export const getAddWidgetMenuItemNames = createSelector([getAddWidgetMenuItems], (menu) =>
  menu.map(({ title }) => title.trim()).sort(),
);

/** The title of a kind of widget; empty for one that the menu does not offer. */
export const getContainerTypeByDefinition = (kind: string) => (state: WorkspaceRoot) =>
  findTitle(getAddWidgetMenuItems(state), kind) ?? '';

function countByTitle(menu: WidgetTypeMenuItem[], pages: readonly WorkspacePage[] = []) {
  const counts = new Map(menu.map(({ title }) => [title.trim(), 0]));
  for (const { definitionName } of pages.flatMap(({ containers }) => containers)) {
    const title = findTitle(menu, definitionName) ?? '';
    counts.set(title, (counts.get(title) ?? 0) + 1);
  }
  return Object.fromEntries(counts);
}

const getOpenPage = (state: WorkspaceRoot) => getActivePage(getActiveWorkspaceObject(state));

/** The number of containers on all pages, by the title of their kind. */
export const getAddedWidgetsCount = createSelector(
  [getAddWidgetMenuItems, (state: WorkspaceRoot) => getActiveWorkspaceObject(state)?.payload.pages],
  countByTitle,
);

/** The same for the open page. */
export const getAddedWidgetsCountByPageId = createSelector(
  [getAddWidgetMenuItems, getOpenPage],
  (menu, page) => countByTitle(menu, page && [page]),
);

// The open page.

/** `index` is its position among all containers of the page, including hidden ones. */
export type ShownContainer = WidgetContainer & { index: number };

const shown = new WeakMap<WidgetContainer, ShownContainer>();

/** Returns the same object as long as the container and its index do not change. */
function withIndex(container: WidgetContainer, index: number): ShownContainer {
  const known = shown.get(container);
  if (known?.index === index) return known;
  const placed = { ...container, index };
  shown.set(container, placed);
  return placed;
}

/** Without the containers of kinds that are switched off. */
export const getActiveWorkspaceContainers = createSelector([getOpenPage], (page) => ({
  id: page?.id ?? '',
  name: page?.name ?? '',
  containers: (page?.containers ?? [])
    .map(withIndex)
    .filter(({ definitionName }) => getWorkspaceWidgetFFValue(definitionName)),
}));

const getShownContainers = (state: WorkspaceRoot) => getActiveWorkspaceContainers(state).containers;

/** For lists that stay equal after most changes of a widget, so that they stay the same object. */
const keepEqualList = {
  memoize: lruMemoize,
  argsMemoize: lruMemoize,
  memoizeOptions: {
    resultEqualityCheck: (before: unknown[], after: unknown[]) =>
      before.length === after.length &&
      before.every((entry, index) => shallowEqual(entry, after[index])),
  },
};

/** `count` numbers the containers of one title, from 1. */
export const getActiveContainerList = createSelector(
  [getShownContainers, getAddWidgetMenuItems],
  (containers, menu) => {
    const counts = new Map<string | undefined, number>();
    return containers
      .filter(({ definitionName }) => isWidgetKind(definitionName))
      .map(({ id, definitionName, index }) => {
        const title = findTitle(menu, definitionName);
        const count = (counts.get(title) ?? 0) + 1;
        counts.set(title, count);
        return { id, title, count, index };
      });
  },
  keepEqualList,
);

export const getContainerIdList = createSelector(
  [getShownContainers],
  (containers) =>
    containers.map(({ id, widgets, index }) => ({
      id,
      widgetCount: widgets.length,
      containerIndex: index,
    })),
  keepEqualList,
);

/** The tabs of all containers. */
export const getActiveWorkspaceWidgetsCount = (state: WorkspaceRoot) =>
  getShownContainers(state).reduce((count, { widgets }) => count + widgets.length, 0);

/** For each of the kinds, whether the page shows it. */
export const activeWorkspaceHasThisDefinitions = (kinds: readonly string[]) =>
  createSelector(
    [getShownContainers],
    (containers) =>
      kinds.map((kind) => containers.some(({ definitionName }) => definitionName === kind)),
    keepEqualList,
  );

export const getContainerById = (id: string) => (state: WorkspaceRoot) =>
  getShownContainers(state).find((container) => container.id === id);

/** The container with only its active tab, for a card; with all tabs when none is active. */
export const getContainerByIdMini = (id: string) =>
  createSelector([getContainerById(id)], (container) => {
    const widgetIndex = container?.widgets.findIndex((tab) => tab.id === container.activeWidgetId);
    if (!container || widgetIndex === undefined || widgetIndex === -1) {
      return { containerData: container, widgetIndex: 0 };
    }
    const widgets = container.widgets.slice(widgetIndex, widgetIndex + 1);
    return { containerData: { ...container, widgets }, widgetIndex };
  });

// The widget that is shown.

const getActiveContainer = (state: WorkspaceRoot) =>
  getShownContainers(state).find(({ index }) => index === getActiveContainerInfo(state).index);

export function getActiveWidgetTitle(state: WorkspaceRoot) {
  const container = getActiveContainer(state);
  return container ? getContainerTypeByDefinition(container.definitionName)(state) : '';
}

export const isWatchlistActive = (state: WorkspaceRoot) =>
  getActiveContainer(state)?.definitionName === 'list';

const defaultWidgetData: WidgetData = {
  widgetId: '',
  addAdditionalPrices: EnumTimeFilter.NONE,
  additionalPricesStartDate: '',
  additionalPricesEndDate: '',
  checkedDisplayOption: [],
  selectedListKey: '',
  selectedPublicListKey: '',
  Symbol: { name: '' },
  layout: '',
  layoutName: '',
  resolution: '',
  savedSymbol: '',
};

export const getActiveWidgetData = (state: WorkspaceRoot): WidgetData =>
  getActiveContainer(state)?.widgets[getActiveWidgetInfo(state).widgetIndex]?.data ??
  defaultWidgetData;

/**
 * Whether another chart may have this layout, too, as a copy has until one of the two is changed. The
 * charts of other workspaces are not known, so only a tab that holds the layout itself is sure of it.
 */
export const isLayoutShared = (state: WorkspaceRoot, widgetId: string, layoutName: string) =>
  listTabs(getActiveWorkspaceObject(state)).some(({ id, data }) => {
    const hasName = data.layoutName === layoutName;
    return id === widgetId ? !hasName || !data.layout : hasName;
  });

/** The list of a watchlist widget, without a key while it has none. */
export const getActiveWatchlist = createSelector(
  [
    getActiveWidgetData,
    isActiveWorkspaceIsPublic,
    getPrivateWatchlist,
    getTavrinWatchlist,
    getNewKeys,
  ],
  (data, isPublic, own, curated, newKeys) => {
    const selectedTab = getListTab(data, isPublic);
    const lists = selectedTab === ListTab.Own ? own : curated;
    const { key, name } = findWatchlist(data, selectedTab, lists, newKeys) ?? {};
    return { key, name, selectedTab };
  },
);
