import type { Page } from 'playwright-core';

/** The articles of the feed in front. The other feeds stay drawn beside it. */
export const cards = (page: Page) =>
  page.locator('[data-testid=news-item-container]:not([inert] *)').filter({ visible: true });

/** Reads on to the second page of the feed, and gives a card there. */
export async function readOn(page: Page) {
  await page.mouse.move(195, 420);
  for (let turn = 0; turn < 12; turn += 1) {
    await page.mouse.wheel(0, 1000);
    await page.waitForTimeout(250);
  }
  // Brings the tabs back.
  for (let turn = 0; turn < 4; turn += 1) {
    await page.mouse.wheel(0, -150);
    await page.waitForTimeout(100);
  }
  const read = cards(page).nth(Math.floor((await cards(page).count()) / 2));
  const text = await read.getByTestId('news-item').innerText();
  return cards(page).filter({ hasText: text }).first();
}
