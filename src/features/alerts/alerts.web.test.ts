import { MAIN_ROUTES } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { isNotFound } from '@/services/http/callEnd';
import { checkAccess } from '@/services/menu/access';
import { menuReducer } from '@/store/menu/slice';
import { getUserFlags } from '@/store/user/selectors';
import { createTestStore } from '@/testing/createTestStore';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';
import { getFreeName } from '@/utils/getFreeName';

import { alertsSaga } from './effects';
import { alertFeedSaga } from './feed/effects';
import { alertFeedReducer, fetchAlertFeedUnreadCount, getUnreadCount } from './feed/slice';
import { findPriceAlert, getPriceAlertName, isPriceAlerted } from './priceAlerts';
import { getAlertsData, getAlertsError, getAlertsIsLoading } from './selectors';
import { alertsApi } from './service';
import {
  addAlertFail,
  alertsReducer,
  changeEditMode,
  deleteAlertSuccess,
  fetchAlerts,
  fetchAlertsFail,
  fetchAlertsSuccess,
  setPriceAlert,
} from './slice';
import type { Alert } from './types';

const service = setUpTestService();
afterEach(() => NavigationService.initNotificationRef(null));

async function start() {
  const { store, getTypes, actions } = createTestStore({
    sagas: [alertsSaga, alertFeedSaga],
    reducers: {
      alerts: alertsReducer,
      alertFeed: alertFeedReducer,
      menu: menuReducer,
    },
  });
  const { dispatch, getState } = store;
  const notices: string[] = [];
  NavigationService.initNotificationRef({
    show: ({ message }) => void notices.push(message),
    hide: () => {},
  });
  await signInTestUser(store);
  return {
    dispatch,
    getState,
    getTypes,
    actions,
    notices,
    press: (isAlerted: boolean) =>
      dispatch(setPriceAlert({ symbol: { Symbol: 'PCA123', Description: 'Dubai' }, isAlerted })),
    isAlerted: () => isPriceAlerted(getAlertsData(getState()), 'PCA123'),
  };
}

test('a list that is being edited stays while it is read again in silence', async () => {
  const { dispatch, getState, getTypes } = await start();
  dispatch(fetchAlerts());
  await until(() => getAlertsData(getState()).length > 0);
  dispatch(changeEditMode(true));
  await service.setAnswers([{ path: '/v2/alert$', status: 400 }]);
  dispatch(fetchAlerts({ silent: true }));
  expect(getAlertsIsLoading(getState())).toBe(false);
  await until(() => getTypes().includes(fetchAlertsFail.type));
  expect(getState().alerts.editMode).toBe(true);
  expect(getAlertsData(getState()).length).toBeGreaterThan(0);
  // Otherwise the failure would come up once the last alert is deleted.
  expect(getAlertsError(getState())).toBeNull();
});

test('an empty list stays when it cannot be read again in silence', async () => {
  const { dispatch, getState, getTypes } = await start();
  dispatch(fetchAlertsSuccess([]));
  const shown = getState().alerts;
  await service.setAnswers([{ path: '/v2/alert$', status: 400 }]);
  dispatch(fetchAlerts({ silent: true }));
  expect(getState().alerts).toEqual(shown);
  await until(() => getTypes().includes(fetchAlertsFail.type));
  expect(getState().alerts).toEqual(shown);
});

test('alerts that are not found for once are a failed load, which can be tried again', async () => {
  const { dispatch, getState } = await start();
  await service.setAnswers([{ path: '/v2/alert$', status: 404 }]);
  dispatch(fetchAlerts());
  await until(() => getAlertsError(getState()));
  expect(isNotFound(getAlertsError(getState()))).toBe(false);
});

test('whoever has alerts is offered them without the right, and a link waits for no list', async () => {
  const { dispatch, getState } = await start();
  const look = () => [getUserFlags(getState()).hasAlertsAccess, checkAccess(MAIN_ROUTES.Alerts)];
  expect(look()).toEqual([false, true]);
  dispatch(fetchAlertsSuccess([{ Id: 'a' }]));
  expect(look()).toEqual([true, true]);
  dispatch(deleteAlertSuccess({ id: 'a' }));
  expect(look()).toEqual([false, false]);
});

test('a price gets one alert, however often it is asked for, and loses it again', async () => {
  const { press, isAlerted, dispatch, getState, notices } = await start();
  await service.setAnswers([{ method: 'POST', path: '/v1/alert$', delay: 40 }]);
  dispatch(fetchAlerts({ silent: true }));
  press(true);
  press(true);
  await until(isAlerted);
  expect(notices).toEqual(['Dubai PCA123 Created']);

  press(true);
  press(false);
  await until(() => !isAlerted());
  expect(isPriceAlerted(await alertsApi.getAlerts(), 'PCA123')).toBe(false);
  const requests = await service.getRequests(/\/alert/);
  expect(requests.map(({ method, path }) => `${method} ${path}`)).toEqual([
    'POST /heards/v1/alert/newsletter',
    'GET /heards/v2/alert',
    // Another device may have made it meanwhile.
    'GET /heards/v2/alert',
    'POST /heards/v1/alert',
    expect.stringContaining('DELETE /heards/v1/alert/'),
    'GET /heards/v2/alert',
  ]);
  expect(requests[3]?.body).toEqual({
    Name: 'Dubai PCA123',
    Frequency: 'Instant',
    IsEntitled: true,
    DeliveryMethods: ['PushNotification'],
    UserPreferenceLanguage: 'EN',
    Type: 'Pricing',
    Values: ['PCA123'],
    KeyValues: [{ Key: 'language', Values: ['English'] }],
  });
  expect(getAlertsIsLoading(getState())).toBe(false);
});

test.each([
  ['its alert', '/v1/alert$'],
  ['what the alert says of it', 'symbolPricing'],
])('a price stays as it is when the service refuses %s', async (_what, path) => {
  const { press, isAlerted, getTypes, actions, notices } = await start();
  await service.setAnswers([{ method: 'POST', path, status: 500 }]);
  press(true);
  await until(() => getTypes().includes(addAlertFail.type));
  expect(isAlerted()).toBe(false);
  expect(actions.find(addAlertFail.match)?.payload).toHaveProperty(
    'config.metadata.errorNotification.message',
    'The change could not be saved',
  );
  expect(notices).toEqual([]);
});

const alert = (Id: string, Name: string, ...Values: string[]): Alert => ({
  Id,
  Name,
  Type: 1,
  Values,
});

test.each<[string, Alert[], string | undefined]>([
  ['its own', [alert('a', 'Dubai PCA123', 'PCA123')], 'a'],
  ['its own by another name', [alert('a', 'Mine', 'PCA123')], 'a'],
  ['none that is set on others as well', [alert('a', 'PCA123, PCB2', 'PCB2', 'PCA123')], undefined],
  ['none of another kind', [{ ...alert('a', 'PCB002', 'PCA123'), Type: 2 }], undefined],
])('of all alerts a price loses %s', (_what, alerts, id) => {
  expect(findPriceAlert(alerts, 'PCA123')?.Id).toBe(id);
});

test.each([
  [{ Symbol: 'X', Description: 'Dubai' }, 'Dubai X 2'],
  [{ Symbol: 'X' }, 'X'],
])('the alert on %j is called %s', (symbol, name) => {
  expect(getFreeName(['DUBAI x', 'Dubai X 1'], getPriceAlertName(symbol))).toBe(name);
});

test('the number of unread notifications comes from the service and outlives a failure', async () => {
  const { dispatch, getState } = await start();
  dispatch(fetchAlertFeedUnreadCount());
  await until(() => getUnreadCount(getState()) > 0);
  const count = getUnreadCount(getState());
  await service.setAnswers([{ path: '/alert-feeds/count', status: 500 }]);
  dispatch(fetchAlertFeedUnreadCount());
  await service.untilQuiet();
  expect(getUnreadCount(getState())).toBe(count);
});
