/*
 * Checks what becomes of apiClient's calls when the session changes under them: the user signs
 * out, another one signs in, or a token is refreshed meanwhile. A test signs in on a fresh store,
 * may give the test service rules for its answers, and changes the session or cancels at a chosen
 * moment. The requests that the service has recorded, with their tokens, then show what was really
 * sent.
 */
import axios from 'axios';

import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { queryClient } from '@/store/queryClient';
import { getToken, isLoggedIn } from '@/store/user/selectors';
import { logout } from '@/store/user/slice';
import { createTestStore } from '@/testing/createTestStore';
import { type AnswerRule, setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';
import { until } from '@/testing/waits';

import { apiClient } from './apiClient';

const service = setUpTestService();

const toUrl = (path: string) => `${configService.getEnv().Tavrin}/some/${path}`;
const count = async (path: RegExp) => (await service.getRequests(path)).length;
const getTokens = async (path: RegExp) =>
  (await service.getRequests(path)).map(({ headers }) => headers.authorization);

/** Longer than any test runs. */
const NEVER = 600_000;
const refusal = { path: '/some/change', status: 401, times: 1 };

// Each row has the rules for the service, the requests to watch, and how many of them must have
// arrived before the user signs out. A slow refresh waits for two token requests, since the
// sign-in has made the first; a slow repeat waits for two changes, the refused one and the held
// one.
test.each<[string, AnswerRule[], RegExp, number]>([
  ['a slow answer', [{ path: '/some/change', body: 'mine', isHeld: true }], /change/, 1],
  ['a slow refusal', [{ ...refusal, isHeld: true }], /change/, 1],
  ['a call that waits for its next try', [{ path: '/some/change', drop: true }], /change/, 3],
  ['a slow refresh', [refusal, { path: '/gettoken', isHeld: true, times: 1 }], /gettoken/, 2],
  ['a slow repeat', [refusal, { path: '/some/change', status: 401, isHeld: true }], /change/, 2],
])('%s of one user does not reach the next', async (_name, rules, underWay, times) => {
  const { store } = createTestStore();
  await signInTestUser(store);
  const ownList = [
    { path: '/some/list', status: 401, times: 1 },
    { path: '/some/list', body: 'hers' },
  ];
  await service.setAnswers([...rules, ...ownList]);

  const change = apiClient
    .patch(toUrl('change'), {}, { isRepeatable: true })
    .catch((error: unknown) => error);
  await until(async () => (await count(underWay)) >= times);
  store.dispatch(logout());
  const { token } = await signInTestUser(store, 'news@example.com');
  await service.letGo();
  await apiClient.get(toUrl('list'));
  expect(await change).toMatchObject({ message: AppConstants.ERROR_CANCEL_LOAD });
  await service.untilQuiet();

  // Her first list request is refused with 401 once, so the list is sent twice: with the token of
  // her sign-in, then with the refreshed one that the store now holds. Neither may appear on a
  // change, which belongs to the user before her.
  const hers = [token, getToken(store.getState())].map((one) => `Bearer ${one?.access_token}`);
  const refresh = (await service.getRequests(/gettoken/)).at(-1);
  expect(isLoggedIn(store.getState())).toBe(true);
  expect(refresh?.body?.refresh_token).toBe(token.refresh_token);
  expect(await getTokens(/list/)).toEqual(hers);
  expect((await getTokens(/change/)).filter((sent) => hers.includes(String(sent)))).toEqual([]);
});

test('a request after the sign-out is not sent, and fails without a notice', async () => {
  const { store } = createTestStore();
  await signInTestUser(store);
  store.dispatch(logout({ isSessionExpire: true }));
  await expect(apiClient.get(toUrl('list'))).rejects.toMatchObject({
    message: AppConstants.ERROR_CANCEL_LOAD,
  });
  expect(await count(/list/)).toBe(0);
});

test('a call that is cancelled during a refresh leaves the user signed in', async () => {
  const { store } = createTestStore();
  const { token } = await signInTestUser(store);
  await service.setAnswers([refusal, { path: '/gettoken', isHeld: true }]);

  const source = axios.CancelToken.source();
  const call = apiClient.get(toUrl('change'), { cancelToken: source.token });
  await until(async () => (await count(/gettoken/)) === 2);
  source.cancel('closed');
  await service.letGo();

  // The refresh is let go only after the cancel. The caller gets the very reason of his cancel,
  // while the new token still reaches the store.
  await expect(call).rejects.toBe(source.token.reason);
  expect(isLoggedIn(store.getState())).toBe(true);
  expect(getToken(store.getState())?.access_token).not.toBe(token.access_token);
});

test('a query of one user is not tried again for the next', async () => {
  const { store } = createTestStore();
  await signInTestUser(store);
  await service.setAnswers([
    { path: '/some/list', delay: NEVER, times: 1 },
    { path: '/some/list', body: 'hers' },
  ]);

  // prefetchQuery does not throw, so a second try would show only in the count: it would come
  // without delay and make it 2.
  const query = queryClient.prefetchQuery({
    queryKey: ['list'],
    queryFn: () => apiClient.get(toUrl('list')),
    retry: 1,
    retryDelay: 0,
  });
  await until(() => count(/list/));
  await signInTestUser(store, 'news@example.com');
  await query;

  expect(await count(/list/)).toBe(1);
  queryClient.clear();
});
