import assert from 'node:assert/strict';
import { after, test } from 'node:test';

import { closeBrowser, showPage, withNews } from './harness';
import { eventually } from './waits';

after(closeBrowser);

test('a closing window shows its orders, prices and positions, all of the chosen day', () =>
  withNews({}, async ({ page, getRequests }) => {
    const shown = (text: string) => page.getByText(text, { exact: true }).filter({ visible: true });
    await page.getByTestId('tab-button-menu').click();
    await shown('Market Activity').click();
    await shown('MOC').click();
    await page.getByTestId('market-activity-item').first().waitFor();

    await page.getByTestId('moc/price').click();
    const plot = page.frameLocator('iframe[data-testid=plot], [data-testid=plot] iframe');
    await plot.locator('canvas').hover();
    await page.mouse.wheel(0, -400);
    await plot.getByText('Reset').click();
    await plot.getByText('Reset').waitFor({ state: 'hidden' });

    await page.getByTestId('moc/position').click();
    await page
      .getByLabel(/Sells to/)
      .last()
      .click();
    await shown('Total Cargoes').waitFor();
    await page.keyboard.press('Escape');

    const asked = (path: string) => page.waitForRequest((request) => request.url().includes(path));
    await page.getByTestId('MOC-Filter-button-icon').click();
    await page.getByTestId('filter-item-Filter-Market').click();
    await page.getByPlaceholder('Search for a market').fill(' asia');
    await shown('ASIA Crude Partial').click();
    await page.getByTestId('Done-btn').click();
    await shown('Period').click();
    await page.getByLabel('calendar back').click();
    await shown('15').click();
    await shown('OK').click();
    const positions = asked('tradedata?');
    await page.getByTestId('Apply-btn').click();
    const { searchParams } = new URL((await positions).url());
    assert.equal(searchParams.get('market'), 'ASIA Crude Partial');
    assert.match(searchParams.get('orderdate') ?? '', /-15$/);

    // Today's orders must not be shown under the new date.
    const before = (await getRequests(/tradedataBOT/)).length;
    const orders = asked(`tradedataBOT?market=EU+BFOE&orderdate=${searchParams.get('orderdate')}`);
    await page.getByTestId('moc/marketActivity').click();
    await orders;
    await page.getByTestId('market-activity-item').first().waitFor();
    assert.equal((await getRequests(/tradedataBOT/)).length, before + 1);
  }));

test('orders of the meantime are there when the reader comes back, and after midnight those of the new day', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    const midnight = new Date().setUTCHours(24, 0, 0, 0);
    await page.clock.setSystemTime(midnight - 60_000);
    const none = { TradeDataBOT: [], Metadata: [] };
    await control('PUT', 'answers', [{ path: 'tradedataBOT', times: 1, status: 200, body: none }]);
    await page.evaluate('location.hash = "#tavrin/landingpage?path=moc"');
    await page.getByTestId('market-activity-empty').waitFor();

    const comeBack = async () => {
      await showPage(page, 'hidden');
      await showPage(page, 'visible');
    };
    await comeBack();
    await page.getByTestId('market-activity-item').first().waitFor();

    await page.clock.setSystemTime(midnight + 60_000);
    await comeBack();
    const nextDay = new Date(midnight).toISOString().slice(0, 10);
    await eventually(async () => {
      const requests = await getRequests<{ path: string; query: { orderdate?: string } }>(/BOT/);
      assert.equal(requests.at(-1)?.query.orderdate, nextDay);
    });
  }));

test('a tablet shows the orders as a table', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await page.evaluate('location.hash = "#tavrin/landingpage?path=moc"');
    await page.getByTestId('moc-options-icon').click();
    await page.getByTestId('moc-options-grid').click();
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    const grid = page.locator('iframe').filter({ visible: true }).first().contentFrame();
    await grid.getByText('Market Maker').waitFor();
    await grid
      .getByText(/^\d\d:\d\d:\d\d UTC$/)
      .first()
      .waitFor();
  }));
