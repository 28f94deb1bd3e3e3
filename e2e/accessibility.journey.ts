import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { closeBrowser, withNews } from './harness';

after(closeBrowser);

const focused = (page: Page, selector: string) => page.locator(`${selector}:focus`).waitFor();

test('a mark says its article and whether that is saved', () =>
  withNews({}, async ({ page }) => {
    const card = page.getByTestId('news-item-container').first();
    const name = `bookmark, ${await card.getByTestId('news-item').innerText()}`;
    await card.getByRole('button', { name, pressed: false }).press('Space');
    await card.getByRole('button', { name, pressed: true }).waitFor();
  }));

test('the keyboard alone turns tabs, opens an article and works a filter', () =>
  withNews({}, async ({ page }) => {
    const bar = page.getByRole('navigation').getByRole('tablist');
    await bar.getByRole('tab', { name: 'News', selected: true }).waitFor();
    await page.getByTestId('news-item-container').first().press('Enter');
    await page.getByTestId('article-body').first().waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await page.getByRole('tab', { name: 'Latest' }).press('Space');
    await page.getByRole('tab', { name: 'Latest', selected: true }).waitFor();
    await page.getByTestId('allNews-filter-button-icon').last().press('Enter');
    const row = page.getByRole('button', { name: /^Commodity/ });
    await row.waitFor();
    assert.equal(await row.count(), 1);

    await row.press('Enter');
    await focused(page, '[aria-label="back"]');
    await page.getByRole('checkbox', { name: 'Coal', exact: true, checked: true }).press('Space');
    await page.getByRole('checkbox', { name: 'Coal', exact: true, checked: false }).waitFor();
    await page.getByRole('button', { name: 'back', exact: true }).press('Enter');
    await focused(page, '[aria-label^="Commodity"]');
  }));

test('Tab goes through the cards in their order, and never under what floats over them', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('news-item-container').first().focus();
    for (let row = 0; row < 12;) {
      await page.keyboard.press('Tab');
      const stop = await page.waitForFunction(() => {
        const element = document.activeElement;
        if (!element) return undefined;
        const { x, y, width, height } = element.getBoundingClientRect();
        const isSeen = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
        return isSeen && element.closest('[data-index]')?.getAttribute('data-index');
      });
      const next = Number(await stop.jsonValue());
      assert.ok(next === row || next === row + 1, `Row ${next} came after row ${row}.`);
      row = next;
    }
  }));
