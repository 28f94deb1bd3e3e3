import assert from 'node:assert/strict';
import { after, describe, test } from 'node:test';
import type { Page } from 'playwright-core';

import { AppConstants } from '@/constants/appConstants';

import type { AnswerRule } from '../service/requestLog';
import { collectFaults } from './faults';
import { type App, closeBrowser, signIn, withApp } from './harness';
import { halves, NEEDED, type Screen, visitScreens } from './screens';

after(closeBrowser);

declare global {
  /** The paths that the service still answers. */
  var __answered: RegExp | undefined;
}

/**
 * Requests without an answer time out thirty times as fast, so that the journey can wait for it.
 */
const hurryTimeouts = (timeouts: readonly number[]) => {
  const { prototype } = XMLHttpRequest;
  const { open } = prototype;
  let isAnswered = false;
  prototype.open = function (method: string, url: string | URL) {
    isAnswered = globalThis.__answered?.test(String(url)) ?? false;
    open.call(this, method, String(url), true);
  };
  // A call starts its time-out right after it was opened.
  const wait = globalThis.setTimeout;
  globalThis.setTimeout = Object.assign(
    (call: (...inputs: unknown[]) => void, delay = 0, ...inputs: unknown[]) =>
      wait(call, !isAnswered && timeouts.includes(delay) ? delay / 30 : delay, ...inputs),
    wait,
  );
};

const failureView = (page: Page) =>
  page.getByText(/^(Communication Error|Content not available|Retry)$/i);

/**
 * A request, its three retries after a lost connection, and the same again from another part that
 * needs the same data.
 */
const MOST_REQUESTS = 8;

function countRepeated(
  requests: { method: string; path: string; query: unknown; body: unknown }[],
) {
  const counts = new Map<string, number>();
  for (const { method, path, query, body } of requests) {
    const key = JSON.stringify([method, path, query, body]);
    counts.set(key, (counts.get(key) ?? 0) + 1);
  }
  return [...counts].filter(([, count]) => count > MOST_REQUESTS);
}

const failures: Record<string, Partial<AnswerRule>> = {
  'no answer': { delay: 600_000 },
  'a server error': { status: 500 },
  'a page of HTML': { headers: { 'content-type': 'text/html' }, body: '<h1>Welcome</h1>' },
  'half a record': { headers: { 'content-type': 'application/json' }, body: '{"Items":[{"Id":' },
};

/**
 * Visits the screens while the service answers every request like this, except for those needed to
 * get there.
 */
async function visitFailing(
  { page, control, getRequests }: App,
  answer: Partial<AnswerRule>,
  visited: Screen[],
) {
  const faults = collectFaults(page);
  await signIn(page);
  // Articles and reports are opened from the news and the menu, so these load first. All later
  // requests fail.
  await page.getByTestId('news-item').first().waitFor();
  await page.getByTestId('tab-button-menu').click();
  await page
    .getByTestId(/^reports-menu-button/)
    .first()
    .waitFor();
  if (answer.delay) {
    const { API_REQUEST_TIMEOUT, FILE_DOWNLOAD_TIME } = AppConstants;
    await page.evaluate(hurryTimeouts, [API_REQUEST_TIMEOUT, FILE_DOWNLOAD_TIME]);
  }
  const repeated: unknown[] = [];
  await visitScreens(
    page,
    visited,
    ({ content }) => content(page).or(failureView(page)),
    async ({ answered = NEEDED }) => {
      repeated.push(...countRepeated(await getRequests()));
      await control('DELETE', 'requests');
      const rules = [{ path: NEEDED }, { path: answered }, { path: '.', ...answer }];
      // Requests sent while the rules change may get either answer.
      await page.evaluate(() => (globalThis.__answered = undefined));
      await control('PUT', 'answers', rules);
      await page.evaluate(
        (path) => (globalThis.__answered = new RegExp(path)),
        `${NEEDED}|${answered}`,
      );
    },
  );
  repeated.push(...countRepeated(await getRequests()));
  assert.deepEqual([faults, repeated], [[], []]);
}

describe('a screen says that it could not load, and asks no further,', { concurrency: 4 }, () => {
  for (const [kind, answer] of Object.entries(failures)) {
    for (const [half, visited] of Object.entries(halves)) {
      test(`with ${kind} for everything, on the ${half} half of the screens`, () =>
        withApp({}, (app) => visitFailing(app, answer, visited)));
    }
  }
});
