import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { scrollBy } from './feed';
import { closeBrowser, withNews } from './harness';
import { inFront } from './steps';
import { getRestingBox, untilQuiet } from './waits';

after(closeBrowser);

const press = (page: Page, id: string) => inFront(page, id).click();

test('found news keep their place while the reader looks elsewhere, and get what is new', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await press(page, 'tab-button-search');
    await press(page, 'search/news');
    await inFront(page, 'search-input').fill('*');
    await page.keyboard.press('Enter');
    // The first page holds 20 rows.
    const rowAt = (index: number) =>
      page.locator(`[data-index="${index}"]:not([inert] *)`).filter({ visible: true });
    while ((await rowAt(25).count()) === 0) await scrollBy(page, 1000);
    await scrollBy(page, -600);
    const [headline = ''] = (await rowAt(20).innerText()).split('\n');
    const read = page.getByText(headline, { exact: true }).and(page.locator(':not([inert] *)'));
    const { y } = await getRestingBox(read);

    for (const [tab, back] of [
      ['search/spotlights', 'search/news'],
      ['tab-button-watchlist', 'tab-button-search'],
    ] as const) {
      await press(page, tab);
      const message = { id: `during ${tab}`, contentType: 'News', publication: 'Oil' };
      await control('POST', 'realtime', { dataType: 'articles', message });
      await untilQuiet(app);
      await press(page, back);
      await untilQuiet(app);
      const now = (await getRestingBox(read)).y;
      assert.ok(Math.abs(now - y) < 2, `after ${tab} the card has moved from ${y} to ${now}`);
    }
  }));
