/*
 * Runs the workspace and bookmarks sagas in a test store against a test service, and checks what
 * is open, listed, unsaved, announced and stored afterwards. The tests call `start`, which signs a
 * user in and performs the first load, and then send actions either through `run`, which waits for
 * rest, or through plain `dispatch`, where something has to happen while work is still going on.
 * Direct calls of `workspaceApi` bypass the store: they play another device or read what is really
 * stored. Answers that should affect the first load have to be set before `start`; answers for a
 * later step are set after it.
 */
import type { UnknownAction } from '@reduxjs/toolkit';

import { bookmarksSaga } from '@/features/bookmarks/effects';
import { bookmarksReducer } from '@/features/bookmarks/slice';
import {
  getBookmarkedWorkspaceItems,
  toggleBookmarkWorkspaceByIdName,
} from '@/features/bookmarks/workspaces/slice';
import { lastFetchDatesReducer } from '@/features/lastFetchDates/slice';
import { createWatchlist } from '@/features/watchlists/slice';
import { NavigationService } from '@/hub/NavigationService';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { workspaceSaga } from './effects';
import * as selectors from './selectors';
import { workspaceApi } from './service';
import * as actions from './slice';

/**
 * Created once for the whole file, so the helpers below and the tests set answers on, and read
 * requests from, the same object.
 */
const service = setUpTestService();

const PUBLIC_ID = 'public-gas-overview';
/**
 * Fails one method and leaves the others alone, so creating can be refused while reading goes on.
 * Await the result before dispatching, or the request may overtake the rule.
 */
const refuse = (method: string) =>
  service.setAnswers([{ method, path: '/configurations/dashboard', status: 500, body: {} }]);

/**
 * Builds a new store with its own list of notices and resolves once the first load is at rest,
 * whether or not that load succeeded.
 */
async function start(email?: string) {
  // Messages are kept in the order in which they were shown, so comparing the whole list also
  // proves that nothing else was announced.
  const notices: string[] = [];
  NavigationService.initNotificationRef({
    show: ({ message }) => notices.push(message),
    hide() {},
  });
  const { store, getTypes } = createTestStore({
    sagas: [bookmarksSaga, workspaceSaga],
    reducers: {
      workspace: actions.workspaceReducer,
      bookmarks: bookmarksReducer,
      lastFetchDates: lastFetchDatesReducer,
    },
  });
  const { dispatch, getState } = store;
  await signInTestUser(store, email);

  // Both parts are needed: the busy flag and the loaders are separate selectors, and rest means
  // that neither reports work.
  const isAtRest = () =>
    !selectors.isWorkspaceBusy(getState()) &&
    !Object.values(selectors.getLoaders(getState())).includes(true);
  // The action goes first, so that flags raised by its reducers are already set at the first
  // check. Work that raises no flag can outlast this call, which is why some tests wait for a
  // notice or a request afterwards.
  async function run(action: UnknownAction) {
    dispatch(action);
    await until(isAtRest);
  }
  await run(actions.fetchWorkspaces());

  // These read the state anew at each call. A result kept in a variable is therefore a snapshot
  // that later actions do not alter.
  const getOpen = () => selectors.getActiveWorkspaceObject(getState());
  const listOwn = () => selectors.getMyWorkspacesCompressed(getState());
  // Ids of the first two listed workspaces. The defaults keep both of type string when the load
  // was made to fail and the list is empty.
  const [desk = '', reading = ''] = listOwn().map(({ id }) => id);
  return { run, dispatch, getState, getTypes, getOpen, listOwn, notices, desk, reading };
}

/**
 * The pattern demands a slash or the end after `dashboard`, so requests to `dashboardBookmarks`
 * are not counted. A held request is listed as soon as it has arrived, and tests use that to know
 * that a save is under way.
 */
const getWrites = async () =>
  (await service.getRequests(/configurations\/dashboard(\/|$)/)).filter(
    ({ method }) => method !== 'GET',
  );

/**
 * Each dispatch adds one more container to the active page, so sending the same action twice makes
 * two unsaved widgets.
 */
const addWatchlist = actions.addWidget({ widgetName: 'Watchlists' });

/**
 * The next answer with a whole workspace arrives only once `letGo` is called, as it was at `isRead`.
 */
function holdRead() {
  // A promise runs its executor at once, so `letGo` already is the real resolver when it is
  // returned; the empty function is there for the type checker.
  let letGo = () => {};
  const isFree = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  // Taken before the spy is set, so the held call still reaches the service. On a second hold
  // within one test this may be the earlier spy, whose one-time behaviour is used up and which
  // then passes the call on.
  const read = workspaceApi.fetchWorkspaceById;
  const isRead = new Promise<void>((resolve) => {
    // Whichever caller comes next gets the held answer. A test must not fetch a workspace itself
    // between `holdRead` and `isRead`; after that, its own reads pass freely.
    jest.spyOn(workspaceApi, 'fetchWorkspaceById').mockImplementationOnce(async (...which) => {
      const answer = await read(...which);
      resolve();
      await isFree;
      return answer;
    });
  });
  return { isRead, letGo };
}

test('the last workspace opens, else the first, else a public one', async () => {
  const { run, dispatch, getOpen, desk, reading } = await start();
  // The first turn names a listed workspace, which opens. The second names an id that is not in
  // the list, so the choice falls back to the first one, `desk`.
  for (const [last, opened] of [
    [reading, reading],
    ['deleted', desk],
  ]) {
    dispatch(actions.setWorkspaceSpecificState({ lastOpenedWorkspaceId: last }));
    await run(actions.fetchWorkspaces());
    expect(getOpen()).toMatchObject({ id: opened, isPublic: false });
  }
  expect((await start('lme@example.com')).getOpen()).toMatchObject({
    id: PUBLIC_ID,
    isPublic: true,
  });
});

test.each(['saved', 'changed'])(
  'who had %s a workspace is told why another one opens',
  async (way) => {
    const { run, dispatch, getOpen, notices, desk, reading } = await start();
    await run(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId: reading, pageId: '' }));
    // Either way something on this device still refers to the workspace: a bookmark, or a widget
    // that was not saved. That is what makes its disappearance worth a notice.
    if (way === 'saved') dispatch(toggleBookmarkWorkspaceByIdName(reading, 'Evening reading'));
    else dispatch(addWatchlist);
    // The area is left before the deletion, so the store can learn of it only from the next load.
    dispatch(actions.resetWorkspaceStore());
    await workspaceApi.deleteWorkspace(reading);
    await run(actions.fetchWorkspaces());
    expect(getOpen()?.id).toBe(desk);
    expect(notices.at(-1)).toBe('Workspace "Evening reading" deleted');
  },
);

test('a menu lists what another device has created and deleted since', async () => {
  const { dispatch, listOwn, desk, reading } = await start();
  const { payload } = await workspaceApi.fetchWorkspaceById(desk);
  const id = await workspaceApi.createNewWorkspace({ configKey: { name: 'Freight' }, payload });
  await workspaceApi.deleteWorkspace(reading);
  dispatch(actions.renewMyWorkspaces());
  // The wait ends on the new name alone, so the deleted workspace must have left the list by the
  // same moment. The comparison uses sets because the order does not matter here.
  await until(() => listOwn().some(({ name }) => name === 'Freight'));
  expect(new Set(listOwn().map((listed) => listed.id))).toEqual(new Set([desk, id]));
});

test('a page that is opened stays open on this device, and is sent with the next save', async () => {
  const { run, dispatch, getOpen, notices, desk, reading } = await start();
  const pageId = getOpen()?.payload.pages[1]?.id ?? '';
  const openPage = (workspaceId: string, page: string) =>
    run(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId, pageId: page }));
  await openPage(desk, pageId);
  await openPage(reading, 'reading-page-1');
  dispatch(actions.resetWorkspaceStore());
  // Makes the next load open `desk`, although `reading` was open when the area was left. The page
  // must then come from what this device remembers of `desk`.
  dispatch(actions.setWorkspaceSpecificState({ lastOpenedWorkspaceId: desk }));
  await run(actions.fetchWorkspaces());
  expect(getOpen()?.payload.activePageId).toBe(pageId);
  // Choosing pages has sent nothing so far; the choice travels with the save below.
  expect(await getWrites()).toEqual([]);

  dispatch(addWatchlist);
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  // The save sends the complete name and payload, not just the difference, so the chosen page is
  // part of the body.
  expect((await getWrites())[0]?.body).toEqual({
    parentId: null,
    configKey: getOpen()?.configKey,
    payload: getOpen()?.payload,
  });
  expect(notices).toEqual(['Workspace updated']);
  expect((await workspaceApi.fetchWorkspaceById(desk)).payload.activePageId).toBe(pageId);
});

test('unsaved widgets outlast other screens, pages, workspaces and renamings', async () => {
  const { run, dispatch, getState, getOpen, desk, reading } = await start();
  dispatch(addWatchlist);
  // Taken while the new widget is still unsaved; after all the detours the page must hold exactly
  // these containers.
  const widgets = getOpen()?.payload.pages[0]?.containers;
  const openPage = (workspaceId: string, pageId: string) =>
    run(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId, pageId }));

  dispatch(actions.resetWorkspaceStore());
  dispatch(actions.setWorkspaceSpecificState({ lastOpenedWorkspaceId: reading }));
  await run(actions.fetchWorkspaces());
  expect(getOpen()?.id).toBe(reading);
  // Renames `desk` while another workspace is open. The unsaved widgets belong to a workspace that
  // is not on screen and must survive, while the new name must show once it is opened.
  await run(actions.renameMultipleWorkspaces({ [desk]: 'Oil' }));
  await openPage(desk, 'desk-page-2');
  await openPage(desk, 'desk-page-1');
  expect(getOpen()?.payload.pages[0]?.containers).toEqual(widgets);
  expect(getOpen()?.configKey.name).toBe('Oil');

  await run(actions.saveWorkspace({ isItSaveAs: false }));
  expect((await workspaceApi.fetchWorkspaceById(desk)).payload).toEqual(getOpen()?.payload);
  // A further load after the save shows that no leftover change is laid over the stored workspace
  // again.
  await run(actions.fetchWorkspaces());
  expect(selectors.hasUnsavedChanges(getState())).toBe(false);
});

test('unsaved changes are shown and saved together with what others have changed', async () => {
  const { run, dispatch, getState, getOpen, desk } = await start();
  dispatch(addWatchlist);
  const added = getOpen()?.payload.pages[0]?.containers.at(-1);
  // Leaving first means that the foreign change below meets the unsaved widget during a load,
  // which is where the two are merged.
  dispatch(actions.resetWorkspaceStore());

  const { configKey, payload } = await workspaceApi.fetchWorkspaceById(desk);
  const [first, second, ...others] = payload.pages;
  // The other device drops the first container and appends a chart. If the page held [a, b] and
  // this device added w, then [b, new] is stored and [b, new, w] has to be shown.
  const chart = { ...first!.containers[0]!, id: 'new' };
  const changed = { ...first!, containers: [...first!.containers.slice(1), chart] };
  await workspaceApi.patchWorkspaceObject(desk, {
    configKey,
    payload: { ...payload, activePageId: second!.id, pages: [changed, second!, ...others] },
  });

  await run(actions.fetchWorkspaces());
  const shown = getOpen()?.payload;
  expect(shown?.pages[0]?.containers).toEqual([...changed.containers, added]);
  // The other device stored the second page as active, but which page is open remains this
  // device's own choice.
  expect(shown?.activePageId).toBe(first!.id);
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  expect((await workspaceApi.fetchWorkspaceById(desk)).payload).toEqual(shown);
  expect(getOpen()?.payload).toEqual(shown);
  expect(selectors.hasUnsavedChanges(getState())).toBe(false);
});

test('a workspace that is opened while it is saved holds what was saved, though its answer is older', async () => {
  const { run, dispatch, getState, getOpen } = await start();
  dispatch(addWatchlist);
  const widgets = getOpen()?.payload.pages[0]?.containers;
  // The PATCH arrives at the service and stays unanswered until `service.letGo`. From here the
  // save has to be dispatched without `run`, which would wait for that answer.
  await service.setAnswers([{ method: 'PATCH', path: '/dashboard/', isHeld: true }]);
  dispatch(actions.saveWorkspace({ isItSaveAs: false }));
  await until(async () => (await getWrites()).length > 0);
  dispatch(actions.resetWorkspaceStore());
  const { isRead, letGo } = holdRead();
  const opened = run(actions.fetchWorkspaces());
  // The order is the point of the test: the workspace is read first, then the save completes and
  // `unsaved` empties, and only then does the older answer reach the store. Without knowledge of
  // the finished save, the widgets would vanish from the screen.
  await isRead;
  await service.letGo();
  await until(() => Object.keys(getState().workspace.unsaved).length === 0);
  letGo();
  await opened;
  expect(getOpen()?.payload.pages[0]?.containers).toEqual(widgets);
});

test('a save that ends after the workspace was opened again leaves nothing unsaved but later changes', async () => {
  const { run, dispatch, getState, getOpen } = await start();
  const countWidgets = () => getOpen()?.payload.pages[0]?.containers.length ?? 0;
  const count = countWidgets();
  // Adds a widget, starts a save that hangs, leaves and comes back. The widget must still count as
  // unsaved then, because no answer has confirmed it.
  const saveAndReturn = async () => {
    dispatch(addWatchlist);
    await service.setAnswers([{ method: 'PATCH', path: '/dashboard/', isHeld: true }]);
    // Earlier saves of the same test are in the list as well, so arrival is recognised by a
    // growing count.
    const writes = (await getWrites()).length;
    dispatch(actions.saveWorkspace({ isItSaveAs: false }));
    await until(async () => (await getWrites()).length > writes);
    dispatch(actions.resetWorkspaceStore());
    await run(actions.fetchWorkspaces());
    expect(selectors.hasUnsavedChanges(getState())).toBe(true);
  };
  await saveAndReturn();
  await service.letGo();
  await until(() => !selectors.hasUnsavedChanges(getState()));
  expect(countWidgets()).toBe(count + 1);

  await saveAndReturn();
  // With n widgets at the start, the first round saves n + 1 and the second sends n + 2. This one
  // makes n + 3 and is not in the held save, so it must remain unsaved when that save ends.
  dispatch(addWatchlist);
  await service.letGo();
  // Waiting for the flag would prove nothing, as it is already true before the save ends. The test
  // waits for the service to fall silent instead.
  await service.untilQuiet();
  expect(selectors.hasUnsavedChanges(getState())).toBe(true);
  expect(countWidgets()).toBe(count + 3);
});

test('what another device has changed is shown after a return, whatever goes on meanwhile', async () => {
  const { run, dispatch, getOpen, desk } = await start();
  const changeElsewhere = async (name: string) => {
    const { payload } = await workspaceApi.fetchWorkspaceById(desk);
    const pages = [...payload.pages, { id: name, name, containers: [] }];
    // Sends the payload without a `configKey`, since this change is not about the name.
    await workspaceApi.patchWorkspaceObject(desk, { payload: { ...payload, pages } });
  };
  const listPages = () => getOpen()?.payload.pages.map(({ name }) => name);

  const opening = holdRead();
  const opened = run(actions.fetchWorkspaces());
  await opening.isRead;
  await changeElsewhere('Freight');
  // Asked for while the opening is still held with an answer from before 'Freight'. The request
  // must not be dropped because of the running load, or the page would stay invisible.
  dispatch(actions.renewOpenWorkspace());
  opening.letGo();
  await opened;
  await until(() => listPages()?.includes('Freight') ?? false);

  await changeElsewhere('Metals');
  // This answer contains 'Metals' but neither the widget nor the name 'Oil', which are stored
  // while it is held. When it arrives it must add the page without undoing the other two.
  const renewal = holdRead();
  dispatch(actions.renewOpenWorkspace());
  await renewal.isRead;
  dispatch(addWatchlist);
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  await run(actions.renameMultipleWorkspaces({ [desk]: 'Oil' }));
  const widgets = getOpen()?.payload.pages[0]?.containers;
  renewal.letGo();
  await service.untilQuiet();
  expect(getOpen()).toMatchObject({ configKey: { name: 'Oil' } });
  expect(getOpen()?.payload.pages[0]?.containers).toEqual(widgets);
  expect(listPages()).toContain('Metals');
});

test('a save makes no earlier renaming or mark again that another device has taken back', async () => {
  const { run, dispatch, desk } = await start();
  await run(actions.toggleFavouriteWorkspaceById(desk));
  await run(actions.renameMultipleWorkspaces({ [desk]: 'Oil' }));
  const { payload } = await workspaceApi.fetchWorkspaceById(desk);
  // The test does not reload after this, so the store last heard of the name 'Oil' and the
  // favourite mark. The save below has to send its widget without bringing those back.
  await workspaceApi.patchWorkspaceObject(desk, {
    configKey: { name: 'Gas' },
    payload: { ...payload, isFavorite: false },
  });

  dispatch(addWatchlist);
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  expect(await workspaceApi.fetchWorkspaceById(desk)).toMatchObject({
    configKey: { name: 'Gas' },
    payload: { isFavorite: false },
  });
});

test('if another workspace cannot be loaded, the open one comes back with its changes', async () => {
  const { run, dispatch, getState, getOpen, listOwn, reading } = await start();
  dispatch(addWatchlist);
  const before = [getOpen(), listOwn()];
  // The rule matches the path of `reading` alone, so `desk` could still be read.
  await service.setAnswers([{ path: `/dashboard/${reading}`, status: 500 }]);
  await run(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId: reading, pageId: 'any' }));
  // The open workspace is compared whole, with its unsaved widget, and the list along with it: a
  // failed switch leaves no trace in either.
  expect([getOpen(), listOwn()]).toEqual(before);
  expect(selectors.hasUnsavedChanges(getState())).toBe(true);
});

test.each([
  ['the first page', [{ id: 'one', name: 'One' }], 'One'],
  ['a new page', [], 'Page1'],
])('if the active page has gone, %s takes widgets', async (_case, pages, name) => {
  // The active page id belongs to no page. With page 'One' present the widget goes there, although
  // that page comes without `containers`; with no pages at all, 'Page1' has to be made first.
  const result = { id: 'desk', payload: { activePageId: 'gone', pages } };
  // Set before `start`, because it is the first load that must receive this payload.
  await service.setAnswers([{ path: '/configurations/dashboard/', body: { result } }]);
  const { dispatch, getState } = await start();
  dispatch(addWatchlist);
  expect(selectors.getActiveWorkspaceContainers(getState())).toMatchObject({
    name,
    containers: [{ definitionName: 'list' }],
  });
});

test('the slow write of an opened page does not undo the save that follows it', async () => {
  const { run, dispatch, getOpen, desk } = await start();
  await service.setAnswers([{ method: 'PATCH', path: '/dashboard/', isHeld: true }]);
  await run(
    actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId: desk, pageId: 'desk-page-2' }),
  );
  dispatch(addWatchlist);
  // Not awaited yet: the PATCH is held, so waiting here before `service.letGo` would never end.
  const saved = run(actions.saveWorkspace({ isItSaveAs: false }));
  await service.letGo();
  await saved;

  // A request gets its status with its answer, so this waits until no write is still open before
  // the stored payload is compared.
  await until(async () => (await getWrites()).every(({ status }) => status));
  expect((await workspaceApi.fetchWorkspaceById(desk)).payload).toEqual(getOpen()?.payload);
});

test('a page that was deleted elsewhere is not stored as the active one', async () => {
  const { run, getOpen, notices, desk } = await start();
  // Kept from before the attempt, as the open page must be the same one after the refusal.
  const { activePageId } = getOpen()?.payload ?? {};
  await run(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId: desk, pageId: 'gone' }));
  expect(getOpen()?.payload.activePageId).toBe(activePageId);
  expect(notices).toEqual(['Failed to select page']);
  expect(await getWrites()).toEqual([]);
});

test('a new watchlist is shown by the widget above which it was made, and by no other', async () => {
  const { dispatch, getState, getOpen } = await start();
  const { id = '', widgets = [] } = getOpen()?.payload.pages[0]?.containers[0] ?? {};
  // Makes the first widget of the first container the active one. Container and widget are set
  // separately, and both are needed before its data can be read as active.
  const show = () => {
    dispatch(actions.setActiveContainerId({ containerId: id, index: 0 }));
    dispatch(actions.setActiveWidgetId({ widgetId: widgets[0]?.id ?? '', widgetIndex: 0 }));
  };
  // Made while no widget has been activated, so no widget may take it over. Activating one
  // afterwards must show its old data, whereas the list made next belongs to it.
  dispatch(createWatchlist({ name: 'Elsewhere', symbols: [] }));
  show();
  expect(selectors.getActiveWidgetData(getState())).toEqual(widgets[0]?.data);
  dispatch(createWatchlist({ name: 'Here', symbols: [] }));
  expect(selectors.getActiveWidgetData(getState()).selectedListLabel).toBe('Here');
});

test('a public workspace is never written, but can be copied', async () => {
  const { run, getOpen, notices } = await start();
  const page = { workspaceId: PUBLIC_ID, pageId: 'gas-page-2' };
  await run(actions.setWorkspaceActiveByWSIdAndPageId(page));
  const payload = getOpen()?.payload;
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  await run(actions.deleteWorkspaceById(PUBLIC_ID));
  await run(actions.toggleFavouriteWorkspaceById(PUBLIC_ID));
  // Saving, deleting and marking are each refused with one notice, which gives the three entries.
  expect(notices).toEqual(Array(3).fill(expect.stringContaining('can not be')));
  expect(await getWrites()).toEqual([]);

  await run(actions.saveWorkspace({ isItSaveAs: true, workspaceName: 'My gas' }));
  expect(getOpen()).toMatchObject({ configKey: { name: 'My gas' }, isPublic: false, payload });
  // The notice is awaited separately, because the state can be at rest before it is shown.
  await until(() => notices.at(-1) === 'Saved as "My gas"');
});

test('a public workspace shows what is published each time it is opened', async () => {
  const { run, dispatch, getState, getOpen, desk } = await start();
  const openPage = (workspaceId: string, pageId: string) =>
    run(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId, pageId }));
  await openPage(PUBLIC_ID, 'gas-page-1');
  const published = getOpen()?.payload;
  // Two ways back to the public workspace: through a workspace of the user's own, and through
  // leaving the area and loading again. In both cases the added widget is discarded, unlike in an
  // own workspace, where it would be kept.
  for (const comeBack of [
    async () => {
      await openPage(desk, 'desk-page-1');
      await openPage(PUBLIC_ID, 'gas-page-1');
    },
    async () => {
      dispatch(actions.resetWorkspaceStore());
      await run(actions.fetchWorkspaces());
    },
  ]) {
    dispatch(addWatchlist);
    expect(getOpen()?.payload).not.toEqual(published);
    await comeBack();
    expect(getOpen()?.payload).toEqual(published);
    expect(selectors.hasUnsavedChanges(getState())).toBe(false);
  }
});

test('the open workspace returns to what is saved, once that could be read', async () => {
  const { run, dispatch, getState, getOpen, desk } = await start();
  const saved = getOpen()?.payload;
  dispatch(addWatchlist);
  const changed = getOpen()?.payload;
  const choice = { workspaceId: desk, pageId: 'desk-page-1', isAsSaved: true };
  // `times: 1` fails only the first attempt, so the same choice can be sent twice: first the
  // changes must survive the failed read, then the successful read replaces them.
  await service.setAnswers([{ path: `/dashboard/${desk}`, status: 500, times: 1 }]);
  await run(actions.setWorkspaceActiveByWSIdAndPageId(choice));
  expect([getOpen()?.payload, selectors.hasUnsavedChanges(getState())]).toEqual([changed, true]);
  await run(actions.setWorkspaceActiveByWSIdAndPageId(choice));
  expect([getOpen()?.payload, selectors.hasUnsavedChanges(getState())]).toEqual([saved, false]);
});

test('a save of which only the answer is lost is not made again', async () => {
  const { run, dispatch, getOpen, notices, desk } = await start();
  dispatch(addWatchlist);
  // The service carries out the PATCH, but its answer gets lost. The save must still be recognised
  // as done, so one write is expected and not two.
  await service.setAnswers([{ method: 'PATCH', path: '/dashboard/', drop: 'answer', times: 1 }]);
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  expect(notices).toEqual(['Workspace updated']);
  expect((await workspaceApi.fetchWorkspaceById(desk)).payload).toEqual(getOpen()?.payload);
  expect(await getWrites()).toHaveLength(1);
});

test('a copy does not replace one that another device has made under the same name', async () => {
  const { run, dispatch, getOpen, listOwn } = await start();
  // Takes off the id and the public flag, which leaves the name and payload that a new workspace
  // is created from.
  const { id: _id, isPublic: _isPublic, ...body } = getOpen()!;
  const other = await workspaceApi.createNewWorkspace({ ...body, configKey: { name: 'Copy' } });
  const before = await workspaceApi.fetchWorkspaceById(other);
  dispatch(addWatchlist);
  await run(actions.saveWorkspace({ isItSaveAs: true, workspaceName: 'Copy' }));
  expect(await workspaceApi.fetchWorkspaceById(other)).toEqual(before);
  // Names need not be unique. Two entries called 'Copy' are right here, while replacing the other
  // device's workspace would lose its content.
  expect(listOwn().filter(({ name }) => name === 'Copy')).toHaveLength(2);
});

test.each([
  ['Failed to save workspace', actions.saveWorkspace({ isItSaveAs: true, workspaceName: 'Copy' })],
  ['Failed to create Gamma', actions.createWorkspace({ name: 'Gamma' })],
])('"%s" loses no unsaved work', async (notice, action) => {
  const { run, dispatch, getState, notices } = await start();
  dispatch(addWatchlist);
  // The whole slice is compared later, so a loader left running or a half-made list entry would
  // fail the test just as lost widgets would.
  const before = getState().workspace;
  await refuse('POST');
  await run(action);
  expect(getState().workspace).toEqual(before);
  expect(notices).toEqual([notice]);
});

test('a save brings back a workspace that another device has deleted', async () => {
  const { run, dispatch, getOpen, notices, desk } = await start();
  dispatch(addWatchlist);
  const unsaved = getOpen()?.payload;
  // The store is not told, so the save is the first to find the workspace missing. It then stores
  // the unsaved payload under the old name with a new id.
  await workspaceApi.deleteWorkspace(desk);
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  await until(() => notices.length > 0);
  expect(notices).toEqual(['Saved as "Crude desk"']);
  expect(getOpen()?.id).not.toBe(desk);
  expect(getOpen()?.payload).toEqual(unsaved);
});

test('a copy is made once, though its answer is lost and the user sends it again', async () => {
  const { run, dispatch, getOpen, listOwn } = await start();
  const outcomes: boolean[] = [];
  const saveCopy = () =>
    run(
      actions.saveWorkspace({
        isItSaveAs: true,
        workspaceName: 'Copy',
        onMade: (isMade) => outcomes.push(isMade),
      }),
    );
  // The copy is made, but its answer is lost, and the list request that could reveal it is dropped
  // too. The first attempt must therefore report false. The paths are patterns: `$` limits the
  // first to creating, and `\\?` the second to requests with a query.
  await service.setAnswers([
    { method: 'POST', path: '/dashboard$', drop: 'answer' },
    { method: 'GET', path: '/configurations/dashboard\\?', drop: true },
  ]);
  await saveCopy();
  await service.setAnswers([]);
  // A change between the two attempts: the second must bring this newer payload into the copy that
  // already exists, so the list ends with a single 'Copy'.
  dispatch(addWatchlist);
  const { payload } = getOpen() ?? {};
  await saveCopy();

  expect(outcomes).toEqual([false, true]);
  expect(listOwn().map(({ name }) => name)).toEqual(['Crude desk', 'Evening reading', 'Copy']);
  expect(getOpen()).toMatchObject({ configKey: { name: 'Copy' }, payload });
});

test('a favourite that is marked during a save keeps what is saved', async () => {
  const { run, dispatch, desk } = await start();
  await service.setAnswers([{ method: 'PATCH', path: '/configurations/dashboard', isHeld: true }]);
  dispatch(addWatchlist);
  dispatch(actions.saveWorkspace({ isItSaveAs: false }));
  await until(async () => (await getWrites()).length > 0);
  // The mark is requested while the save is still unanswered. If it were built from the stored
  // payload of that moment, it would overwrite the new widget.
  const marked = run(actions.toggleFavouriteWorkspaceById(desk));
  await service.letGo();
  await marked;
  const { payload } = await workspaceApi.fetchWorkspaceById(desk);
  expect(payload.isFavorite).toBe(true);
  // Searching the serialised payload finds the widget without depending on where it is nested.
  expect(JSON.stringify(payload)).toContain('Watchlists1');
});

test('a favourite keeps its widgets', async () => {
  const { run, getOpen, notices, desk } = await start();
  const { payload } = await workspaceApi.fetchWorkspaceById(desk);
  await run(actions.toggleFavouriteWorkspaceById(desk));
  const marked = { ...payload, isFavorite: true };
  expect((await workspaceApi.fetchWorkspaceById(desk)).payload).toEqual(marked);
  expect(getOpen()?.payload).toEqual(marked);
  await run(actions.toggleFavouriteWorkspaceById(desk));
  // Two toggles but one notice: taking the mark away is silent.
  expect(notices).toEqual(['Added to Favourites']);
});

test('bookmarks follow renames and deletions, and refused ones change nothing', async () => {
  const { run, dispatch, getState, getOpen, listOwn, notices, desk, reading } = await start();
  const getMarks = () => getBookmarkedWorkspaceItems(getState()).map(({ name }) => name);
  const getNames = () => listOwn().map(({ name }) => name);
  dispatch(toggleBookmarkWorkspaceByIdName(reading, 'Evening reading', false));

  await run(actions.renameMultipleWorkspaces({ [desk]: 'Oil', [reading]: 'Later' }));
  expect([getNames(), getMarks()]).toEqual([['Oil', 'Later'], ['Later']]);
  expect(await workspaceApi.fetchWorkspaceById(desk)).toMatchObject({
    configKey: getOpen()?.configKey,
    payload: getOpen()?.payload,
  });

  // The service has accepted one of the names.
  await run(actions.renameMultipleWorkspaces({ [desk]: 'Gas', gone: 'Gone' }));
  // Refuses the first deletion only; the repeated one below succeeds.
  await service.setAnswers([{ method: 'DELETE', path: '/dashboard/', status: 500, times: 1 }]);
  await run(actions.deleteWorkspaceById(reading));
  expect(getNames()).toEqual(['Gas', 'Later']);

  await run(actions.deleteWorkspaceById(reading));
  expect([getNames(), getMarks()]).toEqual([['Gas'], []]);
  // The successful deletion adds no notice, and the partly accepted renaming counts as failed
  // although 'Gas' was stored and is shown.
  expect(notices).toEqual([
    'Workspaces updated',
    'Failed to rename  workspace',
    'Failed to delete workspace',
  ]);
});

test('a refused name is taken back, and no later save stores it', async () => {
  const { run, dispatch, getOpen, notices, desk } = await start();
  const { configKey } = await workspaceApi.fetchWorkspaceById(desk);
  await service.setAnswers([{ method: 'PATCH', path: '/dashboard/', status: 400, times: 1 }]);
  // Dispatched without `run`, so the new name can be seen before the service has refused it.
  dispatch(
    actions.renameActiveWorkspace({
      activeWorkspaceId: desk,
      name: 'Oil',
      renameType: 'workspace',
    }),
  );
  expect(getOpen()?.configKey.name).toBe('Oil');
  // What the user changes meanwhile is held with the name.
  dispatch(addWatchlist);
  await until(() => notices.length > 0);
  expect(notices).toEqual(['Failed to rename  workspace']);
  expect(getOpen()?.configKey).toEqual(configKey);

  // The save follows the refusal and stores the widget. It must carry the name as it was, not the
  // one that was taken back.
  await run(actions.saveWorkspace({ isItSaveAs: false }));
  expect((await workspaceApi.fetchWorkspaceById(desk)).configKey).toEqual(configKey);
});

test.each([
  ['the bookmarks', { path: '/dashboardBookmarks', status: 500, body: {} }],
  ['the payload', { path: '/configurations/dashboard/', body: { result: { id: 'desk' } } }],
])('without %s nothing opens', async (_case, rule) => {
  // The rule has to be in place before `start`, since the first load itself is what must fail.
  // Either gap is enough to leave both the open workspace and the list empty.
  await service.setAnswers([rule]);
  const { getOpen, listOwn, getTypes } = await start();
  expect([getOpen(), listOwn()]).toEqual([null, []]);
  expect(getTypes()).toContain(actions.fetchWorkspacesFail.type);
});

test('an answer that comes after the area was left opens nothing', async () => {
  const { dispatch, getOpen, listOwn, desk } = await start();
  dispatch(actions.setWorkspaceActiveByWSIdAndPageId({ workspaceId: desk, pageId: 'desk-page-2' }));
  // Leaves at once, before the opening can be answered. Waiting until the service is quiet then
  // gives the late answer every chance to do harm.
  dispatch(actions.resetWorkspaceStore());
  await service.untilQuiet();
  expect([getOpen(), listOwn(), await getWrites()]).toEqual([null, [], []]);
});

test('a workspace that is created after the area was left opens at the next visit', async () => {
  const { run, dispatch, getState, getOpen, notices } = await start();
  dispatch(actions.createWorkspace({ name: 'Gamma' }));
  dispatch(actions.resetWorkspaceStore());
  await until(() => notices.includes('Gamma created'));
  // The late success must neither refill the list nor leave the loading flag set in an area that
  // nobody is viewing.
  expect(getState().workspace).toMatchObject({ isLoading: false, myWorkspaces: [] });

  await run(actions.fetchWorkspaces());
  expect(getOpen()?.configKey.name).toBe('Gamma');
});

test('typed texts and names of markets arrive whole', async () => {
  await start();
  // Only the requests are examined, so it does not matter whether the calls succeed, and a
  // rejection must not end the test.
  await Promise.allSettled([
    workspaceApi.getKeyPageForFilters('a&b#1'),
    workspaceApi.getStructuredHeardsFacets(['Oil & Gas']),
  ]);
  // Unencoded, `&` would end the parameter and `#` would start a fragment, so the service would
  // receive just 'a'.
  expect(await service.getRequests(/search\/pages/)).toMatchObject([{ query: { query: 'a&b#1' } }]);
  expect(await service.getRequests(/v1\/data/)).toMatchObject([
    { query: { filter: 'market:"Oil & Gas"' } },
  ]);
});
