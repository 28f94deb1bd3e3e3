import { createCanvas, loadImage } from '@napi-rs/canvas';
import assert from 'node:assert/strict';
import { writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Page } from 'playwright-core';

import { turnTo } from './steps';
import { eventually, readAtRest, untilStill } from './waits';

/** A chart does not draw each pixel of its lines alike every time. */
const PIXELS_BY_CHANCE = 300;

/** The picture of a page once nothing moves or loads, and no notice covers it. */
const takePicture = (page: Page) =>
  readAtRest(page, async () => {
    await untilStill(page);
    await page.waitForFunction(() =>
      [...document.querySelectorAll('[role=progressbar], [data-testid=notification-view]')].every(
        (one) => !one.checkVisibility() || one.closest('[inert], [aria-hidden=true]'),
      ),
    );
    // Whether a key or the pointer was last makes no difference.
    return page.screenshot({ style: '*:focus-visible { outline: none !important }' });
  });

/** How many pixels differ for a reader's eye. */
async function countDifferences(before: Buffer, after: Buffer) {
  if (before.equals(after)) return 0;
  const [one, other] = await Promise.all([loadImage(before), loadImage(after)]);
  const pen = createCanvas(one.width, one.height).getContext('2d');
  pen.drawImage(one, 0, 0);
  pen.globalCompositeOperation = 'difference';
  pen.drawImage(other, 0, 0);
  const { data } = pen.getImageData(0, 0, one.width, one.height);
  let count = 0;
  for (let pixel = 0; pixel < data.length; pixel += 4) {
    if (Math.max(...data.subarray(pixel, pixel + 3)) > 40) count += 1;
  }
  return count;
}

/** Turns the device and changes its colours, and undoes both. */
async function turnAround(page: Page) {
  const size = page.viewportSize();
  assert.ok(size);
  const isDark = await page.evaluate(() => matchMedia('(prefers-color-scheme: dark)').matches);
  await page.setViewportSize({ width: size.height, height: size.width });
  await page.emulateMedia({ colorScheme: isDark ? 'light' : 'dark' });
  await takePicture(page);
  await page.setViewportSize(size);
  await page.emulateMedia({ colorScheme: isDark ? 'dark' : 'light' });
}

/** The texts of the long list in the middle of the page, which can first be scrolled to a place. */
const readList = (page: Page, place?: number) =>
  page.evaluate(async (top) => {
    const list = document
      .elementsFromPoint(window.innerWidth / 2, window.innerHeight / 2)
      .find(
        (one) =>
          one.scrollHeight > one.clientHeight + 700 &&
          /auto|scroll/.test(getComputedStyle(one).overflowY),
      );
    // Of a list that opens at a chosen row, nobody knows yet how far away its top is.
    if (!list || (top && list.scrollTop)) return [];
    if (top !== undefined) {
      list.scrollTo(0, top);
      // Time to draw the rows of the new place.
      for (let picture = 0; picture < 10; picture += 1) await new Promise(requestAnimationFrame);
    }
    return [...list.querySelectorAll(':not(:has(*))')].map((element) => ({
      text: element.textContent ?? '',
      y: element.getBoundingClientRect().y,
    }));
  }, place);

/** Turns the device around while a list is read, and fails if its reader has lost his place. */
async function turnWhileReading(page: Page) {
  const texts = await readList(page, 700);
  // Short ones may stand there twice, or tell how long ago something was.
  const [read] = texts
    .filter(({ y }) => y > 250 && y < 600)
    .sort((one, other) => other.text.length - one.text.length);
  await turnAround(page);
  if (read) {
    await eventually(async () => {
      const now = await readAtRest(page, () => readList(page));
      const isThere = now.some(({ text, y }) => text === read.text && Math.abs(y - read.y) < 300);
      assert.ok(isThere, `"${read.text}" has gone`);
    });
  }
  if (texts.length > 0) await readList(page, 0);
}

/** The open tab of the screen in front, and one beside it. */
async function findTabs(page: Page) {
  const tabs = await page
    .locator('[role=tablist]:not([inert] *)')
    .filter({ visible: true, hasNot: page.getByTestId(/^tab-button/) })
    .last()
    .getByRole('tab')
    .evaluateAll((all) =>
      all.map((tab) => ({ id: tab.dataset.testid, isOpen: tab.ariaSelected === 'true' })),
    );
  const open = tabs.findIndex(({ isOpen }) => isOpen);
  return { here: tabs[open]?.id, beside: tabs[open === 0 ? 1 : open - 1]?.id };
}

/** Stops of the tours that are not seen again once the device was turned, with the reason. */
export const unlikeBefore: Record<string, string> = {
  'the search, its suggestions': 'they are there while somebody types',
  'the search, the saved ones': 'an edit ends with its tab',
  'the saved items, their editing': 'an edit ends with its tab',
  'the saved items, the choice of lists': 'a turned device closes it',
};

/**
 * Turns the device around, does so once more while another tab is looked at, and fails if the screen
 * is not as it was.
 */
export async function assertSameAgain(page: Page, name: string) {
  if (name in unlikeBefore) return;
  // Otherwise a chart would tell of the day below the pointer.
  await page.mouse.move(1, 1);
  const before = await takePicture(page);
  try {
    await turnWhileReading(page);
    const { here, beside } = await findTabs(page);
    if (here && beside) {
      await turnTo(page, beside);
      await turnAround(page);
      await turnTo(page, here);
    }
    await eventually(async () => {
      const count = await countDifferences(before, await takePicture(page));
      assert.ok(count < PIXELS_BY_CHANCE, `${count} pixels differ`);
    });
  } catch (error) {
    const path = join(tmpdir(), name);
    await writeFile(`${path}, before.png`, before);
    await writeFile(`${path}, after.png`, await page.screenshot());
    throw new Error(`Seen again, ${name} is not as it was (${path}, after.png): ${error}`);
  }
}
