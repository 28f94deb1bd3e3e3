import type { Locator, Page } from 'playwright-core';

import { getRestingBox, readAtRest } from './waits';

/** The articles of all drawn feeds. Those behind other tabs stand beside the window. */
export const cards = (page: Page) =>
  page.getByTestId('news-item-container').filter({ visible: true });

export const cardsInFront = (page: Page) => cards(page).and(page.locator(':not([inert] *)'));

/** The list under the middle of the page, once it is there, however short it is on that day. */
export const getList = (page: Page) =>
  page.waitForFunction(() =>
    document
      .elementsFromPoint(195, 420)
      .find(
        (one) =>
          one.scrollHeight > one.clientHeight &&
          /auto|scroll/.test(getComputedStyle(one).overflowY),
      ),
  );

/** Scrolls that list, and returns its new position. */
export const move = async (page: Page, distance: number) =>
  (await getList(page)).evaluate((list, y) => {
    list?.scrollBy(0, y);
    return list?.scrollTop;
  }, distance);

/** The position at which the list has stopped. */
export const getRestingPlace = (page: Page) => readAtRest(page, () => move(page, 0));

/** Scrolls the list under the middle of the page, and waits until it stands still. */
export async function scrollBy(page: Page, distance: number) {
  await getList(page);
  await page.mouse.move(195, 420);
  await page.mouse.wheel(0, distance);
  await getRestingPlace(page);
}

/** Reads on to the second page of the feed, and gives a card there. */
export async function readOn(page: Page) {
  // The first page holds 20 rows.
  const row = page.locator('[data-index="25"]').filter({ visible: true });
  while ((await row.count()) === 0) await scrollBy(page, 1000);
  // Brings the tabs back.
  await scrollBy(page, -600);
  // The one in the middle. Another may lie under a bar, and would be scrolled before it is clicked.
  // One question, since the list sorts its elements once it rests.
  const drawn = await cards(page).evaluateAll((all) =>
    all.map((card) => {
      const { top, bottom } = card.getBoundingClientRect();
      const text = card.querySelector<HTMLElement>('[data-testid=news-item]')?.innerText ?? '';
      return { text, distance: Math.abs((top + bottom) / 2 - 420) };
    }),
  );
  const [read] = drawn.sort((one, other) => one.distance - other.distance);
  return cards(page).filter({ hasText: read?.text }).first();
}

/** Drags from the top of an element downwards. */
export async function dragDown(page: Page, element: Locator, distance: number) {
  const { x, y, width } = await getRestingBox(element);
  const [left, top] = [x + width / 2, y + 20];
  await page.mouse.move(left, top);
  await page.mouse.down();
  await page.mouse.move(left, top + distance, { steps: 50 });
  await page.mouse.up();
}
