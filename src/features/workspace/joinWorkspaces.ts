import { dequal } from 'dequal';

import { mergeChanges } from '@/utils/mergeChanges';

import { fromJoinable, getBase, toJoinable } from './joinWidgetData';
import { withActivePage } from './records';
import { listContainers } from './tree';
import type { WidgetContainer, WidgetData, WorkspacePage, WorkspaceRecord } from './types';

type Card = WidgetContainer & { pageId: string };

const changeData = <Container extends WidgetContainer>(
  container: Container,
  change: (data: WidgetData, id: string) => WidgetData,
): Container => ({
  ...container,
  widgets: container.widgets.map((tab) => ({ ...tab, data: change(tab.data, tab.id) })),
});

/** The data of all tabs by their ids. */
const mapData = (containers: readonly WidgetContainer[]) =>
  new Map(containers.flatMap(({ widgets }) => widgets.map(({ id, data }) => [id, data] as const)));

/** A workspace as it is joined: its cards know their pages, so that a moved card stays the same. */
function takeApart({ configKey, payload: { pages, ...payload } }: WorkspaceRecord) {
  return {
    configKey,
    payload,
    pages: pages.map(({ containers: _containers, ...page }) => page),
    cards: pages.flatMap(({ id: pageId, containers }) =>
      containers.map((container): Card => ({ ...changeData(container, toJoinable), pageId })),
    ),
  };
}

type Parts = ReturnType<typeof takeApart>;

/** A page that was removed comes back for cards that were changed on it meanwhile. */
function putTogether({ configKey, payload, pages, cards }: Parts, own: Parts) {
  const hasCards = ({ id }: { id: string }) => cards.some(({ pageId }) => pageId === id);
  const removed = own.pages.filter((page) => !pages.some(({ id }) => id === page.id));
  const all = [...pages, ...removed.filter(hasCards)].map((page): WorkspacePage => ({
    ...page,
    containers: cards
      .filter(({ pageId }) => pageId === page.id)
      .map(({ pageId: _pageId, ...container }) => changeData(container, fromJoinable)),
  }));
  return { configKey, payload: { ...payload, pages: all } };
}

/**
 * A card that another device has removed must not come back because the user has only moved it or
 * turned to another of its tabs. So that does not count as a change of such a card.
 */
const withLastLooks = (original: Parts, own: Parts, theirs: Parts): Parts => ({
  ...original,
  cards: original.cards.map((card) => {
    const left = own.cards.find(({ id }) => id === card.id);
    if (!left || theirs.cards.some(({ id }) => id === card.id)) return card;
    const { pageId, activeWidgetId, data } = left;
    return { ...card, pageId, activeWidgetId, data };
  }),
});

function withSavedData(original: Parts, theirs: Parts): Parts {
  const saved = mapData(theirs.cards);
  const cards = original.cards.map((card) =>
    changeData(card, (data, id) => getBase(data, saved.get(id) ?? data)),
  );
  return { ...original, cards };
}

/** Shows the page and the tabs that are open in another version, as far as they still exist. */
export function withOpenTabs(workspace: WorkspaceRecord, shown: WorkspaceRecord): WorkspaceRecord {
  const openTabs = new Map(
    listContainers(shown).map(({ id, activeWidgetId }) => [id, activeWidgetId]),
  );
  const pages = workspace.payload.pages.map((page) => ({
    ...page,
    containers: page.containers.map((container) => {
      const open = container.widgets.find(({ id }) => id === openTabs.get(container.id));
      return open ? { ...container, activeWidgetId: open.id } : container;
    }),
  }));
  const payload = { ...workspace.payload, pages };
  return withActivePage({ ...workspace, payload }, shown.payload.activePageId);
}

/**
 * The user's workspace, with what others have changed in `latest` since the original was read. The
 * same object if that is nothing.
 */
export function joinWorkspaces(
  original: WorkspaceRecord,
  workspace: WorkspaceRecord,
  latest: WorkspaceRecord,
): WorkspaceRecord {
  const own = takeApart(workspace);
  const theirs = takeApart(latest);
  const base = withSavedData(withLastLooks(takeApart(original), own, theirs), theirs);
  const joined = putTogether(mergeChanges(base, own, theirs), own);
  const shown = withOpenTabs({ ...workspace, ...joined }, workspace);
  return dequal(shown, workspace) ? workspace : shown;
}

/** The workspace as it is stored, with what widgets have shown of their own since it was read. */
export function withShownData(latest: WorkspaceRecord, shown: WorkspaceRecord): WorkspaceRecord {
  const known = mapData(listContainers(shown));
  const pages = latest.payload.pages.map((page) => ({
    ...page,
    containers: page.containers.map((container) =>
      changeData(container, (data, id) => ({ ...known.get(id), ...data })),
    ),
  }));
  return { ...latest, payload: { ...latest.payload, pages } };
}

/**
 * An answer that may be older than the last save, with what has been saved since its request: that is
 * what differs between the two versions.
 */
export const withSaved = (
  read: WorkspaceRecord,
  before: WorkspaceRecord | undefined,
  saved: WorkspaceRecord | undefined,
): WorkspaceRecord =>
  before && saved && saved !== before
    ? joinWorkspaces(withShownData(before, saved), saved, read)
    : read;

/**
 * What is shown once `sent` was saved as `saved`: undefined if the user has changed more since then.
 */
export function getSettled(
  sent: WorkspaceRecord,
  saved: WorkspaceRecord,
  shown: WorkspaceRecord,
  original: WorkspaceRecord,
): WorkspaceRecord | undefined {
  const settled = withOpenTabs(withShownData(saved, original), shown);
  const { configKey, payload } = joinWorkspaces(sent, shown, saved);
  const isSame = dequal([configKey, payload], [settled.configKey, settled.payload]);
  return isSame ? settled : undefined;
}
