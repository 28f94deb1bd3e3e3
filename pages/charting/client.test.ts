import type { ChartingInit } from '@/features/charts/chartingPageTypes';
import { GLANCE } from '@/utils/durations';
import { anything } from '@/utils/shape';

import { createClient } from './client';

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

/** Begins to read, and counts the requests. Their answers come part by part. */
function startReading() {
  const answers: WritableStreamDefaultWriter<Uint8Array>[] = [];
  jest.spyOn(globalThis, 'fetch').mockImplementation(() => {
    const { readable, writable } = new TransformStream<Uint8Array, Uint8Array>();
    answers.push(writable.getWriter());
    return Promise.resolve(new Response(readable));
  });
  const client = createClient({ accessToken: 'token' } as ChartingInit);
  const answer = client.read(anything, '/history');
  return {
    answer,
    countRequests: () => answers.length,
    comeBack: client.askAgain,
    wait: (time: number) => jest.advanceTimersByTimeAsync(time),
    async hear(part: string) {
      void answers.at(-1)?.write(new TextEncoder().encode(part));
      await jest.advanceTimersByTimeAsync(0);
    },
    end: () => void answers.at(-1)?.close(),
  };
}

test('an answer that still comes is not asked for again, but one that has stopped is', async () => {
  const { answer, countRequests, comeBack, wait, hear, end } = startReading();
  for (const part of ['[80.1', ', 80.2', ', 80.3']) {
    await wait(GLANCE - 1);
    await hear(part);
    comeBack();
  }
  await wait(1);
  expect(countRequests()).toBe(1);
  // The last part came right before the return.
  await wait(GLANCE);
  expect(countRequests()).toBe(2);

  await wait(GLANCE);
  await hear('[80.1');
  comeBack();
  await wait(GLANCE - 1);
  // A last part was still on its way at the return.
  await hear(', 80.2');
  await wait(GLANCE - 1);
  expect(countRequests()).toBe(2);
  await wait(1);
  expect(countRequests()).toBe(3);
  await hear('[81.20, "€"]');
  end();
  expect(await answer).toEqual([81.2, '€']);
});
