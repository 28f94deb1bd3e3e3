import { joinWorkspaces } from './joinWorkspaces';
import type { WidgetContainer, WorkspaceRecord } from './types';

const tab = (id: string) => ({ id, title: id, data: { widgetId: id } });

const card = (id: string, more: Partial<WidgetContainer> = {}): WidgetContainer => ({
  id,
  definitionName: 'list',
  activeWidgetId: 'one',
  widgets: [tab('one'), tab('two')],
  data: { y: 0 },
  ...more,
});

const toWorkspace = (pages: Record<string, WidgetContainer[]>): WorkspaceRecord => ({
  id: 'desk',
  configKey: { name: 'Desk' },
  payload: {
    activePageId: 'p',
    isFavorite: false,
    pages: Object.entries(pages).map(([id, containers]) => ({ id, name: id, containers })),
  },
});

const moved = { data: { y: 12 } };
const turned = { activeWidgetId: 'two' };
const changed = { widgets: [tab('one'), tab('two'), tab('three')] };

test.each([
  [
    'a card removed here stays removed, though it was moved on its page, as others were',
    { p: [card('b')], q: [] },
    { p: [card('a', { ...moved, ...turned }), card('b', moved)], q: [] },
    { p: [card('b', moved)], q: [] },
  ],
  [
    'a card removed here stays removed, though it was moved to another page',
    { p: [card('b')], q: [] },
    { p: [card('b')], q: [card('a')] },
    { p: [card('b')], q: [] },
  ],
  [
    'a card removed here stays removed, though it was given another tab',
    { p: [card('b')], q: [] },
    { p: [card('a', changed), card('b', changed)], q: [] },
    { p: [card('b', changed)], q: [] },
  ],
  [
    'a card removed there stays removed, though another of its tabs was opened here',
    { p: [card('a', turned), card('b', changed)], q: [] },
    { p: [card('b')], q: [] },
    { p: [card('b', changed)], q: [] },
  ],
  [
    'a card that was changed here is not doubled by its move to another page',
    { p: [card('a', changed), card('b')], q: [] },
    { p: [card('b')], q: [], r: [card('a', moved)] },
    { p: [card('b')], q: [], r: [card('a', { ...changed, ...moved })] },
  ],
  [
    'a card that was changed here outlasts the removal of its page',
    { p: [card('a', changed), card('b')], q: [] },
    { q: [] },
    { q: [], p: [card('a', changed)] },
  ],
])('%s', (_case, mine, theirs, joined) => {
  const original = toWorkspace({ p: [card('a'), card('b')], q: [] });
  expect(joinWorkspaces(original, toWorkspace(mine), toWorkspace(theirs))).toEqual(
    toWorkspace(joined),
  );
});
