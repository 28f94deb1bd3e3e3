import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { getRestingPlace, scrollBy } from './feed';
import { closeBrowser, withNews } from './harness';
import { inFront } from './steps';
import { eventually, getRestingBox, untilQuiet } from './waits';

after(closeBrowser);

type Search = { path: string; body: { commodity: string[]; contentType: string[] } };

/** Opens the tab of the latest news and the commodities of its filter sheet. */
const withCommodities = (
  options: Parameters<typeof withNews>[0],
  steps: (tools: {
    page: Page;
    tick: (name: string) => Promise<void>;
    getSearches: () => Promise<Search[]>;
  }) => Promise<void>,
) =>
  withNews(options, async ({ page, getRequests }) => {
    await page.getByText('Latest', { exact: true }).click();
    await page.getByTestId('allNews-filter-button').last().click();
    await page.getByText('Reset All').waitFor();
    await page.getByText('Commodity', { exact: true }).last().click();
    await steps({
      page,
      tick: (name) => page.getByRole('checkbox', { name, exact: true }).last().click(),
      // Without the searches for top news.
      getSearches: async () =>
        (await getRequests<Search>(/\/news\/v1\/search$/)).filter(({ body }) =>
          body.contentType.includes('News'),
        ),
    });
  });

test('on a phone "Apply" searches for what was chosen', () =>
  withCommodities({ size: 'phone' }, async ({ page, tick, getSearches }) => {
    await page.getByText('Clear All').click();
    await page.getByText('At least one filter must be selected').waitFor();
    await tick('Coal');
    await page.getByText('Done', { exact: true }).click();
    await page.getByText('Apply', { exact: true }).click();
    await page.getByText('Reset All').waitFor({ state: 'detached' });
    await eventually(async () =>
      assert.deepEqual((await getSearches()).at(-1)?.body.commodity, [
        'Coal',
        'Metallurgical Coal',
        'Thermal Coal',
      ]),
    );
  }));

test('on a tablet a burst of choices searches once, and what is taken back does not', () =>
  withCommodities({ size: 'tablet' }, async ({ page, tick, getSearches }) => {
    const before = (await getSearches()).length;
    // On a slow machine the presses would take too long, so the page's clock stands still
    // meanwhile.
    await page.clock.install();
    await page.clock.pauseAt(Date.now() + 60_000);
    const choose = async (...names: string[]) => {
      for (const name of names) await tick(name);
      await page.clock.runFor(1000);
    };
    const burst = ['Coal', 'Metals', 'Shipping'];
    await choose('Coal', 'Coal');
    await choose(...burst);
    await eventually(async () => {
      const searched = (await getSearches()).slice(before).map(({ body }) => body.commodity);
      assert.deepEqual(
        searched.map((names) => burst.filter((name) => names.includes(name))),
        [[]],
      );
    });
  }));

test('on a tablet an emptied filter stays open, and only the next way back leaves the sheet', () =>
  withCommodities({ size: 'tablet' }, async ({ page, tick }) => {
    const warning = page.getByText('At least one filter must be selected');
    const list = page.getByText('Reset All');
    await page.getByText('Clear All').click();
    await warning.waitFor();
    await warning.waitFor({ state: 'detached' });
    await page.keyboard.press('Escape');
    await warning.waitFor();
    await tick('Coal');
    await page.keyboard.press('Escape');
    await list.waitFor();
    await page.keyboard.press('Escape');
    await list.waitFor({ state: 'detached' });
  }));

test('neither a cancelled nor a refused keyword is left to apply', () =>
  withNews({}, async ({ page }) => {
    await page.getByText('Latest', { exact: true }).click();
    await page.getByTestId('allNews-filter-button').last().click();
    const field = page.getByTestId('keyword-input');
    const apply = (disabled: boolean) =>
      page.getByRole('button', { name: 'Apply', disabled }).waitFor();

    await field.pressSequentially('brent');
    await apply(false);
    await page.getByTestId('input-cancel').click();
    await apply(true);
    assert.equal(await field.inputValue(), '');

    await field.pressSequentially('alert(1)');
    await page.getByText('Label should not contain ( )').waitFor();
    await apply(true);
    assert.equal(await field.inputValue(), 'alert(1)');
    await field.press('Backspace');
    await apply(false);
  }));

test('the first cards of a new filter are shown on a tablet that was turned while it was read', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page } = app;
    await untilQuiet(app);
    const row = (index: number) =>
      page.locator(`[data-index="${index}"]`).filter({ visible: true });
    while ((await row(18).count()) === 0) await scrollBy(page, 600);
    await page.setViewportSize({ width: 820, height: 1180 });
    await eventually(async () => assert.ok(((await getRestingPlace(page)) ?? 0) > 500));
    // Brings the filter back.
    await eventually(async () => {
      await scrollBy(page, -100);
      await inFront(page, 'topNews-filter-button').click({ timeout: 1000 });
    });
    await page.getByText('Commodity', { exact: true }).last().click();
    await page.getByRole('checkbox', { name: 'Shipping', exact: true }).last().click();
    await untilQuiet(app);
    await page.getByTestId('close-button-icon').last().click();
    await page.getByText('Reset All').waitFor({ state: 'detached' });
    assert.ok((await getRestingBox(row(0))).y > 100);
  }));
