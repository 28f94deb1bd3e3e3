import { inspect } from 'node:util';
import type { Method } from 'axios';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { getToken, isLoggedIn, isSessionExpire } from '@/store/user/selectors';
import { logout, refreshTokenSuccess, switchToOffline } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { loseNetwork } from '@/testing/loseNetwork';
import { type AnswerRule, setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { apiClient } from './apiClient';
import { type CallEnd, getCallEnd } from './callEnd';
import { oktaService } from './oktaService';
import { beginUnasked } from './unasked';
import { failToSave } from './withNotice';

const service = setUpTestService();

/** Everything that a log or a store could find in a value. */
const showAll = (value: unknown) => inspect(value, { depth: 12, showHidden: true, getters: true });

const getList = () => apiClient.get(`${configService.getEnv().Tavrin}/some/list`);
const inThreeCalls = () => Promise.allSettled([getList(), getList(), getList()]);
const refusedThrice = { path: '/some/list', status: 401, times: 3 };

async function signIn() {
  const testStore = createTestStore();
  const { token } = await signInTestUser(testStore.store);
  return { ...testStore, token };
}

test('one refresh serves all calls that are refused together', async () => {
  const { store, getTypes, token } = await signIn();
  await service.setAnswers([
    refusedThrice,
    { path: '/some/list', body: { items: [1] } },
    { path: '/gettoken/token', isHeld: true },
  ]);

  const calls = inThreeCalls();
  // A refusal that came after the new token would start a refresh of its own.
  await until(async () => {
    const refusals = await service.getRequests(/list/);
    return refusals.length === 3 && refusals.every(({ isOver }) => isOver);
  });
  await service.letGo();
  const outcomes = await calls;

  const newToken = getToken(store.getState())?.access_token;
  expect(newToken).not.toBe(token.access_token);
  expect(outcomes.map((outcome) => outcome.status === 'fulfilled' && outcome.value.data)).toEqual(
    Array(3).fill({ items: [1] }),
  );
  const repeats = (await service.getRequests(/list/)).slice(3);
  expect(repeats.map(({ headers }) => headers.authorization)).toEqual(
    Array(3).fill(`Bearer ${newToken}`),
  );
  const refreshes = (await service.getRequests(/gettoken/)).filter(
    ({ body }) => body?.grant_type === 'refresh_token',
  );
  expect(refreshes).toHaveLength(1);
  expect(getTypes().filter((type) => type === refreshTokenSuccess.type)).toHaveLength(1);
});

test('a clock that is hours ahead makes no token old, but its age does', async () => {
  const hour = 3_600_000;
  const getTime = Date.now;
  const clock = jest.spyOn(Date, 'now').mockImplementation(() => getTime() + 9 * hour);
  const countRefreshes = async () =>
    (await service.getRequests(/gettoken/)).filter(({ body }) => body?.grant_type !== 'password')
      .length;
  await service.setAnswers([{ path: '/some/list', body: 'here' }]);
  await signIn();
  await getList();
  expect(await countRefreshes()).toBe(0);

  await service.setAnswers([]);
  clock.mockImplementation(() => getTime() + 33 * hour);
  await getList().catch(() => {});
  expect(await countRefreshes()).toBe(1);
  clock.mockRestore();
});

test('a refused refresh ends the session', async () => {
  const { store, token } = await signIn();
  await service.setAnswers([
    refusedThrice,
    { path: '/gettoken/token', status: 400, body: { error: 'invalid_grant' } },
  ]);

  const outcomes = await inThreeCalls();

  expect(isLoggedIn(store.getState())).toBe(false);
  expect(isSessionExpire(store.getState())).toBe(true);
  for (const outcome of outcomes) {
    const error = outcome.status === 'rejected' && outcome.reason;
    expect(error.config.metadata.errorNotification).toEqual({
      title: '',
      message: 'Session has been expired',
    });
    expect(showAll(error)).not.toContain(token.refresh_token);
  }
});

test.each<[string, AnswerRule[], CallEnd]>([
  ['that finds no service', [{ path: '/gettoken/token', status: 503 }], 'unreachable'],
  ['whose answer is lost', [{ path: '/gettoken/token', drop: true }], 'unreachable'],
  ['before a fault of the service', [{ path: '/some/list', status: 500 }], 'refused'],
  ['before a lost answer', [{ path: '/some/list', drop: true }], 'lost'],
])('a refresh %s leaves the user signed in', async (_name, rules, end) => {
  const { store, token } = await signIn();
  await service.setAnswers([refusedThrice, ...rules]);
  const outcomes = await inThreeCalls();
  expect(outcomes.map((one) => one.status === 'rejected' && getCallEnd(one.reason))).toEqual(
    Array(3).fill(end),
  );
  expect(isLoggedIn(store.getState())).toBe(true);

  // The next call reaches the service again.
  await service.setAnswers([
    { ...refusedThrice, times: 1 },
    { path: '/some/list', body: 'here' },
  ]);
  await expect(getList()).resolves.toMatchObject({ data: 'here' });
  expect(getToken(store.getState())?.access_token).not.toBe(token.access_token);
});

test('a refresh that the line has swallowed is made again when that is back', async () => {
  await signIn();
  await service.setAnswers([
    { ...refusedThrice, times: 1 },
    { path: '/some/list', body: 'here' },
    { path: '/gettoken/token', isSilent: true, times: 1 },
  ]);
  await service.control('DELETE', 'requests');
  const call = getList();
  await until(async () => (await service.getRequests(/gettoken/)).length > 0);
  loseNetwork().end();
  await expect(call).resolves.toMatchObject({ data: 'here' });
});

test('a second refusal of the same call ends the session', async () => {
  const { store } = await signIn();
  await service.setAnswers([{ path: '/some/list', status: 401 }]);
  await inThreeCalls();
  expect(isSessionExpire(store.getState())).toBe(true);
});

test('a refresh that ends after a sign-out does not bring the user back', async () => {
  const { store } = await signIn();
  await service.setAnswers([refusedThrice, { path: '/gettoken/token', isHeld: true }]);

  const call = getList();
  const hasRefreshStarted = async () =>
    (await service.getRequests(/gettoken/)).some(({ body }) => body?.grant_type !== 'password');
  while (!(await hasRefreshStarted())) {
    // The refresh is still to come.
  }
  store.dispatch(logout());

  await expect(call).rejects.toMatchObject({ message: AppConstants.ERROR_CANCEL_LOAD });
  expect(isLoggedIn(store.getState())).toBe(false);
  expect(isSessionExpire(store.getState())).toBe(false);
});

test('a call survives two interruptions and gives up after the fourth', async () => {
  await signIn();
  await service.setAnswers([
    { path: '/some/list', drop: true, times: 2 },
    { path: '/some/list', body: 'here' },
  ]);
  await expect(getList()).resolves.toMatchObject({ data: 'here' });

  await service.control('DELETE', 'requests');
  await service.setAnswers([{ path: '/some/list', drop: true }]);
  const failure = await getList().catch((error: unknown) => error);
  expect(getCallEnd(failure)).toBe('lost');
  expect(await service.getRequests(/list/)).toHaveLength(4);
});

test.each<[Method, boolean | undefined, number]>([
  ['POST', undefined, 1],
  ['POST', true, 2],
  ['PUT', undefined, 1],
  ['DELETE', undefined, 2],
])('a lost %s is sent again only if it may be (%s)', async (method, isRepeatable, times) => {
  await signIn();
  await service.setAnswers([{ path: '/some/thing', drop: 'answer', times: 1 }]);
  const url = `${configService.getEnv().Tavrin}/some/thing`;
  await apiClient.request({ method, url, isRepeatable }).catch(() => {});
  expect(await service.getRequests(/thing/)).toHaveLength(times);
});

test('removing a record that does not exist succeeds', async () => {
  await signIn();
  const url = `${configService.getEnv().Tavrin}/some/thing`;
  await service.setAnswers([{ path: '/some/thing', status: 404 }]);
  await expect(apiClient.delete(url)).resolves.toMatchObject({ status: 204 });
  await expect(apiClient.get(url)).rejects.toMatchObject({ response: { status: 404 } });
});

test('nothing is sent in offline mode, and the refusal comes at once', async () => {
  const { store } = await signIn();
  store.dispatch(switchToOffline());

  // A call that is tried again waits in between.
  const setTimer = jest.spyOn(globalThis, 'setTimeout');
  await expect(getList()).rejects.toMatchObject({
    name: AppConstants.OFFLINE_MODE_ERROR,
    message: AppConstants.OFFLINE_MODE_ERROR,
  });
  expect(setTimer).not.toHaveBeenCalled();
  setTimer.mockRestore();
  expect(await service.getRequests(/list/)).toEqual([]);
});

test('a token is sent until two minutes before it runs out', async () => {
  const { store } = await signIn();
  await service.setAnswers([{ path: '/some/list', body: {} }]);
  const now = 1_700_000_000;
  jest.spyOn(Date, 'now').mockReturnValue(now * 1000);
  const sent = [];
  for (const ahead of [119, 120]) {
    const payload = btoa(JSON.stringify({ exp: now + ahead }));
    const token = { access_token: `head.${payload}.sign${ahead}` };
    store.dispatch(refreshTokenSuccess({ token, shouldUpdateStorageTokens: true }));
    await getList();
    sent.push((await service.getRequests(/list/)).at(-1)?.headers.authorization);
  }
  jest.restoreAllMocks();

  expect(sent).toEqual(['Bearer Invalid Token', expect.stringMatching(/^Bearer head\..*sign120$/)]);
});

test('an error answer is reported once, and neither report nor error hold what was sent', async () => {
  const secrets = /my own secret|Basic |Bearer /;
  await signIn();
  await service.control('DELETE', 'events');
  await service.setAnswers([
    { path: '/some/list', drop: true, times: 1 },
    { path: '/some/list', status: 404 },
    { path: '/gettoken', status: 500 },
  ]);
  const failures = await Promise.allSettled([
    getList(),
    oktaService.getOKTAToken('full@example.com', 'my own secret'),
  ]);
  expect(showAll(failures)).toContain('status: 404');
  expect(showAll(failures)).not.toMatch(secrets);

  let events = '';
  const countErrors = () => events.split('"api_error"').length - 1;
  while (countErrors() < 2) {
    // Events are sent a moment later.
    events = JSON.stringify(await service.control('GET', 'events'));
  }
  expect(countErrors()).toBe(2);
  expect(events).toContain('"status":404');
  expect(events).not.toMatch(secrets);
});

test('what the app reads again by itself fails without a notice, unlike what somebody asks for', async () => {
  await signIn();
  await service.setAnswers([{ path: '/some/list', status: 500 }]);
  const send = (method: Method) =>
    apiClient.request({ method, url: `${configService.getEnv().Tavrin}/some/list` });
  const isSilent = async (call: Promise<unknown>) => {
    const failure = await call.catch((error: unknown) => error);
    const { config } = failure as { config: { metadata?: { errorNotification?: unknown } } };
    return config.metadata?.errorNotification === false;
  };
  beginUnasked();
  expect(await isSilent(send('get'))).toBe(true);
  expect(await isSilent(send('post'))).toBe(false);
  expect(await isSilent(send('delete'))).toBe(false);
  // A press on a button may begin with a read.
  expect(await isSilent(send('get').catch(failToSave))).toBe(false);
  jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 3000);
  expect(await isSilent(send('get'))).toBe(false);
  jest.restoreAllMocks();
});
