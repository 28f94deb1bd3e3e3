import type { UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { configService } from '@/config/configService';

import { getPeriodByLabel } from './periods';
import { isValidWorkspaceName } from './records';
import * as selectors from './selectors';
import * as actions from './slice';
import type { WidgetContainer, WorkspaceRecord } from './types';
import { widgetNameMapping } from './widgetKinds';

const flags: Record<string, boolean> = {
  fflag_tavrin_mobile_workspace_list: true,
  fflag_tavrin_mobile_workspace_reports: true,
  fflag_tavrin_mobile_workspace_geoSpatial: true,
  fflag_tavrin_mobile_workspace_analyticsData: true,
  maps_mobile: false,
};
beforeAll(() => {
  jest.spyOn(configService.featureFlags, 'getValue').mockImplementation((key) => flags[key]);
});

const container = (id: string, kind: string, ...tabs: string[]): WidgetContainer => ({
  id,
  definitionName: kind,
  activeWidgetId: tabs.at(-1) ?? '',
  widgets: tabs.map((tab) => ({ id: tab, title: tab, data: { widgetId: tab, kept: tab } })),
  data: { h: 9, x: 0, y: 3 },
});

const desk: WorkspaceRecord = {
  id: 'desk',
  configKey: { name: 'Desk' },
  payload: {
    activePageId: 'two',
    isFavorite: false,
    pages: [
      { id: 'one', name: 'One', containers: [container('z', 'list', 'z1')] },
      {
        id: 'two',
        name: 'Two',
        containers: [
          container('a', 'list', 'a1', 'a2', 'a3'),
          container('hidden', 'snapshot', 'h1'),
          container('b', 'list', 'b1'),
        ],
      },
    ],
  },
};

const widgetTypes = [
  { code: widgetNameMapping.list, title: ' Watchlists ', isAuthorized: true },
  { code: widgetNameMapping.reports, title: 'all', isAuthorized: true, visibilityFeatureFlag: 'x' },
  { code: widgetNameMapping.snapshot, title: 'Switched off', isAuthorized: true },
  { code: widgetNameMapping.analyticsData, title: 'Locked', isAuthorized: false },
  {
    code: widgetNameMapping.geoSpatial,
    title: 'Hidden',
    isAuthorized: true,
    visibilityFeatureFlag: 'maps',
  },
  { code: 'dashboard__add_notes_widget', title: 'Unknown', isAuthorized: true },
];

const reduce = (state: selectors.WorkspaceRoot | undefined, ...sent: UnknownAction[]) => ({
  workspace: sent.reduce(
    (held, action) => actions.workspaceReducer(held, action),
    state?.workspace ?? actions.workspaceReducer(undefined, { type: 'start' }),
  ),
});

const open = (...sent: UnknownAction[]) =>
  reduce(
    undefined,
    actions.fetchWorkspacesSuccess({ myWorkspaces: [desk], tavrinWorkspaces: [], widgetTypes }),
    actions.fetchActiveWorkspacesSuccess({ activeWorkspaceData: desk }),
    ...sent,
  );

const show = (containerId: string, index: number, widgetId: string, widgetIndex: number) => [
  actions.setActiveContainerId({ containerId, index }),
  actions.setActiveWidgetId({ widgetId, widgetIndex }),
];

const getShown = (state: selectors.WorkspaceRoot) =>
  selectors.getActiveWorkspaceContainers(state).containers;

test('the menu offers what the user may add, and hidden containers keep their places', () => {
  const state = open();
  expect(selectors.getAddWidgetMenuItemNames(state)).toEqual(['Watchlists', 'all']);
  expect(selectors.getActiveContainerList(state)).toEqual([
    { id: 'a', title: 'Watchlists', count: 1, index: 0 },
    { id: 'b', title: 'Watchlists', count: 2, index: 2 },
  ]);
  expect(selectors.getAddedWidgetsCount(state)).toEqual({ Watchlists: 3, all: 0, '': 1 });
  expect(selectors.getAddedWidgetsCountByPageId(state)).toMatchObject({ Watchlists: 2 });
  expect(selectors.getContainerByIdMini('a')(state)).toMatchObject({
    containerData: { widgets: [{ id: 'a3' }] },
    widgetIndex: 2,
  });
});

test('a new widget comes last, in the column of its place, with a name of its own', () => {
  const add = actions.addWidget({ widgetName: 'Watchlists' });
  const state = open(add);
  const added = getShown(state).at(-1);
  const id = added?.activeWidgetId;
  expect(added).toMatchObject({ definitionName: 'list', index: 3, data: { x: 6 } });
  expect(added?.widgets).toEqual([{ id, title: 'Watchlists1', data: { widgetId: id } }]);
  expect(selectors.getActiveContainerInfo(state)).toEqual({ containerId: added?.id, index: 3 });
  expect(getShown(open(add, add)).at(-1)?.widgets[0]?.title).toBe('Watchlists2');
});

test('a duplicate has new ids and shows its first tab', () => {
  const state = open(...show('a', 0, 'a3', 2), actions.duplicateActiveContainer());
  const copy = getShown(state).at(-1);
  const ids = copy?.widgets.map(({ id }) => id) ?? [];
  expect(copy).toMatchObject({ index: 3, activeWidgetId: ids[0], data: { h: 9, x: 6 } });
  expect(copy?.widgets.map(({ data }) => data)).toEqual(
    ['a1', 'a2', 'a3'].map((kept, index) => ({ kept, widgetId: ids[index] })),
  );
  expect(new Set([...ids, copy?.id, 'a', 'a1', 'a2', 'a3']).size).toBe(8);
  expect(selectors.getActiveContainerInfo(state)).toEqual({ containerId: copy?.id, index: 3 });
});

test.each([
  ['the shown tab', show('a', 0, 'a1', 0), 'a1', ['a2,a3 shows a3', 'b1 shows b1']],
  ['another tab', show('a', 0, 'a1', 0), 'a2', ['a1,a3 shows a1', 'b1 shows b1']],
  ['the only tab', show('b', 2, 'b1', 0), 'b1', ['a1,a2,a3 shows a3']],
])('deleting %s', (_case, shown, widegetID, left) => {
  const containers = getShown(open(...shown, actions.deleteWidgetTab({ widegetID })));
  expect(
    containers.map(
      (one) => `${one.widgets.map(({ id }) => id).join()} shows ${one.activeWidgetId}`,
    ),
  ).toEqual(left);
});

test.each([
  ['its container', actions.deleteActiveContainer()],
  ['its tab', actions.deleteWidgetTab({ widegetID: 'a1' })],
])('what a widget writes after %s was deleted lands in no other', (_case, deletion) => {
  const before = open(...show('a', 0, 'a1', 0), deletion);
  const after = reduce(before, actions.updateWidgetData({ updatedData: { late: true } }), deletion);
  expect(after.workspace.activeWorkspaceObject).toEqual(before.workspace.activeWorkspaceObject);
});

test('a change in one widget keeps its other data, and leaves the rest of the page the same', () => {
  const before = open(...show('a', 0, 'a2', 1));
  const [ids, entries] = [selectors.getContainerIdList(before), getShown(before)];
  const after = reduce(before, actions.updateWidgetData({ updatedData: { filters: 1 } }));

  expect(selectors.getActiveWidgetData(after)).toEqual({ widgetId: 'a2', kept: 'a2', filters: 1 });
  expect(selectors.getContainerIdList(after)).toBe(ids);
  expect(getShown(after)[1]).toBe(entries[1]);
});

const search = (value: string) => ({ label: 'Search', value });
const region = (label: string, ...value: string[]) => ({ label, value });
const column = (value: string, visible: boolean, order: number) => ({
  label: value,
  value,
  visible,
  order,
});

test.each([
  [
    'filters of different rows',
    { filters: { search: search(''), region: region('all', 'Asia', 'Europe') } },
    { filters: { search: search(''), region: region('Geography', 'Asia') } },
    { filters: { search: search('lng'), region: region('all', 'Asia', 'Europe') } },
    { filters: { search: search('lng'), region: region('Geography', 'Asia') } },
  ],
  [
    'columns that were shown and moved',
    {
      visibleColumns: [column('Price', true, 1), column('High', false, 2), column('Low', false, 3)],
    },
    {
      visibleColumns: [column('Price', true, 1), column('High', true, 2), column('Low', false, 3)],
    },
    {
      visibleColumns: [column('Price', true, 1), column('High', false, 3), column('Low', true, 2)],
    },
    { visibleColumns: [column('Price', true, 1), column('High', true, 3), column('Low', true, 2)] },
  ],
  [
    'columns of a price',
    { checkedDisplayOption: ['Price'] },
    { checkedDisplayOption: ['Price', 'High'] },
    { checkedDisplayOption: ['Price', 'Low'] },
    { checkedDisplayOption: ['Price', 'Low', 'High'] },
  ],
  [
    'data sets',
    { filters: [] },
    { filters: [{ dataset: { value: 'supply' } }] },
    { filters: [{ dataset: { value: 'demand' } }] },
    { filters: [{ dataset: { value: 'demand' } }, { dataset: { value: 'supply' } }] },
  ],
])(
  '%s that two devices have chosen in a new widget are kept',
  (_case, shown, mine, theirs, both) => {
    const read = (data: object) => {
      const { payload, ...workspace } = structuredClone(desk);
      Object.assign(payload.pages[1]!.containers[0]!.widgets[0]!.data, data);
      return actions.fetchActiveWorkspacesSuccess({
        activeWorkspaceData: { ...workspace, payload },
      });
    };
    const change = actions.updateWidgetData({ updatedData: mine, shownData: shown });
    for (const answers of [[read(theirs)], [read({}), read(theirs)]]) {
      const state = open(...show('a', 0, 'a1', 0), change, ...answers);
      expect(selectors.getActiveWidgetData(state)).toEqual({ widgetId: 'a1', kept: 'a1', ...both });
    }
    // The sheet was open while the choice of the other device arrived.
    const late = open(...show('a', 0, 'a1', 0), read(theirs), change);
    expect(selectors.getActiveWidgetData(late)).toEqual({ widgetId: 'a1', kept: 'a1', ...both });
    const alone = open(...show('a', 0, 'a1', 0), change, read({}));
    expect(selectors.getActiveWidgetData(alone)).toMatchObject(mine);
  },
);

test('what a widget sets by itself gives way to the choice of another device', () => {
  const state = open(
    ...show('a', 0, 'a1', 0),
    actions.updateWidgetData({ updatedData: { market: 'first' }, isFillIn: true }),
    actions.renameWidgetTab({ renameTabTo: 'Mine' }),
  );
  const read = (market?: string) => {
    const latest = structuredClone(desk);
    Object.assign(latest.payload.pages[1]!.containers[0]!.widgets[0]!.data, { market });
    return actions.fetchActiveWorkspacesSuccess({ activeWorkspaceData: latest });
  };
  expect(selectors.getActiveWidgetData(reduce(state, read()))).toMatchObject({ market: 'first' });
  expect(selectors.getActiveWidgetData(reduce(state, read('chosen')))).toMatchObject({
    market: 'chosen',
  });
});

test('after a restart no workspace is open, and no write under way', () => {
  const { workspace } = open(
    ...show('a', 0, 'a2', 1),
    actions.patchWorkspaceLoaders({ delete_old: true }),
    actions.setIsSidePanVisible(true),
  );
  const restored = reduce(undefined, { type: REHYDRATE, payload: { workspace } });
  expect(restored.workspace).toEqual({
    ...open().workspace,
    activeWorkspaceObject: null,
    originalWorkspace: null,
  });
});

test.each([
  ['Gas 2', true],
  ['Côte 原油', true],
  ['a_b', false],
  ['a\u00a0b', false],
  ['oil 🛢', false],
])('the name "%s" is valid: %s', (name, isValid) => {
  expect(isValidWorkspaceName(name)).toBe(isValid);
});

test.each([
  ['Last 4 Hours', { type: 2, value: '2025-01-06T06:47:12Z' }],
  ['Custom Date', { label: 'One Day', type: 4, value: '2025-01-05T10:00:00Z' }],
])('the period "%s" of heards starts when it is asked for', (label, period) => {
  jest.useFakeTimers({ now: Date.parse('2025-01-06T10:47:12.345Z') });
  expect(getPeriodByLabel(label)).toMatchObject(period);
  jest.useRealTimers();
});
