import 'fake-indexeddb/auto';

import { createTestStore } from '@/testing/createTestStore';
import { type AnswerRule, setUpTestService } from '@/testing/setUpTestService';

import { AuthError, LockOutError, NetworkError, NoAccessError } from './authErrors';
import { getCredentials, hasCredentials } from './credentialStore';
import { loginService } from './loginService';

const service = setUpTestService();
beforeAll(() => {
  createTestStore();
});

const PROFILE_READS = [
  '/configurations/userprofile',
  '/configuration/configurationbykey',
  '/menu-svc/v2/menu',
  '/cfs/profile',
];

type Attempt = { email?: string; password?: string; answers?: AnswerRule[] };
/** The error of the sign-in, and the number of requests to the identity provider before it. */
type Outcome = { failure: unknown; requests: number };

const answerOf = (status: number) =>
  expect.objectContaining({ response: expect.objectContaining({ status }) });

const failures: [string, Attempt, Outcome][] = [
  ['a wrong password', { password: 'guess' }, { failure: expect.any(AuthError), requests: 1 }],
  [
    'a token request that refuses the credentials',
    { answers: [{ path: '/gettoken', status: 400, body: { error: 'invalid_grant' } }] },
    { failure: expect.any(AuthError), requests: 2 },
  ],
  [
    'a locked account',
    { email: 'locked@example.com' },
    { failure: expect.any(LockOutError), requests: 1 },
  ],
  [
    'a 423 for another reason',
    { answers: [{ path: '/authn', status: 423, body: { status: 'PASSWORD_EXPIRED' } }] },
    { failure: answerOf(423), requests: 1 },
  ],
  [
    'no connection',
    { answers: [{ path: '/authn', drop: true }] },
    { failure: expect.any(NetworkError), requests: 1 },
  ],
  [
    'a connection that is lost during the profile reads',
    { answers: [{ path: '/cfs/profile', drop: true }] },
    { failure: expect.objectContaining({ message: 'Network Error' }), requests: 2 },
  ],
  [
    'a profile read that fails',
    { answers: [{ path: '/userprofile', status: 500 }] },
    { failure: answerOf(500), requests: 2 },
  ],
  [
    'a user without the app',
    { email: 'noapp@example.com' },
    { failure: expect.any(NoAccessError), requests: 2 },
  ],
  [
    'a user without pages',
    { answers: [{ path: '/menu-svc', body: {} }] },
    { failure: expect.any(NoAccessError), requests: 2 },
  ],
];

test.each(failures)('%s ends the sign-in, and nothing is kept', async (_name, attempt, outcome) => {
  const { email = 'full@example.com', password = 'tavrin', answers = [] } = attempt;
  await service.setAnswers(answers);

  const failure = await loginService.login(email, password).then(
    () => 'signed in',
    (error: unknown) => error,
  );

  expect(failure).toEqual(outcome.failure);
  expect(await service.getRequests(/authn|gettoken/)).toHaveLength(outcome.requests);
  expect(await hasCredentials()).toBe(false);
});

test('the user is put together from token, profile, pages and preferences', async () => {
  const user = await loginService.login('spanish@example.com', 'tavrin');

  expect(user).toMatchObject({
    firstName: 'José',
    lastName: 'Ibáñez',
    email: 'spanish@example.com',
    instnName: 'Comercial Andina de Energía',
    typeOfUser: 'FULL-ACCESS',
    keyOnlineUser: 410_006,
    internalUser: false,
    country: 'Spain',
    countries: 'Spain',
    culture: 'es-ES',
    language: 'es',
    isLMEUser: false,
  });
  expect(Object.keys(user.token ?? {}).sort()).toEqual([
    'access_token',
    'id_token',
    'refresh_token',
    'scope',
  ]);

  const requests = await service.getRequests();
  const [authentication, token, ...reads] = requests.filter(({ base }) => base !== 'vendor');
  expect(authentication).toMatchObject({ path: '/authenticate/authn' });
  expect(token).toMatchObject({ path: '/gettoken/token', body: { grant_type: 'password' } });
  expect(reads).toHaveLength(PROFILE_READS.length);
  for (const read of PROFILE_READS) {
    expect(reads).toContainEqual(
      expect.objectContaining({
        path: expect.stringContaining(read),
        headers: expect.objectContaining({ authorization: `Bearer ${user.token?.access_token}` }),
      }),
    );
  }

  expect(await getCredentials({ protect: false })).toEqual({
    username: 'spanish@example.com',
    password: 'tavrin',
  });
});

test('a user whom the profile service does not know is read from the token', async () => {
  await service.setAnswers([
    { path: '/cfs/profile', status: 204, headers: { 'x-type-of-user': 'TRIAL' } },
    { path: '/userprofile', body: { results: [] } },
  ]);
  const user = await loginService.login('lme@example.com', 'tavrin');

  expect(user).toMatchObject({
    firstName: 'Marcus',
    email: 'lme@example.com',
    typeOfUser: 'TRIAL',
    instnName: undefined,
    country: undefined,
    timeZoneAbbreviation: 'UTC',
    utcOffset: 0,
    isLMEUser: true,
  });
});

test('a storage that takes nothing does not refuse the sign-in', async () => {
  jest.spyOn(IDBObjectStore.prototype, 'put').mockImplementation(() => {
    throw new DOMException('The disk is full', 'QuotaExceededError');
  });
  const user = await loginService.login('full@example.com', 'tavrin');
  jest.restoreAllMocks();
  expect(user).toMatchObject({ email: 'full@example.com' });
});
