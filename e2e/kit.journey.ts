import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { cardsInFront, dragDown, scrollBy } from './feed';
import { closeBrowser, restart, signIn, withNews } from './harness';
import { eventually, getRestingBox, untilStill } from './waits';

after(closeBrowser);

const boxOf = async (element: Locator) => {
  const box = await element.boundingBox();
  assert.ok(box, 'the element is on screen');
  return box;
};

async function openFilters(page: Page) {
  await page.getByTestId('allNews').first().click();
  await page.getByTestId('allNews-filter-button').last().click();
  const sheet = page.getByTestId('sheet-panel');
  await sheet.waitFor();
  await untilStill(page);
  return sheet;
}

test('a sheet closes when it is dragged by more than a third of its height', () =>
  withNews({}, async ({ page }) => {
    const sheet = await openFilters(page);
    const header = page.getByTestId('sheet-header');
    const { y, height } = await boxOf(sheet);

    await dragDown(page, header, height / 3 - 40);
    await eventually(async () => assert.equal((await boxOf(sheet)).y, y));
    await dragDown(page, header, height / 3 + 40);
    await sheet.waitFor({ state: 'detached' });
  }));

test('on a tablet a sheet stands at the right until a tap beside it', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    const sheet = await openFilters(page);
    const place = await boxOf(sheet);
    assert.deepEqual([place.x + place.width, place.width], [1180, 443]);
    await dragDown(page, page.getByTestId('sheet-header'), 600);
    assert.deepEqual(await boxOf(sheet), place);

    await page.mouse.click(100, 400);
    await sheet.waitFor({ state: 'detached' });
  }));

test('the keyboard stays in a sheet, and is back where it was when the sheet closes', () =>
  withNews({}, async ({ page }) => {
    const hasFocus = (element: Locator) =>
      element.evaluate((node) => node.contains(document.activeElement));
    const menu = page.getByTestId('tab-button-menu').first();
    await menu.press('Enter');
    const opener = page.getByTestId('customize');
    await opener.press('Enter');
    const sheet = page.getByTestId('sheet-panel');
    await sheet.waitFor();
    await eventually(async () => assert.ok(await hasFocus(sheet)));
    await page.keyboard.press('Shift+Tab');
    assert.ok(!(await hasFocus(menu)));
    await page.keyboard.press('Escape');
    await sheet.waitFor({ state: 'detached' });
    await eventually(async () => assert.ok(await hasFocus(opener)));
  }));

test('the header makes room on the way down and is back on the first step up', () =>
  withNews({}, async ({ page }) => {
    const header = page.getByTestId('screen-header').filter({ hasText: 'News & Insights' });
    const getPlace = async () => (await boxOf(header)).y;
    const rest = await getPlace();

    // The first step only tells where the list stands.
    await scrollBy(page, 100);
    await scrollBy(page, 1400);
    await eventually(async () => assert.ok((await getPlace()) < -20, 'out of sight'));
    const { y: hidden } = await getRestingBox(header);
    await scrollBy(page, -10);
    await eventually(async () => assert.equal(await getPlace(), hidden + 10));
    await scrollBy(page, -1000);
    await eventually(async () => assert.equal(await getPlace(), rest));
  }));

test('the choice between cards and rows holds for every list, also after a reload', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    const seeColumns = (count: number) =>
      eventually(async () => {
        const shown = cardsInFront(page);
        const first = await boxOf(shown.first());
        const boxes = await Promise.all(
          (await shown.all()).map((card) => card.boundingBox({ timeout: 3000 })),
        );
        assert.equal(boxes.filter((box) => box && Math.abs(box.y - first.y) < 1).length, count);
      });
    await seeColumns(3);
    await page.setViewportSize({ width: 820, height: 1180 });
    await seeColumns(2);

    await page.getByTestId('list-icon').first().click();
    await seeColumns(1);
    await page.getByTestId('allNews').first().click();
    await seeColumns(1);

    await restart(page);
    await signIn(page);
    await seeColumns(1);
  }));

test('a pull at the top loads the list again', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await control('DELETE', 'requests');
    await dragDown(page, page.getByTestId('news-item-container').first(), 220);
    await eventually(async () => assert.ok((await getRequests(/^\/news\/v1\/search$/)).length > 0));
    await page.getByTestId('news-item').first().waitFor();
  }));
