import { setTimeout } from 'node:timers/promises';
import { isDeepStrictEqual } from 'node:util';
import type { Locator, Page } from 'playwright-core';

/** Repeats a check until it holds: on a busy machine, what it looks at may still be on its way. */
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

/** The place of an element once it has come to rest. */
export async function getRestingBox(element: Locator) {
  for (let box = await element.boundingBox(); ;) {
    await setTimeout(150);
    const next = await element.boundingBox();
    if (next && isDeepStrictEqual(next, box)) return next;
    box = next;
  }
}

/** Waits until nothing slides or fades any more: what moves has no place yet, nor its colours. */
export const untilStill = (page: Page) =>
  page.waitForFunction(() =>
    document
      .getAnimations()
      .every(
        ({ playState, effect }) =>
          playState !== 'running' || effect?.getTiming().iterations === Infinity,
      ),
  );

/** Waits until the row has been lifted whose handle is held: only then does it come along. */
export const untilLifted = (page: Page) =>
  page.waitForFunction(() =>
    [...document.querySelectorAll('div')].some((row) => getComputedStyle(row).opacity === '0.95'),
  );
