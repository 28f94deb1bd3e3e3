import type { UnknownAction } from '@reduxjs/toolkit';
import { REHYDRATE } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';
import { eventBus } from '@/hub/eventBus';
import { NavigationService } from '@/hub/NavigationService';
import { createUpdateFiltersFail } from '@/store/updateFiltersFail';
import {
  changeRegionalSettings,
  findConnection,
  leaveOfflineDialog,
  logout,
} from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { getStoredForm } from './alertInputs';
import { toAlertInput } from './alertLists';
import { getReport, getSymbols } from './alertRecord';
import { alertsSaga } from './effects';
import { alertFeedSaga } from './feed/effects';
import { alertFeedApi } from './feed/service';
import {
  alertFeedReducer,
  fetchAlertFeed,
  fetchAlertFeedUnreadCount,
  fetchAlertFeedUnreadCountSuccess,
  markAllAsReadSuccess,
} from './feed/slice';
import { getAlertsIsLoading, isBellLoading, newsInstantAlertId } from './selectors';
import { alertsApi } from './service';
import * as alerts from './slice';
import type { AlertForm, AlertId, AlertInput, AlertList, AlertType } from './types';

const service = setUpTestService();
const updateFiltersFail = createUpdateFiltersFail('news', () => ({ payload: undefined }));

const outages: AlertList = { from: 'outages' };
const report: AlertInput = {
  type: 'reports',
  name: 'Mine',
  itemData: { PackageShortCode: 'XYZ', Language: 'English' },
};
const list: AlertList = {
  from: 'news',
  initialFacets: [{ Name: 'Key Sector', Values: [{ Value: 'Oil' }] }],
  facetFilters: {},
  filters: {},
};

async function start(...stored: AlertInput[]) {
  const { store, getTypes } = createTestStore({
    middlewares: [eventBus.middleware],
    sagas: [alertsSaga, alertFeedSaga],
    reducers: {
      alerts: alerts.alertsReducer,
      alertFeed: alertFeedReducer,
    },
  });
  const { dispatch, getState } = store;
  await signInTestUser(store);
  const made = await Promise.all(stored.map((input) => alertsApi.createAlert(input)));
  const settle = () => until(() => !getAlertsIsLoading(getState()));
  dispatch(alerts.fetchAlerts());
  await settle();

  async function save({ id, ...changes }: AlertForm & { id: AlertId }, type: AlertType = 'news') {
    const stored = getState().alerts.data.find(({ Id }) => Id === id);
    const opened = stored ? getStoredForm(stored) : {};
    const edited = { ...opened, deliveryMethods: { email: true }, ...changes };
    dispatch(alerts.updateAlert({ id, type, opened, edited }));
    await until(() => getTypes().includes(alerts.updateAlertSuccess.type));
    return (await service.getRequests(/\/alert\/[\w-]{36}$/)).at(-1);
  }
  return { dispatch, getState, getTypes, settle, save, made, id: made[0]?.Id ?? '' };
}

test('a label does not decide what an alert is', async () => {
  const name = 'Market Commentary Weekly';
  const itemData = { PackageShortCode: 'OGW', Language: 'English' };
  const { save, id } = await start({ type: 'reports', name, itemData });
  expect((await save({ id, name }, 'reports'))?.body).toMatchObject({
    Type: 'Publication',
    DeliveryMethods: ['Email'],
    KeyValues: [{ Values: ['OGW'] }, { Values: ['English'] }],
  });
});

test('a price alert is saved with its own symbols', async () => {
  const { save, id } = await start({ type: 'prices', name: 'A', items: ['PCX001'] });
  expect((await save({ id }, 'prices'))?.body?.Values).toEqual(['PCX001']);
});

test('a renamed alert keeps the filters that another device has given it meanwhile', async () => {
  const { save, id } = await start({
    type: 'news',
    name: 'Mine',
    facetFilters: { sector: ['LNG'] },
  });
  const elsewhere = { Key: 'keyword', Values: ['cargo'] };
  await alertsApi.patchAlertData(id, { KeyValues: [elsewhere] });
  const saved = await save({ id, name: 'Cargoes' });
  expect(saved?.body).toMatchObject({ Name: 'Cargoes', KeyValues: [elsewhere] });
});

test('an alert that is paused and then renamed at once stays paused', async () => {
  const { dispatch, save, id } = await start({ type: 'news', name: 'Mine' });
  await service.setAnswers([{ method: 'PATCH', path: '/alert/', delay: 300, times: 1 }]);
  dispatch(alerts.patchAlert(id, { IsDisabled: true }));
  await save({ id, name: 'Cargoes' });
  expect(await alertsApi.getAlerts()).toContainEqual(
    expect.objectContaining({ Id: id, Name: 'Cargoes', IsDisabled: true }),
  );
});

test.each(['PATCH', 'PUT'])(
  'a %s that is answered without a body has changed its alert',
  async (method) => {
    const { dispatch, getState, save, id } = await start({ type: 'news', name: 'Mine' });
    await service.setAnswers([{ method, path: '/v1/alert/', status: 204 }]);
    if (method === 'PUT') await save({ id, name: 'Cargoes' });
    else dispatch(alerts.patchAlert(id, { IsDisabled: true }));
    await until(() => Object.keys(getState().alerts.loaders).length === 0);
    const [alert] = getState().alerts.data.filter(({ Id }) => Id === id);
    expect(alert?.IsDisabled).toBe(method === 'PATCH');
  },
);

test('an alert whose ways of delivery two devices have switched off keeps one', async () => {
  const deliveryMethods = { email: true, pushNotification: true };
  const { save, id } = await start({ type: 'news', name: 'Mine', deliveryMethods });
  await alertsApi.patchAlertData(id, { DeliveryMethods: ['PushNotification'] });
  const saved = await save({ id, deliveryMethods: { pushNotification: false, email: true } });
  expect(saved?.body?.DeliveryMethods).toEqual(['Email']);
});

test('a price gets no second alert beside that of another device', async () => {
  const { dispatch, getState, settle } = await start();
  const made = await alertsApi.createAlert({ type: 'prices', name: 'X', items: ['PCX001'] });
  const { length } = await alertsApi.getAlerts();
  dispatch(alerts.setPriceAlert({ symbol: { Symbol: 'PCX001' }, isAlerted: true }));
  await settle();
  expect(getState().alerts.data.at(-1)?.Id).toBe(made.Id);
  expect(await alertsApi.getAlerts()).toHaveLength(length);
});

test('alerts on reports that are pressed while others load or are made wait their turn', async () => {
  const { dispatch, getState, settle } = await start();
  const codes = ['XYZ', 'OGW'];
  dispatch(alerts.fetchAlerts());
  for (const PackageShortCode of [...codes, 'XYZ']) {
    const asked = { PackageShortCode, Language: 'English', ReportName: PackageShortCode };
    dispatch(alerts.setReportAlert({ report: asked, isAlerted: true }));
  }
  const getMade = () =>
    getState()
      .alerts.data.map((alert) => getReport(alert).PackageShortCode ?? '')
      .filter((code) => codes.includes(code));
  await until(() => getMade().length === 2);
  await settle();
  await service.untilQuiet();
  expect(getMade()).toEqual(codes);
});

test('a price whose alert another device has paused is alerted again', async () => {
  const { dispatch, getState, settle } = await start();
  const { Id } = await alertsApi.createAlert({ type: 'prices', name: 'X', items: ['PCX001'] });
  await alertsApi.patchAlertData(Id, { IsDisabled: true });
  dispatch(alerts.setPriceAlert({ symbol: { Symbol: 'PCX001' }, isAlerted: true }));
  await settle();
  expect(getState().alerts.data.at(-1)).toMatchObject({ Id, IsDisabled: false });
  expect((await alertsApi.getAlerts()).at(-1)).toMatchObject({ Id, IsDisabled: false });
});

test.each<[string, (id: AlertId) => UnknownAction]>([
  ['paused', (id) => alerts.patchAlert(id, { IsDisabled: true })],
  ['edited', (id) => alerts.updateAlert({ id, type: 'prices', opened: {}, edited: { name: 'Y' } })],
])('an alert that another device has deleted is gone once it is %s', async (_what, change) => {
  const { dispatch, getState, id } = await start({ type: 'prices', name: 'X', items: ['PCX001'] });
  await alertsApi.deleteAlert(id);
  dispatch(change(id));
  await until(() => !getState().alerts.data.some(({ Id }) => Id === id));
  expect(getState().alerts).toMatchObject({ loaders: {}, error: null });
});

test.each<[string, AlertInput, (isAlerted: boolean, id: AlertId) => UnknownAction]>([
  [
    'a price',
    { type: 'prices', name: 'X', items: ['PCX001'] },
    (isAlerted) => alerts.setPriceAlert({ symbol: { Symbol: 'PCX001' }, isAlerted }),
  ],
  [
    'a report',
    report,
    (isAlerted) => alerts.setReportAlert({ report: report.itemData ?? {}, isAlerted }),
  ],
  [
    'a list',
    toAlertInput(list),
    (isAlerted, id) =>
      isAlerted ? alerts.addAlert(toAlertInput(list)) : alerts.deleteAlert({ id }),
  ],
])('the paused alert on %s is resumed, and deleted only then', async (_what, input, press) => {
  const { dispatch, getState, id } = await start(input);
  const { length } = getState().alerts.data;
  const getAlert = () => getState().alerts.data.find(({ Id }) => Id === id);
  dispatch(alerts.patchAlert(id, { IsDisabled: true }));
  await until(() => getAlert()?.IsDisabled);
  dispatch(alerts.checkAlert(list));
  await until(() => !isBellLoading(list)(getState()));
  dispatch(press(true, id));
  await until(() => getAlert()?.IsDisabled === false);
  expect(getState().alerts.data).toHaveLength(length);
  dispatch(press(false, id));
  await until(() => !getAlert());
});

test('an answer that does not say so leaves an alert paused until its bell resumes it', async () => {
  const { dispatch, getState, id, made } = await start(toAlertInput(list));
  const getAlert = () => getState().alerts.data.find(({ Id }) => Id === id);
  dispatch(alerts.patchAlert(id, { IsDisabled: true }));
  await until(() => getAlert()?.IsDisabled);
  const [{ IsDisabled: _, ...found } = {}] = made;
  await service.setAnswers([{ path: 'alert/exist', body: [found] }]);
  dispatch(alerts.checkAlert(list));
  await until(() => !isBellLoading(list)(getState()));
  expect(newsInstantAlertId(list)(getState())).toBe('');

  const show = jest.fn();
  NavigationService.initNotificationRef({ show, hide: () => {} });
  dispatch(alerts.addAlert(toAlertInput(list)));
  await until(() => show.mock.calls.length > 0);
  NavigationService.initNotificationRef(null);
  expect(show.mock.calls[0][0].message).toMatch(/ Active$/);
  expect((await alertsApi.getAlerts()).find(({ Id }) => Id === id)?.IsDisabled).toBe(false);
});

test('a price in a paused group gets an alert of its own', async () => {
  const { dispatch, getState, settle, id } = await start({
    type: 'prices',
    name: 'Group',
    items: ['PCX001', 'PCA123'],
  });
  dispatch(alerts.patchAlert(id, { IsDisabled: true }));
  await until(() => getState().alerts.data.at(-1)?.IsDisabled);
  dispatch(alerts.setPriceAlert({ symbol: { Symbol: 'PCX001' }, isAlerted: true }));
  await until(() => getState().alerts.data.at(-1)?.Id !== id);
  await settle();
  expect(getState().alerts.data.slice(-2)).toMatchObject([
    { Id: id, IsDisabled: true },
    { Values: ['PCX001'], IsDisabled: false },
  ]);
});

test('a price toggle and the alert that is being edited leave each other alone', async () => {
  const { dispatch, settle, getState } = await start();
  dispatch(alerts.setAlertName('Mine'));
  dispatch(alerts.setAlertOption('email', true));
  dispatch(alerts.setAlertOption('activeTab', 'Daily'));
  dispatch(alerts.setAlertOption('languages', ['Portuguese']));
  const { searchName, alertOptions } = getState().alerts;
  dispatch(alerts.setPriceAlert({ symbol: { Symbol: 'PCX001' }, isAlerted: true }));
  await settle();
  expect(getState().alerts).toMatchObject({ searchName, alertOptions });
  expect(getState().alerts.data.at(-1)).toMatchObject({
    Frequency: 0,
    DeliveryMethods: ['PushNotification'],
    KeyValues: [{ Key: 'language', Values: ['English'] }],
  });
});

test('the alert for outages is looked for as it is made, whatever the options hold', async () => {
  const { dispatch, getTypes } = await start();
  dispatch(alerts.setAlertOption('webNotification', true));
  dispatch(alerts.addAlert(toAlertInput(outages)));
  await until(() => getTypes().includes(alerts.checkAlertSuccess.type));
  const sent = (await service.getRequests(/v1\/alert(\/exist)?$/)).slice(-2);
  const body = { Type: 'Outage', DeliveryMethods: ['PushNotification', 'Email'] };
  expect(sent).toMatchObject([{ body }, { body }]);
});

test('a bell waits for its facets no longer than they load, and is lit for its own list', async () => {
  const { dispatch, getState, settle } = await start();
  const isWaiting = () => isBellLoading(list)(getState());
  const getLit = () => [list, outages].filter((one) => newsInstantAlertId(one)(getState()));
  const waiting: AlertList = { ...list, initialFacets: [], areFacetsComing: true };
  dispatch(alerts.checkAlert(waiting));
  expect([isWaiting(), getAlertsIsLoading(getState())]).toEqual([true, false]);
  dispatch(updateFiltersFail());
  expect(isWaiting()).toBe(false);
  // Its alert is made without them then.
  dispatch(alerts.addAlert(toAlertInput(waiting)));
  await until(() => getLit().length === 1);
  dispatch(alerts.deleteAlert({ id: newsInstantAlertId(list)(getState()) }));
  await until(() => getLit().length === 0);

  dispatch(alerts.checkAlert(list));
  await until(() => !isWaiting());
  // The list is opened again.
  dispatch(alerts.checkAlert(waiting));
  expect(isWaiting()).toBe(true);

  dispatch(alerts.checkAlert(list));
  dispatch(alerts.addAlert(toAlertInput(list)));
  dispatch(alerts.checkAlert(outages));
  await until(() => getLit().length === 2);

  dispatch(alerts.deleteAlert({ id: newsInstantAlertId(list)(getState()) }));
  await settle();
  expect(getLit()).toEqual([outages]);
});

test('an active bell can be pressed while its alert is searched for again, and does not belong to other filters', async () => {
  const { dispatch, getState } = await start();
  const filtered = { ...list, facetFilters: { 'Key Sector': ['Oil'] } };
  const readBell = (shown: AlertList) => [
    isBellLoading(shown)(getState()),
    newsInstantAlertId(shown)(getState()),
  ];
  dispatch(alerts.checkAlert(list));
  dispatch(alerts.addAlert(toAlertInput(list)));
  await until(() => newsInstantAlertId(list)(getState()) !== '');

  dispatch(alerts.checkAlert(list));
  expect(readBell(list)).toEqual([false, expect.stringMatching(/./)]);
  expect(readBell(filtered)).toEqual([true, '']);
});

describe('the alert on a list from before the language of its user has changed', () => {
  async function changeLanguage() {
    const app = await start({ ...toAlertInput(list), languages: ['English'] });
    app.dispatch(changeRegionalSettings({ language: 'es' }));
    return { ...app, isLit: () => newsInstantAlertId(list)(app.getState()) === app.id };
  }

  test.each([
    ['its bell', alerts.checkAlert(list)],
    ['a press on the bell that does not know it yet', alerts.addAlert(toAlertInput(list))],
  ])('is found by %s', async (_what, action) => {
    const { dispatch, isLit } = await changeLanguage();
    const { length } = await alertsApi.getAlerts();
    dispatch(action);
    await until(isLit);
    expect(await alertsApi.getAlerts()).toHaveLength(length);
  });

  test('is found on a new device, once this knows the alerts', async () => {
    const { dispatch, getState, isLit } = await changeLanguage();
    dispatch({ type: REHYDRATE, payload: { user: getState().user } });
    dispatch(alerts.checkAlert(list));
    await until(() => !isBellLoading(list)(getState()));
    expect(isLit()).toBe(false);
    dispatch(alerts.fetchAlerts({ silent: true }));
    await until(isLit);
  });
});

test('the bell of a list is off once its alert watches something else', async () => {
  const { dispatch, getState, save } = await start();
  dispatch(alerts.checkAlert(list));
  dispatch(alerts.addAlert(toAlertInput(list)));
  await until(() => newsInstantAlertId(list)(getState()) !== '');
  const id = newsInstantAlertId(list)(getState());

  await save({ id, criteria: [{ Key: 'keyword', Values: ['Brent'] }] });
  await until(() => !isBellLoading(list)(getState()));
  expect(newsInstantAlertId(list)(getState())).toBe('');
});

test('a search for an alert that began before its deletion does not bring it back', async () => {
  const { dispatch, getState, settle, made, id } = await start({ type: 'news', name: 'Mine' });
  const search = { path: 'alert/exist', times: 1 };
  await service.setAnswers([
    { ...search, delay: 500, body: made },
    { ...search, body: [] },
  ]);
  dispatch(alerts.checkAlert(list));
  await until(async () => (await service.getRequests(/exist$/)).length > 0);
  dispatch(alerts.deleteAlert({ id }));
  await settle();
  await service.untilQuiet();
  expect(getState().alerts.data.map(({ Id }) => Id)).not.toContain(id);
});

test('a bell learns what another device has paused, unless its own press has resumed it since', async () => {
  const { dispatch, getState, id } = await start(toAlertInput(list));
  const getAlert = () => getState().alerts.data.find(({ Id }) => Id === id);
  const made = getAlert();
  await alertsApi.patchAlertData(id, { IsDisabled: true });
  dispatch(alerts.checkAlert(list));
  await until(() => getAlert()?.IsDisabled);

  await service.setAnswers([
    { path: 'alert/exist', times: 1, delay: 500, body: [{ ...made, IsDisabled: true }] },
  ]);
  const { length } = await service.getRequests(/exist$/);
  dispatch(alerts.checkAlert(list));
  await until(async () => (await service.getRequests(/exist$/)).length > length);
  dispatch(alerts.patchAlert(id, { IsDisabled: false }));
  await until(() => getAlert()?.IsDisabled === false);
  await service.untilQuiet();
  expect(getAlert()?.IsDisabled).toBe(false);
});

test('a list of alerts that was asked for before a change does not undo it', async () => {
  const { dispatch, getState, settle } = await start();
  const { length } = getState().alerts.data;
  const getLists = () => service.getRequests(/\/v2\/alert$/);
  const { length: asked } = await getLists();
  await service.control('PUT', 'answers', [
    { method: 'GET', path: '/v2/alert$', times: 1, delay: 1000, body: getState().alerts.data },
  ]);
  dispatch(alerts.fetchAlerts());
  await until(async () => (await getLists()).length > asked);
  dispatch(alerts.addAlert(report));
  await until(() => getState().alerts.data.length > length);
  await settle();
  expect(getState().alerts.data).toHaveLength(length + 1);
});

describe('when the answer to a new alert is lost', () => {
  const path = '/v1/alert$';

  test.each<[string, AlertInput]>([
    ['a price', { type: 'prices', name: 'X', items: ['PCX001'] }],
    ['a report', report],
    ['a list', toAlertInput(list)],
  ])('%s gets one alert all the same', async (_name, input) => {
    const { dispatch, getState, settle } = await start();
    const { length } = getState().alerts.data;
    await service.setAnswers([{ method: 'POST', path, drop: 'answer', times: 1 }]);
    dispatch(alerts.addAlert(input));
    await settle();
    expect(getState().alerts.data).toHaveLength(length + 1);
    expect(await alertsApi.getAlerts()).toHaveLength(length + 1);
  });

  test('the next press finds what the first has made, but no other alert on the same', async () => {
    const { dispatch, getState, settle } = await start();
    const { length } = getState().alerts.data;
    await service.setAnswers([
      { method: 'POST', path, drop: 'answer' },
      { method: 'GET', path: '/v2/alert$', times: 1, body: [] },
      { method: 'GET', path: '/v2/alert$', status: 500 },
    ]);
    const onEnd = jest.fn();
    const named = { ...report, isNamed: true, onEnd };
    dispatch(alerts.addAlert(named));
    await settle();
    expect(onEnd.mock.calls).toEqual([[false]]);

    await service.setAnswers([]);
    dispatch(alerts.addAlert(named));
    await settle();
    expect(onEnd.mock.calls).toEqual([[false], [true]]);
    expect(await alertsApi.getAlerts()).toHaveLength(length + 1);

    dispatch(alerts.addAlert({ ...named, name: 'Another' }));
    await settle();
    expect(await alertsApi.getAlerts()).toHaveLength(length + 2);
  });
});

test('a form that a sign-out has stopped is saved, though its alert is paused before they load', async () => {
  const { dispatch, getTypes, settle, save, id } = await start({ type: 'news', name: 'Mine' });
  await service.setAnswers([{ method: 'PUT', path: '/v1/alert/', drop: true }]);
  const isSaved = save({ id, name: 'Cargoes' });
  await until(async () => (await service.getRequests(/alert/)).at(-1)?.method === 'PUT');
  dispatch(logout({ isSessionExpire: true }));

  await service.setAnswers([]);
  await signInTestUser({ dispatch });
  dispatch(alerts.patchAlert(id, { IsDisabled: true }));
  await until(() => getTypes().includes(alerts.patchAlertSuccess.type));
  dispatch(alerts.fetchAlerts({ silent: true }));
  await isSaved;
  await settle();
  expect(await alertsApi.getAlerts()).toContainEqual(
    expect.objectContaining({ Id: id, Name: 'Cargoes', IsDisabled: true }),
  );
});

describe('what was pressed without a connection', () => {
  async function pressInVain() {
    const app = await start(
      { type: 'prices', name: 'Old', items: ['PCX001'] },
      { type: 'prices', name: 'Kept', items: ['PCA123'] },
    );
    const { dispatch, getTypes, made, id } = app;
    const keptId = made[1]?.Id ?? '';
    const isAlerted = { symbol: { Symbol: 'GEG248' }, isAlerted: true };
    await service.setAnswers([{ path: '/v[12]/alert', drop: true }]);
    dispatch(alerts.setPriceAlert(isAlerted));
    dispatch(alerts.setPriceAlert(isAlerted));
    dispatch(alerts.deleteAlert({ id }));
    dispatch(alerts.patchAlert(keptId, { IsDisabled: true }));
    const fails = [
      alerts.addAlertFail,
      alerts.addAlertFail,
      alerts.deleteAlertFail,
      alerts.patchAlertFail,
    ];
    await until(
      () =>
        getTypes().filter((type) => fails.some((fail) => fail.type === type)).length ===
        fails.length,
    );
    await service.setAnswers([]);
    /** Whether the service has the new alert, the deleted one, and the other as paused. */
    const look = async () => {
      const now = await alertsApi.getAlerts();
      return [
        now.filter(({ Values }) => Values?.includes('GEG248')).length,
        now.filter(({ Id }) => Id === id).length,
        now.find(({ Id }) => Id === keptId)?.IsDisabled,
      ];
    };
    return { ...app, keptId, look };
  }

  test('is done once, when the user finds a connection', async () => {
    const { dispatch, look, settle, getTypes } = await pressInVain();
    dispatch(findConnection());
    await until(() => getTypes().includes(alerts.patchAlertSuccess.type));
    await settle();
    expect(await look()).toEqual([1, 0, true]);
  });

  /** The user signs in again, after having used another device. */
  async function comeBack(
    { dispatch, getTypes, settle }: Awaited<ReturnType<typeof pressInVain>>,
    elsewhere?: () => Promise<unknown>,
  ) {
    const notices: string[] = [];
    const show = ({ message }: { message: string }) => void notices.push(message);
    NavigationService.initNotificationRef({ show, hide: () => {} });
    await signInTestUser({ dispatch });
    await elsewhere?.();
    dispatch(alerts.fetchAlerts({ silent: true }));
    await until(() => getTypes().includes(alerts.addAlertSuccess.type));
    await settle();
    await service.untilQuiet();
    NavigationService.initNotificationRef(null);
    return notices.sort();
  }
  const created = 'GEG248 Created';
  const paused = 'The alert "Kept" is now paused, as you chose in your last session';
  const deleted = 'The alert "Old" is now deleted, as you chose in your last session';

  test('is done after the next sign-in, if another device has ended this one, and is told', async () => {
    const app = await pressInVain();
    app.dispatch(logout({ isSessionExpire: true }));
    expect(await comeBack(app)).toEqual([created, paused, deleted]);
    expect(await app.look()).toEqual([1, 0, true]);
  });

  test('is done, too, if an older version has kept it without its alert', async () => {
    const app = await pressInVain();
    app.dispatch(logout({ isSessionExpire: true }));
    const { unsaved } = app.getState().alerts;
    const old = JSON.parse(
      JSON.stringify(unsaved, (key, value) => (key === 'shown' ? undefined : value)),
    );
    app.dispatch({
      type: REHYDRATE,
      payload: { alerts: { ...app.getState().alerts, unsaved: old } },
    });
    expect(await comeBack(app)).toEqual([created, paused, deleted]);
  });

  test('waits for the next start if the service is out of order, unless its user decides anew', async () => {
    const app = await pressInVain();
    app.dispatch(logout({ isSessionExpire: true }));
    const answer = { path: '/v1/alert/.', status: 503 };
    const notices = await comeBack(app, () => service.setAnswers([answer]));
    expect(notices).toEqual([created]);
    const getKept = () => Object.keys(app.getState().alerts.unsaved).sort();
    expect(getKept()).toEqual([app.id, app.keptId].map(String).sort());
    app.dispatch(alerts.patchAlert(app.keptId, { IsDisabled: false }));
    expect(getKept()).toEqual([app.id]);
  });

  test('is kept until it is done, as the app may end before', async () => {
    const app = await pressInVain();
    app.dispatch(logout({ isSessionExpire: true }));
    await service.setAnswers([{ path: '/v1/alert/.', delay: 1000 }]);
    const isBack = comeBack(app);
    await until(() => Object.keys(app.getState().alerts.loaders).length === 2);
    const { loaders, unsaved } = app.getState().alerts;
    expect(Object.keys(unsaved).sort()).toEqual(Object.keys(loaders).sort());
    await isBack;
    expect(app.getState().alerts.unsaved).toEqual({});
  });

  test('is no longer done to an alert that its user has changed or deleted since', async () => {
    const app = await pressInVain();
    app.dispatch(logout({ isSessionExpire: true }));
    const notices = await comeBack(app, async () => {
      await alertsApi.patchAlertData(app.id, { Name: 'New' });
      await alertsApi.deleteAlert(app.keptId);
    });
    expect(notices).toEqual([created]);
    expect(await app.look()).toEqual([1, 1, undefined]);
  });

  test('is forgotten with the offline dialog', async () => {
    const { dispatch, look } = await pressInVain();
    dispatch(leaveOfflineDialog());
    dispatch(findConnection());
    await service.untilQuiet();
    expect(await look()).toEqual([0, 1, false]);
  });

  test('does not undo a later change of the same alert', async () => {
    const { dispatch, getTypes, keptId, look } = await pressInVain();
    dispatch(alerts.patchAlert(keptId, { IsDisabled: false }));
    await until(() => getTypes().includes(alerts.patchAlertSuccess.type));
    dispatch(findConnection());
    await until(() => getTypes().includes(alerts.addAlertSuccess.type));
    await service.untilQuiet();
    expect(await look()).toEqual([1, 0, false]);
  });
});

test('what fits an active alert enters the feed', async () => {
  const { getState } = await start({ type: 'writtenContent', screenName: 'commentary' });
  const [price, , paused, report] = getState().alerts.data;
  const assess = (symbol?: string) =>
    service.control('POST', 'realtime', {
      dataType: 'pricing',
      message: { symbol, value: 12, dateTime: new Date().toISOString() },
    });
  for (const alert of [price, paused]) await assess(alert && getSymbols(alert)[0]);
  await service.control('POST', 'reports', { code: report && getReport(report).PackageShortCode });
  for (const contentType of ['Market Commentary', 'Rationale']) {
    const message = { id: contentType, contentType };
    await service.control('POST', 'realtime', { dataType: 'articles', message });
  }

  const { results } = await alertFeedApi.getAlertFeed({ page: 1, filterDataType: 'ALL' });
  expect(results.slice(0, 3)).toMatchObject([
    { dataType: 'NEWS', notification: { id: 'Market Commentary' } },
    { dataType: 'PUBLICATION', sources: [{ sourceData: { subscriptionId: report?.Id } }] },
    { dataType: 'PRICING', sources: [{ sourceData: { subscriptionId: price?.Id } }] },
  ]);
});

test('the feed loads the next page after one without visible entries, and marks all as read', async () => {
  const { dispatch, getState, getTypes } = await start();
  const entry = { dataType: 'PRICING', notification: { symbol: 'X' }, sources: [] };
  const path = 'users/full@example.com/notifications';
  await Promise.all(Array.from({ length: 100 }, () => service.control('POST', path, entry)));
  dispatch(fetchAlertFeed({ dataType: 'PRICING', loadType: LoadType.Load }));
  await until(() => (getState().alertFeed.PRICING.data?.length ?? 0) > 100);
  expect(getState().alertFeed.PRICING.nextPage).toBe(-1);
  await until(() => getTypes().includes(markAllAsReadSuccess.type));
  expect(await alertFeedApi.getUnreadCount()).toBe(0);
});

test('a count from before the feed was read announces nothing', async () => {
  const { dispatch, getState, getTypes } = await start();
  const entry = { dataType: 'PRICING', notification: { symbol: 'X' } };
  await service.control('POST', 'users/full@example.com/notifications', entry);
  const count = await alertFeedApi.getUnreadCount();
  expect(count).toBeGreaterThan(0);
  await service.setAnswers([
    { path: 'alert-feeds/count', times: 1, isHeld: true, body: { count } },
  ]);
  dispatch(fetchAlertFeedUnreadCount());
  dispatch(fetchAlertFeed({ dataType: 'ALL', loadType: LoadType.Load }));
  await until(() => getTypes().includes(markAllAsReadSuccess.type));
  await service.letGo();
  await until(() => getTypes().includes(fetchAlertFeedUnreadCountSuccess.type));
  await service.untilQuiet();
  expect(getState().alertFeed.unreadCount).toBe(0);
});

test.each(['ALL', 'PRICING'] as const)(
  'a feed that was read on another device has nothing new here: %s',
  async (dataType) => {
    const { dispatch, getState } = await start();
    const entry = { dataType: 'PRICING', notification: { symbol: 'X' } };
    await service.control('POST', 'users/full@example.com/notifications', entry);
    dispatch(fetchAlertFeedUnreadCount());
    await until(() => getState().alertFeed.unreadCount > 0);
    await alertFeedApi.batchMarkAsRead();
    dispatch(fetchAlertFeed({ dataType, loadType: LoadType.Load }));
    await until(() => getState().alertFeed[dataType].data);
    await service.untilQuiet();
    expect(getState().alertFeed.unreadCount).toBe(0);
  },
);

test('whoever has seen the feed has seen what is new further down in it, but not of other kinds', async () => {
  const { dispatch, getState } = await start();
  const path = 'users/full@example.com/notifications';
  const entry = { dataType: 'PRICING', notification: { symbol: 'X' } };
  await alertFeedApi.batchMarkAsRead();
  await service.control('POST', path, entry);
  for (let count = 0; count < 100; count += 1) {
    await service.control('POST', path, { ...entry, read: true });
  }
  dispatch(fetchAlertFeedUnreadCount());
  await until(() => getState().alertFeed.unreadCount === 1);
  dispatch(fetchAlertFeed({ dataType: 'NEWS', loadType: LoadType.Load }));
  await until(() => getState().alertFeed.NEWS.data);
  await service.untilQuiet();
  expect(getState().alertFeed.unreadCount).toBe(1);

  dispatch(fetchAlertFeed({ dataType: 'ALL', loadType: LoadType.Load }));
  await until(() => getState().alertFeed.unreadCount === 0);
  expect(await alertFeedApi.getUnreadCount()).toBe(0);
});
