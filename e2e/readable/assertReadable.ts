/*
 * Checks that the texts of a page can be read, in its main frame and in the frames a reader can
 * see. The finder is bundled once when the module loads, put into each frame that lacks it, and
 * run there. Its findings from all frames come back as one list, which must become empty while
 * eventually tries again.
 */
import assert from 'node:assert/strict';
import { join } from 'node:path';
import { buildSync } from 'esbuild';
import type { Frame, Page } from 'playwright-core';

import { unlikeBefore } from '../lookAgain';
import { eventually, untilStill } from '../waits';
import type * as finder from './findUnreadable';

declare global {
  interface Window {
    finder: typeof finder;
  }
}

const [script] = buildSync({
  entryPoints: [join(__dirname, 'findUnreadable.ts')],
  bundle: true,
  format: 'iife',
  globalName: 'finder',
  write: false,
}).outputFiles;

async function findIn(frame: Frame): Promise<string[]> {
  // A newly loaded document has lost the finder. The closing undefined keeps Playwright from
  // having to send the finder back as a result.
  if (!(await frame.evaluate(() => 'finder' in window)))
    await frame.evaluate(`${script?.text}; window.finder = finder; undefined`);
  const found = await frame.evaluate(() => window.finder.findUnreadable());
  const inside = frame.childFrames().map(async (child) => {
    const element = await child.frameElement();
    const isSeen = await element.evaluate(
      (one) => one instanceof Element && window.finder.isSeen(one),
    );
    return isSeen ? findIn(child) : [];
  });
  return [...found, ...(await Promise.all(inside)).flat()];
}

/** Fails if a text is cut off without dots, or lies on another one. */
export const assertReadable = (page: Page, name: string) =>
  eventually(async () => {
    await untilStill(page);
    assert.deepEqual({ [name]: await findIn(page.mainFrame()) }, { [name]: [] });
  });

/** The same, also in the smallest window: that of a phone on its side. */
export async function assertReadableTurned(page: Page, name: string) {
  const size = page.viewportSize();
  // Names listed in unlikeBefore are checked only at their current size.
  if (size && !(name in unlikeBefore)) {
    await page.setViewportSize({ width: 667, height: 375 });
    await assertReadable(page, `${name}, on its side`);
    await page.setViewportSize(size);
  }
  await assertReadable(page, name);
}
