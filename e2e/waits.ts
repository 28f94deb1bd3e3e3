import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import type { Locator, Page } from 'playwright-core';

import { DAY } from '@/utils/durations';

import type { createControl } from './control';

/** Repeats a check until it passes, since the app may need a moment longer on a busy machine. */
export async function eventually<Result>(check: () => Result | Promise<Result>): Promise<Result> {
  const end = Date.now() + 60_000;
  for (;;) {
    try {
      return await check();
    } catch (error) {
      if (Date.now() > end) throw error;
      await setTimeout(50);
    }
  }
}

/** Reads a value until it stays the same while the page draws ten pictures. */
export async function readAtRest<Value>(page: Page, read: () => Promise<Value>): Promise<Value> {
  for (let value = await read(); ;) {
    await page.evaluate(async () => {
      for (let picture = 0; picture < 10; picture += 1) await new Promise(requestAnimationFrame);
    });
    const next = await read();
    if (isDeepStrictEqual(next, value)) return next;
    value = next;
  }
}

/** The position of an element once it has stopped moving. */
export async function getRestingBox(element: Locator) {
  const box = await readAtRest(element.page(), () => element.boundingBox());
  assert.ok(box, 'The element is out of sight');
  return box;
}

/**
 * Waits until a day has ended that would end during the next steps, as some of them know the day.
 * `ahead` is how much later it is for the app, if its clock is put forward.
 */
export async function untilDayHolds(ahead = 0) {
  const left = DAY - ((Date.now() + ahead) % DAY);
  if (left < 120_000) await setTimeout(left);
}

type Watched = Pick<ReturnType<typeof createControl>, 'getRequests'> & { page: Page };

/** Longer than any pause that the app makes before a request. */
const LONGEST_PAUSE = 600;

/** Waits until all requests have been answered, and the app has sent no more for a while. */
export async function untilQuiet({ page, getRequests }: Watched) {
  for (let known = -1; ;) {
    const requests = await getRequests<{ path: string; isOver: boolean }>();
    if (requests.length === known && requests.every(({ isOver }) => isOver)) return;
    known = requests.length;
    // Waits by the page's own clock, which is slow if the page is slow.
    await page.evaluate(
      (time) => new Promise((resolve) => window.setTimeout(resolve, time)),
      LONGEST_PAUSE,
    );
  }
}

/**
 * Waits as long as a hand takes at least from one press to the next. Only then does the app know
 * what the press has left in front.
 */
export const untilHandIsFree = (page: Page) =>
  page.evaluate(() => new Promise((resolve) => window.setTimeout(resolve, 200)));

/** Waits until all animations have ended, as positions and colours change until then. */
export const untilStill = (page: Page) =>
  page.waitForFunction(() =>
    document
      .getAnimations()
      .every(
        ({ playState, effect }) =>
          playState !== 'running' || effect?.getTiming().iterations === Infinity,
      ),
  );

/**
 * Waits until the sheet that is opening has stopped. Otherwise Playwright would turn its pages when
 * it scrolls to a button.
 */
export const untilSheetRests = (page: Page) =>
  page.waitForFunction(() => {
    const sheet = document.querySelector('[role=dialog]');
    return (
      !!sheet &&
      sheet.getBoundingClientRect().top < 20 &&
      sheet.getAnimations().every(({ playState }) => playState === 'finished')
    );
  });

/**
 * Waits until the row whose handle is held has been lifted, because it can be dragged only then.
 */
export const untilLifted = (page: Page) =>
  page.waitForFunction(() =>
    [...document.querySelectorAll('div')].some((row) => getComputedStyle(row).opacity === '0.95'),
  );
