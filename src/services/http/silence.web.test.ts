/*
 * Checks when a call without an answer is sent again, when it ends as lost, and that slow answers
 * are left alone. Some tests go through the clients to the test service; others give
 * withoutSilence a mocked adapter whose sends can be counted. Time is faked: a test waits until a
 * request is on its way, then advances the clock to just before or past the limits in
 * waitForAnswer and timeToWrite.
 */
import axios, {
  type AxiosAdapter,
  AxiosError,
  type AxiosResponse,
  type InternalAxiosRequestConfig,
} from 'axios';

import { configService } from '@/config/configService';
import { eventBus } from '@/hub/eventBus';
import { getPreferencesUrl } from '@/services/userPreferences';
import { createTestStore } from '@/testing/createTestStore';
import { loseNetwork } from '@/testing/loseNetwork';
import { setUpTestService } from '@/testing/setUpTestService';
import { signInTestUser } from '@/testing/signInTestUser';

import { apiClient } from './apiClient';
import { getCallEnd } from './callEnd';
import { changeRecord } from './changeRecord';
import { plainApiClient } from './plainApiClient';
import { isGone } from './repeats';
import { withoutSilence } from './silence';
import { forSave, withTimeToWrite } from './timeToWrite';

const service = setUpTestService();

const toUrl = (path: string) => `${configService.getEnv().Tavrin}/some/${path}`;
const countCalls = async () => (await service.getRequests(/some/)).length;
/**
 * Polls by asking the service, as a pause with setTimeout would hang on the faked clock. Await it
 * before advancing the clock, or the time may pass before the call has set its timers.
 */
async function untilSent(calls: number) {
  while ((await countCalls()) < calls) {
    // The service has not heard of it yet.
  }
}

// These three stay real, so that promises and the traffic with the service go on while setTimeout
// and Date stand still.
beforeAll(() => jest.useFakeTimers({ doNotFake: ['setImmediate', 'queueMicrotask', 'nextTick'] }));
beforeEach(() => signInTestUser(createTestStore().store));
afterAll(() => jest.useRealTimers());

test.each([
  ['of the signed-in user', apiClient],
  ['of a sign-in', plainApiClient],
])('a read %s that stays without an answer is sent once more, late', async (_, client) => {
  await service.setAnswers([
    { path: '/some/list', isSilent: true, times: 1 },
    { path: '/some/list', body: 'here' },
  ]);
  const call = client.get(toUrl('list'));
  await untilSent(1);
  // Patience is 20 seconds times a random factor from 1 up to 2. So no second call may be there at
  // 19 seconds, and it must have been sent at 19 + 21 = 40.
  await jest.advanceTimersByTimeAsync(19_000);
  expect(await countCalls()).toBe(1);
  await jest.advanceTimersByTimeAsync(21_000);
  await expect(call).resolves.toMatchObject({ data: 'here' });
});

test('only a call with a token goes past the cache, as another site may refuse that', async () => {
  await service.setAnswers([{ path: '/some/document', isSilent: true, times: 1 }]);
  const headers = { 'X-Origin-App': false };
  const call = plainApiClient.get(toUrl('document'), { headers }).catch(getCallEnd);
  await untilSent(1);
  await jest.advanceTimersByTimeAsync(40_000);
  await call;
  const [, second] = await service.getRequests(/some/);
  expect(second?.headers).not.toHaveProperty('cache-control');
});

test('a slow service gets a call twice at most, and its first answer counts', async () => {
  await service.setAnswers([
    { path: '/some/report', delay: 2000, body: 'here', times: 1 },
    { path: '/some/report', isSilent: true },
  ]);
  const call = apiClient.get(toUrl('report'));
  await untilSent(1);
  await jest.advanceTimersByTimeAsync(40_000);
  await untilSent(2);
  // The second call was the late one, after which waitForAnswer sets no further timer. So 19 more
  // seconds bring no third, and the delayed first answer still settles the call.
  await jest.advanceTimersByTimeAsync(19_000);
  await expect(call).resolves.toMatchObject({ data: 'here' });
  expect(await countCalls()).toBe(2);
});

// The first part arrives at once and ends the wait for a repeat; every part restarts the time-out.
// So four pauses of 50 seconds pass under a limit of 60, though they add up to 200, and four of 14
// pass under the 15 that a save's read gets.
test.each([
  ['for a page', {}, 50_000],
  ['for a save', forSave, 14_000],
])(
  'an answer %s that arrives slowly is neither cut off nor asked for again',
  async (_, config, pause) => {
    const send = jest.fn(async ({ onDownloadProgress }) => {
      for (const loaded of [1, 2, 3, 4]) {
        onDownloadProgress({ loaded });
        await new Promise((resolve) => setTimeout(resolve, pause));
      }
      return { data: 'here' };
    });
    const adapter = withTimeToWrite(withoutSilence(send as unknown as AxiosAdapter));
    const call = axios.get('report', { ...config, adapter, timeout: 60_000 });
    await jest.advanceTimersByTimeAsync(200_000);
    await expect(call).resolves.toMatchObject({ data: 'here' });
    expect(send).toHaveBeenCalledTimes(1);
  },
);

// The limit is 15,000 ms plus one for every 3 characters of the body: 20 characters of JSON give
// 15,007 ms, 650,014 give 231,672. The large write is therefore still open at 119 seconds and over
// by 359.
test.each([
  ['a small write ends after 15 seconds', 'paused', 15_000],
  ['a large one has the time that a slow line needs', 'x'.repeat(650_000), 120_000],
])('on a silent line, %s', async (_what, payload, time) => {
  await service.setAnswers([{ path: '/some/record', isSilent: true }]);
  const onEnd = jest.fn();
  const write = apiClient.patch(toUrl('record'), { payload }).catch(getCallEnd).then(onEnd);
  await untilSent(1);
  await jest.advanceTimersByTimeAsync(time - 1000);
  expect(onEnd).not.toHaveBeenCalled();
  await jest.advanceTimersByTimeAsync(2 * time);
  await write;
  expect(onEnd).toHaveBeenCalledWith('lost');
});

describe('for a reader who comes back', () => {
  const visit = (from: string, to: string) =>
    eventBus.emitNavStateChange({
      navigatorName: 'global',
      route: { key: from, name: from },
      nextRoute: { key: to, name: to },
    });
  const look = () => {
    visit('list', 'other');
    visit('other', 'list');
  };
  /** Reads at once; the answers come, or do not, as `send` says. */
  const read = (send: () => Promise<unknown>) =>
    withoutSilence(send as AxiosAdapter)({ method: 'get' } as InternalAxiosRequestConfig);
  const never = () => new Promise<never>(() => {});
  const later = (seconds: number, answer: () => unknown) => () =>
    new Promise((resolve) => setTimeout(resolve, 1000 * seconds)).then(answer);
  const fail = () => {
    throw new AxiosError('busy', '', undefined, undefined, { status: 500 } as AxiosResponse);
  };

  // After a return at 2 seconds, the call is checked each second until 8 have passed since it
  // began; a return at 9 sends at once. Later returns are then ignored, so the row with three of
  // them gets no extra call. The third call is the late one, due by 40 seconds.
  test.each([
    { returns: [2], second: 8 },
    { returns: [9], second: 9 },
    { returns: [2, 5, 9], second: 8 },
  ])('after $returns s, a lost call is sent once more after $second s', async (times) => {
    const send = jest.fn(never);
    void read(send);
    for (let second = 1; second < 20; second += 1) {
      await jest.advanceTimersByTimeAsync(1000);
      if (times.returns.includes(second)) look();
      expect(send).toHaveBeenCalledTimes(second < times.second ? 1 : 2);
    }
    // If the line was still silent then, he has what those have who stay.
    await jest.advanceTimersByTimeAsync(40_000);
    expect(send).toHaveBeenCalledTimes(3);
  });

  test('the first call stays valid, though the second one fails', async () => {
    const send = jest.fn(never).mockImplementationOnce(later(12, () => 'here') as typeof never);
    // Sent at 8 seconds because of the return, this call fails at 9. It is not the last one, so
    // its status 500 is dropped and the first call may still answer at 12.
    send.mockImplementationOnce(later(1, fail) as typeof never);
    const answer = read(send);
    look();
    await jest.advanceTimersByTimeAsync(12_000);
    await expect(answer).resolves.toBe('here');
    await jest.advanceTimersByTimeAsync(60_000);
    expect(send).toHaveBeenCalledTimes(2);
  });

  test('a deletion has succeeded once the second call finds nothing to delete', async () => {
    const gone = new AxiosError('', '', undefined, undefined, { status: 404 } as AxiosResponse);
    const send = jest.fn(never).mockImplementationOnce(never).mockRejectedValueOnce(gone);
    const config = { method: 'delete' } as InternalAxiosRequestConfig;
    const end = withoutSilence(send as unknown as AxiosAdapter)(config).catch(isGone);
    look();
    // At 8 seconds this is not the last call either; the 404 ends the deletion only because isGone
    // accepts it.
    await jest.advanceTimersByTimeAsync(8000);
    expect(await end).toBe(true);
  });

  test('a slow service gets no more calls: those that were sent later wait, too', async () => {
    const send = jest.fn(later(12, () => 'here'));
    const answers = [read(send), read(send)];
    look();
    await jest.advanceTimersByTimeAsync(1000);
    // With this newer call still open, the second one is no longer the newest, and nothing sent
    // after it has ended. So neither of the first two counts as lost at 8 seconds, and the answers
    // at 12 and 13 come before any is late.
    answers.push(read(send));
    await jest.advanceTimersByTimeAsync(12_000);
    await Promise.all(answers);
    expect(send).toHaveBeenCalledTimes(3);
  });

  test('who goes on to another screen has not come back', async () => {
    const send = jest.fn(never);
    void read(send);
    visit('list', 'a new one');
    await jest.advanceTimersByTimeAsync(19_000);
    expect(send).toHaveBeenCalledTimes(1);
  });
});

describe('what a save reads first', () => {
  const save = () =>
    changeRecord({
      id: 'record',
      read: async () => (await apiClient.get<string>(toUrl('record'), forSave)).data,
      change: (latest) => latest,
      write: async () => {},
    });

  test('is asked for again after 15 seconds of silence, once the first call has ended', async () => {
    await service.setAnswers([
      { path: '/some/record', isSilent: true, times: 1 },
      { path: '/some/record', body: 'here' },
    ]);
    const saved = save();
    await untilSent(1);
    await jest.advanceTimersByTimeAsync(15_000);
    await untilSent(2);
    expect((await service.getRequests(/record/))[0]?.isOver).toBe(true);
    await expect(saved).resolves.toBe('here');
  });

  test('is given up on a dead line after twice that time', async () => {
    await service.setAnswers([{ path: '/some/record', isSilent: true }]);
    const onEnd = jest.fn();
    void save().catch(getCallEnd).then(onEnd);
    await untilSent(1);
    await jest.advanceTimersByTimeAsync(15_000);
    await untilSent(2);
    // The second read has 15 seconds of its own, so the save is still open at 29 and lost at 30.
    // Its time-out is not caught again.
    await jest.advanceTimersByTimeAsync(14_000);
    expect(onEnd).not.toHaveBeenCalled();
    await jest.advanceTimersByTimeAsync(1000);
    expect(onEnd).toHaveBeenCalledWith('lost');
    expect(await countCalls()).toBe(2);
  });
});

test('once the network is back, a read goes out at once, and a write ends as lost', async () => {
  await service.setAnswers([
    { path: '/some/(list|record)', isSilent: true, times: 2 },
    { path: '/some/(list|record)', body: 'here' },
  ]);
  const read = apiClient.get(toUrl('list'));
  const write = apiClient.patch(toUrl('record'), {}).catch(getCallEnd);
  await untilSent(2);
  // The return of the network settles both calls without any advance of the clock. The two silent
  // answers are used up, so the repeated read gets 'here'; the write is not repeated, as the
  // service may have applied it already.
  loseNetwork().end();
  await expect(read).resolves.toMatchObject({ data: 'here' });
  expect(await write).toBe('lost');
  expect(await service.getRequests(/record/)).toHaveLength(1);
});

test('a slow write does not undo the next one', async () => {
  const { data } = await apiClient.post(getPreferencesUrl('layouts'), { payload: 'first' });
  const url = getPreferencesUrl('layouts', data.id);
  await service.setAnswers([{ method: 'PATCH', path: data.id, delay: 500, times: 1 }]);
  // Only the first PATCH is delayed. Were both applied as they come, 'second' would be stored
  // last.
  await Promise.all(['second', 'third'].map((payload) => apiClient.patch(url, { payload })));
  expect((await apiClient.get(url)).data.result.payload).toBe('third');
});
