import { configService } from '@/config/configService';
import { getPreferencesUrl } from '@/services/userPreferences';
import { createTestStore } from '@/testing/createTestStore';
import { loseNetwork } from '@/testing/loseNetwork';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { apiClient } from './apiClient';
import { plainApiClient } from './plainApiClient';

const service = setUpTestService();

const toUrl = (path: string) => `${configService.getEnv().Tavrin}/some/${path}`;
const countCalls = async () => (await service.getRequests(/some/)).length;
async function untilSent(calls: number) {
  while ((await countCalls()) < calls) {
    // The service has not heard of it yet.
  }
}

/** Lets the time pass for which each attempt waits, or the last one a part of it. */
async function passSilences(silences: number[]) {
  for (const [sent, silence] of silences.entries()) {
    await untilSent(sent + 1);
    await jest.advanceTimersByTimeAsync(silence);
  }
}

beforeAll(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] }));
beforeEach(() => signInTestUser(createTestStore().store));
afterAll(() => jest.useRealTimers());

test.each([
  ['of the signed-in user', apiClient],
  ['of a sign-in', plainApiClient],
])('a call %s that is lost in silence is sent anew, again and again', async (_, client) => {
  await service.setAnswers([
    { path: '/some/list', isSilent: true, times: 3 },
    { path: '/some/list', body: 'here' },
  ]);
  const call = client.get(toUrl('list'));
  for (const [sent, silence] of [10_000, 20_000, 15_000].entries()) {
    await untilSent(sent + 1);
    await jest.advanceTimersByTimeAsync(silence - 1000);
    expect(await countCalls()).toBe(sent + 1);
    await jest.advanceTimersByTimeAsync(1000);
  }
  await expect(call).resolves.toMatchObject({ data: 'here' });
});

test('a call with more time than others is sent anew until the line is back', async () => {
  await service.setAnswers([
    { path: '/some/report', isSilent: true, times: 5 },
    { path: '/some/report', body: 'here' },
  ]);
  const call = apiClient.get(toUrl('report'), { timeout: 300_000 });
  await passSilences([10_000, 20_000, 15_000, 30_000, 30_000]);
  await expect(call).resolves.toMatchObject({ data: 'here' });
});

test('a call without an answer is sent anew as soon as the device has a network again', async () => {
  await service.setAnswers([
    { path: '/some/list', isSilent: true, times: 3 },
    { path: '/some/list', body: 'here' },
  ]);
  const call = apiClient.get(toUrl('list'));
  await passSilences([10_000, 20_000, 10_000]);
  loseNetwork().end();
  await expect(call).resolves.toMatchObject({ data: 'here' });
});

test('an answer for which the service needs long arrives, though the call was sent anew', async () => {
  await service.setAnswers([
    { path: '/some/report', delay: 3000, body: 'here', times: 1 },
    { path: '/some/report', isSilent: true },
  ]);
  const call = apiClient.get(toUrl('report'));
  await untilSent(1);
  await jest.advanceTimersByTimeAsync(10_000);
  await untilSent(2);
  await expect(call).resolves.toMatchObject({ data: 'here' });
});

test('slow answers arrive also when there is no room to keep the attempts of all calls', async () => {
  await service.setAnswers([
    { path: '/some/report', isSilent: true, times: 6 },
    { path: '/some/report', delay: 3000, body: 'here' },
  ]);
  const calls = Promise.allSettled([1, 2, 3].map(() => apiClient.get(toUrl('report'))));
  for (const [round, silence] of [10_000, 20_000, 40_000].entries()) {
    await untilSent(3 * (round + 1));
    await jest.advanceTimersByTimeAsync(silence);
  }
  expect((await calls).map(({ status }) => status)).toEqual(Array(3).fill('fulfilled'));
});

test('nothing is made twice, and no call is sent anew while others are answered', async () => {
  await service.setAnswers([
    { path: '/some/(list|thing)', isSilent: true },
    { path: '/some/other', body: 'here' },
  ]);
  void Promise.allSettled([apiClient.post(toUrl('thing')), apiClient.get(toUrl('list'))]);
  await untilSent(2);
  await jest.advanceTimersByTimeAsync(9000);
  await apiClient.get(toUrl('other'));
  await jest.advanceTimersByTimeAsync(3000);
  expect(await countCalls()).toBe(3);

  await jest.advanceTimersByTimeAsync(1000);
  await untilSent(4);
  expect(await service.getRequests(/thing/)).toHaveLength(1);
});

test('a write that was sent anew and still arrives late does not undo the next one', async () => {
  const { data } = await apiClient.post(getPreferencesUrl('layouts'), { payload: 'first' });
  const url = getPreferencesUrl('layouts', data.id);
  const write = (payload: string) => apiClient.patch(url, { payload }, { isRepeatable: true });
  await service.setAnswers([
    { method: 'PATCH', path: data.id, delay: 2000, times: 1 },
    { method: 'GET', path: data.id, delay: 2000 },
  ]);
  await service.control('DELETE', 'requests');

  const second = write('second');
  while ((await service.getRequests(/layouts/)).length === 0);
  await jest.advanceTimersByTimeAsync(10_000);
  await second;
  await write('third');
  expect((await apiClient.get(url)).data.result.payload).toBe('third');
});

test('a write does not wait long for an attempt of another that nobody answers', async () => {
  await service.setAnswers([
    { path: '/some/record', isSilent: true, times: 1 },
    { path: '/some/record', body: 'here' },
  ]);
  const write = (content: string) =>
    apiClient.patch(toUrl('record'), { content }, { isRepeatable: true });
  const first = write('first');
  await untilSent(1);
  await jest.advanceTimersByTimeAsync(10_000);
  await first;

  const second = write('second');
  await jest.advanceTimersByTimeAsync(9000);
  expect(await countCalls()).toBe(2);
  await jest.advanceTimersByTimeAsync(2000);
  await expect(second).resolves.toMatchObject({ data: 'here' });
});
