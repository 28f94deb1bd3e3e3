import { dequal } from 'dequal';

import { mergeChanges } from '@/utils/mergeChanges';

import { withActivePage } from './records';
import type { WidgetContainer, WorkspacePage, WorkspaceRecord } from './types';

type Card = WidgetContainer & { pageId: string };

/** A workspace as it is joined: its cards know their pages, so that a moved card stays the same. */
function takeApart({ configKey, payload: { pages, ...payload } }: WorkspaceRecord) {
  return {
    configKey,
    payload,
    pages: pages.map(({ containers: _containers, ...page }) => page),
    cards: pages.flatMap(({ id: pageId, containers }) =>
      containers.map((container): Card => ({ ...container, pageId })),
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
      .map(({ pageId: _pageId, ...container }) => container),
  }));
  return { configKey, payload: { ...payload, pages: all } };
}

/**
 * A card that one side has removed must not come back because the other has only moved it or turned
 * to another of its tabs. So that does not count as a change of such a card.
 */
const withLastLooks = (original: Parts, ...sides: Parts[]): Parts => ({
  ...original,
  cards: original.cards.map((card) => {
    const held = sides.flatMap(({ cards }) => cards.filter(({ id }) => id === card.id));
    const [left] = held;
    if (!left || held.length === sides.length) return card;
    const { pageId, activeWidgetId, data } = left;
    return { ...card, pageId, activeWidgetId, data };
  }),
});

/** Shows the page and the tabs that are open in another version, as far as they still exist. */
export function withOpenTabs(workspace: WorkspaceRecord, shown: WorkspaceRecord): WorkspaceRecord {
  const containers = shown.payload.pages.flatMap((page) => page.containers);
  const openTabs = new Map(containers.map(({ id, activeWidgetId }) => [id, activeWidgetId]));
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
  const base = withLastLooks(takeApart(original), own, theirs);
  const joined = putTogether(mergeChanges(base, own, theirs), own);
  const shown = withOpenTabs({ ...workspace, ...joined }, workspace);
  return dequal(shown, workspace) ? workspace : shown;
}
