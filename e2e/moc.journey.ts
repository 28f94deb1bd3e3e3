/*
 * Follows the MOC screen and its widget through filters, strips, a change of day and late answers.
 * The tests fix the page's clock, or change what the server sends, before the step that makes the
 * app ask, and then compare the request or the drawn orders with what was expected. Hiding and
 * showing the page stands for a reader who leaves and comes back, which is what makes the app ask
 * again.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { DAY } from '@/utils/durations';

import { closeBrowser, showPage, withNews } from './harness';
import { followLink } from './steps';
import { eventually, untilDayHolds, untilQuiet } from './waits';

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
    // Reset is there only while the chart is zoomed, so its going proves that the zoom was undone.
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
    // The leading space and the small letters must not keep the search from finding the market.
    await page.getByPlaceholder('Search for a market').fill(' asia');
    await shown('ASIA Crude Partial').click();
    await page.getByTestId('Done-btn').click();
    await shown('Period').click();
    await page.getByLabel('calendar back').click();
    // Going back first keeps the chosen day out of the future, and a 15th exists in each month, so
    // the test works on whatever day it runs.
    await shown('15').click();
    await shown('OK').click();
    // Waiting starts before the press, as the request could be gone by the time a later wait
    // began.
    const positions = asked('tradedata?');
    await page.getByTestId('Apply-btn').click();
    const { searchParams } = new URL((await positions).url());
    assert.equal(searchParams.get('market'), 'ASIA Crude Partial');
    assert.match(searchParams.get('orderdate') ?? '', /-15$/);

    // Today's orders must not be shown under the new date.
    const before = (await getRequests(/tradedataBOT/)).length;
    // The orders keep their own market, EU BFOE, and take over only the date that was chosen for
    // the positions.
    const orders = asked(`tradedataBOT?market=EU+BFOE&orderdate=${searchParams.get('orderdate')}`);
    await page.getByTestId('moc/marketActivity').click();
    await orders;
    await page.getByTestId('market-activity-item').first().waitFor();
    // Exactly one request more: the new date was asked for, and not several times over.
    assert.equal((await getRequests(/tradedataBOT/)).length, before + 1);
  }));

for (const { timeZone, ahead } of [
  // The window of the day that has begun in Singapore is still far away.
  { timeZone: 'America/Chicago', ahead: 0 },
  { timeZone: 'Asia/Shanghai', ahead: DAY },
])
  test(`in ${timeZone} the filter shows the day of another market as soon as that is picked, and brings its orders`, () =>
    withNews({ timeZone }, async ({ page }) => {
      // The expected day is computed here and the app computes its own, so midnight must not fall
      // between the two.
      await untilDayHolds();
      const day = new Date(Date.now() + ahead);
      // At 17:30 UTC it is about noon of the same day in Chicago, but already 01:30 of the next
      // day in Shanghai. That is why the second case expects the orders of one day ahead.
      await page.clock.setSystemTime(new Date().setUTCHours(17, 30));
      await followLink(page, 'landingpage?path=moc');
      await page.getByTestId('market-activity-item').first().waitFor();
      await page.getByTestId('MOC-Filter-button-icon').click();
      await page.getByTestId('filter-item-Filter-Market').click();
      await page.getByText('ASIA Crude Partial').click();
      await page.getByTestId('Done-btn').click();
      // Formatted in UTC to agree with toISOString below. In the zone of the machine, the same
      // instant could fall on another date.
      const shown = day.toLocaleDateString('en-US', { timeZone: 'UTC' });
      await page.getByTestId('sheet-panel').getByText(shown, { exact: true }).waitFor();
      const [request] = await Promise.all([
        page.waitForRequest('**/tradedataBOT?*'),
        page.getByTestId('Apply-btn').click(),
      ]);
      const { searchParams } = new URL(request.url());
      assert.equal(searchParams.get('orderdate'), day.toISOString().slice(0, 10));
    }));

type Strips = { TradeData: { Strip: string; MarketMakers: { Data: object[] }[] }[] };

/** From now on there is one strip more, before the others, and a new maker in each. */
const addOrders = (page: Page) =>
  page.route('**/chart/tradedata?*', async (route) => {
    // The real answer is fetched and then changed, so everything the test does not touch keeps the
    // form the app expects.
    const response = await route.fetch();
    const answer: Strips = await response.json();
    const strips = answer.TradeData.map(({ Strip, MarketMakers }) => {
      const [first] = MarketMakers;
      // The new maker gets copies of the first maker's orders under another mnemonic. A strip
      // without makers gets one with an empty list.
      const Data = first?.Data.map((order) => ({ ...order, MarketMakerMnemonic: 'ABLE' })) ?? [];
      return { Strip, MarketMakers: [{ MarketMaker: 'Able Oil', Data }, ...MarketMakers] };
    });
    // The early strip is a copy of the first one under a new name. It pushes the others back by
    // one place, so a choice kept by position would now point to the wrong strip.
    const TradeData = [{ ...strips[0], Strip: 'Early' }, ...strips];
    await route.fulfill({ response, json: { ...answer, TradeData } });
  });

test('a new order leaves the strip, the zoom and the hidden makers as the reader has set them', () =>
  withNews({}, async ({ page }) => {
    await page.evaluate('location.hash = "#tavrin/landingpage?path=moc"');
    await page.getByTestId('market-activity-item').first().waitFor();
    await page.getByTestId('moc/price').click();
    const plot = page.frameLocator('iframe[data-testid=plot], [data-testid=plot] iframe');
    const makers = plot.locator('.entry');
    await makers.first().waitFor();
    // After the three tabs of the screen and the first strip.
    const tabs = page.getByRole('tab').filter({ visible: true });
    // Counted from zero, 0 to 2 are the tabs of the screen and 3 is the first strip, so 4 is the
    // second. It is remembered by name, because it moves to 5 when the early strip comes in.
    const name = await tabs.nth(4).innerText();
    await tabs.nth(4).click();

    await makers.nth(1).click();
    const hidden = await makers.nth(1).innerText();
    await plot.locator('canvas').hover();
    await page.mouse.wheel(0, -400);
    await plot.getByText('Reset').waitFor();
    const shown = await makers.nth(2).innerText();
    // The focus is set here and used only after the new orders have come: Enter then has to reach
    // this same maker.
    await makers.nth(2).focus();
    const readColor = () =>
      plot.locator(`.entry[title="${shown}"] i`).evaluate(({ style }) => style.background);
    // The entry is found by its title, since its place in the list changes when a maker is put
    // before it.
    const color = await readColor();

    await addOrders(page);
    await showPage(page, 'hidden');
    await showPage(page, 'visible');
    // The new maker proves that the chart has been drawn with the new answer. Without this wait,
    // the checks below could pass on the old chart.
    await plot.getByRole('button', { name: 'ABLE' }).waitFor();
    await tabs.filter({ hasText: 'Early' }).waitFor();
    assert.equal(await page.getByRole('tab', { name, selected: true }).count(), 1);
    assert.ok(await plot.getByText('Reset').isVisible());
    assert.deepEqual(await plot.locator('.entry[aria-pressed=false]').allInnerTexts(), [hidden]);
    assert.equal(await readColor(), color);
    // The key goes to whatever has the focus, so the maker is hidden only if its entry kept the
    // focus through the update.
    await page.keyboard.press('Enter');
    await plot.locator(`.entry[aria-pressed=false]`).getByText(shown).waitFor();

    // Another strip is another chart.
    await tabs.filter({ hasText: 'Early' }).click();
    await plot.getByText('Reset').waitFor({ state: 'hidden' });
    assert.equal(await plot.locator('.entry[aria-pressed=false]').count(), 0);
  }));

test('orders of the meantime are there when the reader comes back, and after midnight those of the new day', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    await untilDayHolds();
    // Hour 24 rolls over to 00:00 UTC of the next day, and setUTCHours returns that moment in
    // milliseconds, ready for the sums below.
    const midnight = new Date().setUTCHours(24, 0, 0, 0);
    await page.clock.setSystemTime(midnight - 60_000);
    const none = { TradeDataBOT: [], Metadata: [] };
    // Only the first answer is empty. The next request gets the usual orders, as if they had come
    // in meanwhile.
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
      // The last request counts, since earlier ones rightly asked for the old day. It may be sent
      // a little after the return, hence the repeated check.
      assert.equal(requests.at(-1)?.query.orderdate, nextDay);
    });
  }));

/**
 * Holds back the next answer, while all later ones have one order more. Returns the function that
 * lets it through.
 */
async function holdOrders(page: Page) {
  // The empty function is only a start value. A promise runs its executor at once, so by the time
  // this is returned it is already the one that resolves.
  let letGo = () => {};
  const isFree = new Promise<void>((resolve) => {
    letGo = resolve;
  });
  let count = 0;
  await page.route('**/tradedataBOT?*', async (route) => {
    count += 1;
    // The count goes up before anything is awaited, so exactly one request is held, even when
    // several are under way together.
    const isHeld = count === 1;
    const response = await route.fetch();
    const answer: { TradeDataBOT: object[] } = await response.json();
    const [order] = answer.TradeDataBOT;
    const latest = { ...order, OrderId: 'latest', MarketMaker: 'ABLE', UpdateTime: '2099-01-01' };
    // The wait comes after the fetch: the held answer carries the older state, but arrives after
    // the newer one.
    if (isHeld) await isFree;
    const TradeDataBOT = [...answer.TradeDataBOT, ...(isHeld ? [] : [latest])];
    await route.fulfill({ response, json: { ...answer, TradeDataBOT } });
  });
  return letGo;
}

for (const where of ['screen', 'widget'])
  test(`a late answer takes no order back from the ${where} of a reader who has come back since`, () =>
    withNews({ size: where === 'widget' ? 'tablet' : 'phone' }, async (app) => {
      const { page } = app;
      const asked = () => page.waitForRequest((request) => request.url().includes('tradedataBOT'));
      const openWidget = async () => {
        await followLink(page, 'workspace');
        await page.getByRole('button', { name: /^add widget/i }).click();
        await page.getByTestId('add-widget-item-MOC Market Activity BOTs').click();
        await page.getByTestId('market-activity-item').first().waitFor();
        const card = page.getByTestId('workspace-card');
        await card.getByText('EU BFOE', { exact: true }).waitFor();
        assert.match(await card.getByTestId('header-date').innerText(), /^\d+\/\d+\/\d{4}/);
        // The widget has loaded its orders by now, so the answer held back is the one for the
        // expanded view. For the screen the route has to stand before the link is followed.
        const letGo = await holdOrders(page);
        await Promise.all([
          asked(),
          page.getByTestId('expand-MOC Market Activity BOTs1').press('Enter'),
        ]);
        return letGo;
      };
      const openScreen = async () => {
        const letGo = await holdOrders(page);
        await Promise.all([asked(), followLink(page, 'landingpage?path=moc')]);
        return letGo;
      };
      const letGo = await (where === 'widget' ? openWidget() : openScreen());
      await untilQuiet(app);
      await showPage(page, 'hidden');
      await showPage(page, 'visible');
      await untilQuiet(app);
      // The old answer arrives last and lacks the order of ABLE. If it replaced the newer one,
      // that order would vanish and the final wait would fail.
      letGo();
      await untilQuiet(app);
      await page.getByText('ABLE', { exact: true }).filter({ visible: true }).first().waitFor();
    }));

test('a tablet shows the orders as a table', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    await page.evaluate('location.hash = "#tavrin/landingpage?path=moc"');
    await page.getByTestId('moc-options-icon').click();
    await page.getByTestId('moc-options-grid').click();
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
    // The table is drawn in an iframe of its own, so its cells have to be looked up inside that
    // frame.
    const grid = page.locator('iframe').filter({ visible: true }).first().contentFrame();
    await grid.getByText('Market Maker').waitFor();
    await grid
      .getByText(/^\d\d:\d\d:\d\d UTC$/)
      .first()
      .waitFor();
  }));
