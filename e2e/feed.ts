import type { Page } from 'playwright-core';

/** The articles of all drawn feeds. Those behind other tabs stand beside the window. */
export const cards = (page: Page) =>
  page.getByTestId('news-item-container').filter({ visible: true });

export const cardsInFront = (page: Page) => cards(page).and(page.locator(':not([inert] *)'));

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
