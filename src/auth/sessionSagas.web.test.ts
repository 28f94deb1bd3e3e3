import { Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { ShownOverlay } from '@/hub/overlays';
import {
  createLMESession,
  createLMESessionFail,
  createLMESessionSuccess,
  deleteLMESessionSuccess,
  updateLMESessionSuccess,
  validateLMEActiveSession,
  validateLMEActiveSessionBeforeWSReconnect,
} from '@/store/user/lmeSessionActions';
import { getLMESessionID, isLoggedIn, isSessionExpire } from '@/store/user/selectors';
import { logout, logoutStart, refreshTokenSuccess } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { type AnswerRule, setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { lmeSessionSaga } from './lmeSessionSaga';
import { logoutSaga } from './logoutSaga';

const service = setUpTestService();
/** The current overlay. */
let overlay: ShownOverlay | undefined;

beforeEach(() => {
  overlay = undefined;
  NavigationService.initOverlayRef({
    show: (request) => {
      overlay = request;
    },
    hide: () => {
      overlay = undefined;
    },
    updateParams() {},
    setFormsAside() {},
    returnForms() {},
    activeOverlays: [],
  });
});

async function signIn(email = 'lme@example.com') {
  const { store, getTypes } = createTestStore({
    sagas: [lmeSessionSaga],
    lastingSagas: [logoutSaga],
  });
  const { token } = await signInTestUser(store, email);
  return {
    store,
    accesstoken: token.access_token,
    /** Resolves once this action has been dispatched so many times. */
    until: (type: string, times = 1) =>
      until(() => getTypes().filter((one) => one === type).length >= times),
    getTypes,
  };
}

/** A signed-in user whose session the service holds. */
async function openSession(email?: string) {
  const user = await signIn(email);
  user.store.dispatch(createLMESession());
  await user.until(createLMESessionSuccess.type);
  return { ...user, id: getLMESessionID(user.store.getState()) };
}

const getSessionCalls = async () =>
  (await service.getRequests(/heards\/v1\/session/)).map(
    ({ method, path }) => `${method} ${path.replace(/.*\/session/, '')}`,
  );

function press(testId: string) {
  const actions = overlay?.params?.actions as { testId: string; onPress: () => void }[];
  // The dialog closes itself on a press; after that another overlay may be in front.
  overlay = { id: Overlays.GridInfo };
  actions.find((action) => action.testId === testId)?.onPress();
}

describe('a user who signs out', () => {
  test('gives back the token and the single session, and is gone before the latter', async () => {
    const { store, until, id, accesstoken, getTypes } = await openSession();
    await service.control('DELETE', 'requests');
    store.dispatch(logoutStart({ isChosen: true }));
    await until(deleteLMESessionSuccess.type);

    const requests = (await service.getRequests()).filter(({ base }) => base !== 'vendor');
    expect(requests).toMatchObject([
      { path: '/revoke', body: { token_type_hint: 'access_token', token: accesstoken } },
      { method: 'DELETE', path: `/heards/v1/session/${id}` },
    ]);
    expect(getTypes().slice(-2)).toEqual([logout.type, deleteLMESessionSuccess.type]);
    expect(isSessionExpire(store.getState())).toBe(false);
  });

  test.each<[string, string, AnswerRule[]]>([
    ['without a single session', 'full@example.com', []],
    ['without a connection', 'full@example.com', [{ path: '/revoke', drop: true }]],
    ['on a silent line', 'full@example.com', [{ path: '/revoke', isSilent: true }]],
  ])('%s ends at the login screen all the same', async (_name, email, answers) => {
    const { store, until } = await openSession(email);
    await service.control('DELETE', 'requests');
    await service.setAnswers(answers);
    store.dispatch(logoutStart());
    await until(logout.type);

    expect(isLoggedIn(store.getState())).toBe(false);
    expect(await getSessionCalls()).toEqual([]);
  });
});

describe('a session that is held on another device', () => {
  async function meetOther() {
    await openSession();
    await service.control('DELETE', 'requests');
    const user = await signIn();
    user.store.dispatch(createLMESession());
    await user.until(createLMESessionFail.type);
    expect(overlay).toMatchObject({ id: Overlays.PromptDialog, params: { title: 'Login' } });
    return user;
  }

  test('is taken over on request, and whatever is open by then stays', async () => {
    const { store, until } = await meetOther();
    press('lme-continue-btn');
    await until(createLMESessionSuccess.type);

    expect(getLMESessionID(store.getState())).toEqual(expect.any(String));
    expect(await getSessionCalls()).toEqual(['POST ', 'POST ']);
    expect(overlay).toEqual({ id: Overlays.GridInfo });
  });

  test('is left alone on request, which signs the user out here', async () => {
    const { store, until } = await meetOther();
    press('lme-cancel-btn');
    await until(logout.type);
    expect(await getSessionCalls()).toEqual(['POST ']);
    expect(store.getState().user.hasSignedOut).toBe(true);
  });

  test('that may not be taken over signs the user out', async () => {
    const { store, until } = await meetOther();
    await service.setAnswers([{ path: 'forceOverwrite', status: 403 }]);
    press('lme-continue-btn');
    await until(logout.type);
    expect(isLoggedIn(store.getState())).toBe(false);
  });
});

test('a failure to open a session passes in silence', async () => {
  await service.setAnswers([{ path: '/session', status: 500 }]);
  const { store, until } = await signIn();
  store.dispatch(createLMESession());
  await until(createLMESessionFail.type);

  expect(overlay).toBeUndefined();
  expect(isLoggedIn(store.getState())).toBe(true);
  expect(getLMESessionID(store.getState())).toBeNull();
});

test('a session that has ended is opened anew at the start, and ends the sign-in later', async () => {
  const { store, id, until } = await openSession();
  await service.setAnswers([{ path: '/validate/', status: 404 }]);

  store.dispatch(validateLMEActiveSession({ id }));
  // The service still has the session of this user.
  await until(createLMESessionFail.type);
  expect(isLoggedIn(store.getState())).toBe(true);

  store.dispatch(validateLMEActiveSessionBeforeWSReconnect({ id }));
  await until(logout.type);
});

test.each<[string, AnswerRule]>([
  ['silence', { path: '/v1/session/', drop: 'answer' }],
  ['a fault of the service', { path: '/v1/session/', status: 503 }],
  ['a request that came too slowly', { path: '/v1/session/', status: 408 }],
  ['a device that has asked too often', { path: '/v1/session/', status: 429 }],
  ['a token that has run out', { path: '/v1/session/', status: 401, times: 1 }],
])('%s says nothing about the session', async (_name, rule) => {
  const refresh = refreshTokenSuccess({ token: {}, shouldUpdateStorageTokens: true });
  const checks = [
    (id?: string | null) => validateLMEActiveSession({ id }),
    (id?: string | null) => validateLMEActiveSessionBeforeWSReconnect({ id }),
    () => refresh,
  ];
  const { store, id, getTypes } = await openSession();
  const countOutcomes = () =>
    getTypes().filter((type) => /^(validate|updateSession)(Success|Failure)/.test(type)).length;
  for (const check of checks) {
    await service.setAnswers([rule]);
    const before = countOutcomes();
    store.dispatch(check(id));
    await until(() => countOutcomes() > before);
    await service.untilQuiet();
  }
  expect(isLoggedIn(store.getState())).toBe(true);
  expect(getLMESessionID(store.getState())).toBe(id);
  expect((await getSessionCalls()).filter((one) => one === 'POST ')).toHaveLength(1);
  expect(overlay).toBeUndefined();
});

test('a new token renews the session, or opens one where none is held', async () => {
  const refresh = refreshTokenSuccess({ token: {}, shouldUpdateStorageTokens: true });
  const holder = await openSession();
  holder.store.dispatch(refresh);
  await holder.until(updateLMESessionSuccess.type);
  expect(await getSessionCalls()).toEqual(['POST ', `PUT /${holder.id}`]);

  await service.reset();
  const other = await signIn();
  other.store.dispatch(refresh);
  await other.until(createLMESessionSuccess.type);
  expect(await getSessionCalls()).toEqual(['PUT /null', 'POST ']);

  await service.reset();
  const free = await signIn('full@example.com');
  free.store.dispatch(refresh);
  free.store.dispatch(createLMESession());
  await free.until(createLMESessionSuccess.type);
  expect(await getSessionCalls()).toEqual(['POST ']);
});

test.each([
  ['a sign-out', /revoke|logout/, () => logoutStart()],
  ['a refused single session', /v1\/session/, () => createLMESession()],
])(
  '%s that is answered after the time-out leaves the next user alone',
  async (_name, path, start) => {
    const { store } = await signIn();
    await service.setAnswers([{ path: path.source, status: 409, isHeld: true }]);
    store.dispatch(start());
    await until(async () => (await service.getRequests(path)).length > 0);
    store.dispatch(logout({ isSessionExpire: true }));
    await signInTestUser(store, 'news@example.com');

    await service.letGo();
    await until(async () => (await service.getRequests(path))[0]?.status);
    await service.untilQuiet();

    expect(isLoggedIn(store.getState())).toBe(true);
    expect(overlay).toBeUndefined();
  },
);
