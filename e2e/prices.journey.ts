import assert from 'node:assert/strict';
import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import { cardsInFront, scrollBy } from './feed';
import {
  answerLiveSearch,
  type App,
  closeBrowser,
  showPage,
  signIn,
  withApp,
  withNews,
} from './harness';
import { addAverage, openTab as pressTab } from './steps';
import { eventually, untilDayHolds, untilQuiet } from './waits';

after(closeBrowser);

type Request = { path: string; query: Record<string, string> };

const openProfile = (page: Page, symbol: string) =>
  page.evaluate((code) => {
    window.location.hash = `#tavrin/priceprofile?symbol=${code}`;
  }, symbol);

/** Opens the profile of a price from the news. */
const withProfile = (
  options: Parameters<typeof withNews>[0],
  symbol: string,
  steps: (app: App) => Promise<void>,
) =>
  withNews(options, async (app) => {
    await openProfile(app.page, symbol);
    await steps(app);
  });

const summary = (page: Page) => page.getByTestId('price-profile-summary');
const getTabs = (page: Page) => page.getByRole('tab').allInnerTexts();
const openTab = (page: Page, name: string) => page.getByTestId(`priceProfile/${name}`).click();
/** The page inside the card of the history. */
const chartOf = (page: Page) =>
  page.getByTestId('price-profile-chart-summary').frameLocator('iframe');

test('a price profile shows the service’s figures, and a chart that names its prices', () =>
  withProfile({}, 'PCA123', async ({ page, control, getRequests }) => {
    await summary(page).waitFor();
    // Tabs appear as their contents are found, the last ones after the price.
    await eventually(async () =>
      assert.deepEqual(
        (await getTabs(page)).map((name) => name.toLowerCase()),
        ['summary', 'details', 'chart', 'rationale', 'commentary', 'port commentary', 'subscriber notes'], // prettier-ignore
      ),
    );

    const message = { symbol: 'PCA123', value: '81.07', dateTime: new Date().toISOString() };
    await control('POST', 'realtime', { dataType: 'pricing', message });
    await openProfile(page, 'PCX001');
    await page.getByText('Dubai', { exact: true }).first().waitFor();
    await openProfile(page, 'PCA123');
    await summary(page).getByText('81.07', { exact: true }).first().waitFor();

    // The pointer is still where the sign-in button was, and would pick a day there.
    await page.mouse.move(0, 0);
    const readout = chartOf(page).locator('.readout');
    await readout.getByText('81.07').waitFor();
    await chartOf(page).getByRole('button', { name: '1Y' }).click();
    const plot = chartOf(page).locator('#container');
    const seeOtherDay = async () => {
      await readout.getByText('81.07').waitFor({ state: 'hidden' });
      assert.match(await readout.innerText(), /^\d+\/\d+\/\d{4}\s+\d+\.\d\d$/);
    };
    await plot.hover({ position: { x: 90, y: 60 } });
    await seeOtherDay();
    await page.mouse.move(0, 0);
    await plot.press('ArrowLeft');
    await readout.getByText('81.07').waitFor();
    await plot.press('ArrowLeft');
    await seeOtherDay();

    const [history] = await getRequests<Request>(/highcharts$/);
    assert.equal(history?.query.FromDate, undefined);
  }));

test('a finger that moves up over the chart scrolls the page, one that moves aside the chart', () =>
  withApp({}, async (app) => {
    // Opened alone, because a test cannot touch the chart through the frame of the app.
    const page = await app.page.context().newPage();
    const colors = { background: '#fff', text: '#000', strong: '#000', border: '#ccc' };
    const settings = {
      kind: 'area',
      colors: { ...colors, crosshair: '#ccc', label: '#00f' },
      datePattern: 'D/M/YYYY',
      monthNames: [],
    };
    const html = readFileSync(join(__dirname, '..', 'assets', 'pages', 'chart.html'), 'utf8');
    await page.setContent('<iframe style="height: 300px"></iframe><p style="height: 2000px">');
    await page
      .locator('iframe')
      .evaluate(
        (frame, text) => frame.setAttribute('srcdoc', text),
        html.replace('<head>', `<head><script>chartPage = ${JSON.stringify(settings)}</script>`),
      );
    const chart = page.frameLocator('iframe');
    await chart.locator('canvas').first().waitFor({ state: 'attached' });
    const data = Array.from({ length: 900 }, (_, index) => ({
      time: new Date(Date.UTC(2020, 0, 1 + index)).toISOString().slice(0, 10),
      value: index,
    }));
    await chart
      .locator('body')
      .evaluate(
        (_body, points) =>
          Reflect.get(window, 'addSeries')('A', undefined, '#00f', 'transparent', points),
        data,
      );
    await chart.getByRole('button', { name: '3M' }).click();

    const session = await page.context().newCDPSession(page);
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', x = 0, y = 0) =>
      session.send('Input.dispatchTouchEvent', {
        type,
        touchPoints: type === 'touchEnd' ? [] : [{ x, y }],
      });
    const swipe = async (
      right: number,
      down: number,
      expected: { isScrolled: boolean; isInPeriod: boolean },
    ) => {
      await touch('touchStart', 120, 150);
      for (let step = 1; step <= 10; step += 1) {
        await touch('touchMove', 120 + (right * step) / 10, 150 + (down * step) / 10);
      }
      await touch('touchEnd');
      await eventually(async () => {
        const isScrolled = (await page.evaluate(() => window.scrollY)) > 30;
        const isInPeriod = (await chart.locator('[aria-pressed=true]').count()) === 1;
        assert.deepEqual({ isScrolled, isInPeriod }, expected);
      });
    };
    await swipe(80, 0, { isScrolled: false, isInPeriod: false });
    await chart.getByRole('button', { name: '3M' }).click();
    await swipe(0, -90, { isScrolled: true, isInPeriod: true });
  }));

test('a profile that cannot be loaded can be tried again', () =>
  withApp({}, async (app) => {
    const { page, control } = app;
    await control('PUT', 'answers', [{ path: 'symbolPricing', times: 1, status: 500 }]);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await openProfile(page, 'PCA123');
    await page.getByText('Communication Error').waitFor();
    await page.getByTestId('price-profile-error-retry').click();
    await summary(page).waitFor();
  }));

test('a commentary that cannot be loaded keeps its tab, where it can be tried again', () =>
  withNews({}, async ({ page, control }) => {
    await control('PUT', 'answers', [{ path: 'news/v1/search', status: 500 }]);
    await openProfile(page, 'PCA123');
    await openTab(page, 'commentary');
    const retry = page.getByText(/^(retry|try again)$/i).filter({ visible: true });
    await retry.waitFor();
    await control('PUT', 'answers', []);
    await retry.click();
    await page.getByTestId('news-item').filter({ visible: true }).first().waitFor();
  }));

test('who may not see a history is told how to get it', () =>
  withProfile({}, 'PCA510', async ({ page }) => {
    await summary(page)
      .getByText(
        'Symbol PCA510 is not included in your current subscription. Speak to a Halvorn Quellis Representative to gain access.',
      )
      .waitFor();
    await page.getByText('Have Sales contact me to upgrade').first().waitFor();
    assert.equal(await page.getByTestId('price-profile-chart-summary').count(), 0);
    await openTab(page, 'chart');
    await page.getByText('Symbol PCA510 is not included').last().waitFor();
  }));

test('a tablet has the details in its summary, and the commentary opens in the article sheet', () =>
  withProfile({ size: 'tablet' }, 'PCX001', async ({ page }) => {
    await summary(page).getByText('Market Data Category').waitFor();
    assert.ok(!(await getTabs(page)).some((name) => /details/i.test(name)));
    await openTab(page, 'commentary');
    await cardsInFront(page).getByTestId('news-item').first().click();
    await page.getByTestId('sheet-header-Market Commentary').first().waitFor();
  }));

test('an open profile follows its price, also after the app was left', () =>
  withProfile({}, 'PCA123', async ({ page, control, publish }) => {
    const seePrice = async (value: string) => {
      await summary(page).getByText(value, { exact: true }).first().waitFor();
      await chartOf(page).locator('.readout').getByText(value).waitFor();
    };
    const assess = (value: string) => ({
      symbol: 'PCA123',
      value,
      dateTime: new Date().toISOString(),
    });
    await chartOf(page).locator('.readout').waitFor();
    await page.mouse.move(0, 0);
    await publish('pricing', assess('81.07'));
    await seePrice('81.07');

    await showPage(page, 'hidden');
    await control('POST', 'realtime', { dataType: 'pricing', message: assess('80.42') });
    await showPage(page, 'visible');
    await seePrice('80.42');
  }));

test('a new price, or a look at the details, leaves the chosen period, the pressed button and the pointed day alone', () =>
  withProfile({}, 'PCA123', async (app) => {
    const { page, control, publish, getRequests } = app;
    const chart = chartOf(page);
    const readout = chart.locator('.readout');
    const assess = async (value: string) => {
      await publish('pricing', { symbol: 'PCA123', value, dateTime: new Date().toISOString() });
      await summary(page).getByText(value, { exact: true }).first().waitFor();
    };
    await readout.locator('b').waitFor();
    const period = chart.getByRole('button', { name: '1M' });
    await period.click();
    await chart.locator('#container').hover({ position: { x: 120, y: 60 } });
    await readout.getByText(/^[\d/]+$/).waitFor();
    const pointed = await readout.innerText();

    await period.evaluate((button) => button.setAttribute('data-pressed', ''));
    const seePeriod = () => chart.locator('[data-pressed][aria-pressed=true]').waitFor();
    await assess('81.07');
    assert.equal(await readout.innerText(), pointed);
    await seePeriod();

    // The pointer leaves before the next price is drawn.
    const body = chart.locator('body');
    await body.evaluate(() => {
      const waiting: FrameRequestCallback[] = [];
      const draw = window.requestAnimationFrame;
      Object.assign(window, { waiting, draw, requestAnimationFrame: waiting.push.bind(waiting) });
    });
    await assess('81.12');
    await eventually(async () => assert.ok(await body.evaluate('waiting.length')));
    await page.mouse.move(0, 0);
    await readout.getByText('81.12').waitFor();
    await body.evaluate(
      'requestAnimationFrame = draw; for (const next of waiting) draw(next); new Promise(draw)',
    );
    assert.match(await readout.innerText(), /81\.12$/);

    await openTab(page, 'details');
    await page.getByText('Market Data Category').waitFor();
    await openTab(page, 'summary');
    await seePeriod();

    // The history is loaded anew when its price is opened again.
    await control('POST', 'push', { dataType: 'Pricing', symbol: 'PCA123' });
    await control('DELETE', 'requests');
    await page.getByTestId('push-banner').getByText('Dated Brent').click();
    await eventually(async () => assert.equal((await getRequests(/highcharts$/)).length, 1));
    await untilQuiet(app);
    await seePeriod();
  }));

test('a live comment joins the commentary in front', () =>
  withProfile({}, 'PCA123', async ({ page, publish }) => {
    await summary(page).waitFor();
    await openTab(page, 'commentary');
    await cardsInFront(page).first().waitFor();
    await answerLiveSearch(page, { Id: 'rt-1', Headline: 'Brent jumps' });
    const message = {
      id: 'rt-1',
      contentType: 'Market Commentary',
      contentGroup: 'News',
      publication: 'P',
    };
    await publish('articles', message);
    await cardsInFront(page).getByText('Brent jumps').waitFor();
  }));

test('a live comment is told of below the tabs, just below the top of the commentary', () =>
  withProfile({ size: 'tablet' }, 'PCA123', async ({ page, publish }) => {
    await openTab(page, 'commentary');
    await cardsInFront(page).first().waitFor();
    await scrollBy(page, 40);
    await answerLiveSearch(page, { Id: 'rt-1', Headline: 'Brent jumps' });
    await publish('articles', {
      id: 'rt-1',
      contentType: 'Market Commentary',
      contentGroup: 'News',
      publication: 'P',
    });
    const bar = page.getByText('1 New');
    await bar.click();
    await bar.waitFor({ state: 'hidden' });
  }));

test('a price in the search keeps what was added to its chart during a look at the alerts', () =>
  withNews({}, async ({ page }) => {
    await page.getByTestId('tab-button-search').click();
    await page.getByTestId('search-input').fill('Dubai');
    await page
      .getByTestId(/^autocomplete-description/)
      .first()
      .click();
    await openTab(page, 'chart');
    const study = await addAverage(page);
    await page.getByTestId(/^tab-button-alerts-feed/).click();
    await page.getByTestId('alertFeed/all').waitFor();
    assert.equal(await page.getByText('Leave Without Saving?').count(), 0);
    await page.getByTestId('tab-button-search').click();
    await study.waitFor();
  }));

test('a profile keeps what was added to its chart when a push opens its price again', () =>
  withProfile({}, 'PCX001', async ({ page, control }) => {
    await openTab(page, 'chart');
    const study = await addAverage(page);

    await control('POST', 'push', { dataType: 'Pricing', symbol: 'PCX001' });
    await page.getByTestId('push-banner').getByText('Dubai').click();
    await page.getByTestId('push-banner').waitFor({ state: 'hidden' });
    await study.waitFor();
    assert.equal(await summary(page).count(), 1);

    await page.getByTestId('back-button-icon').last().click();
    await page.getByText('Leave Without Saving?').waitFor();
  }));

test('east of London a price keeps its day, and the correction of an earlier one leaves it', () =>
  withNews({ timeZone: 'Asia/Tokyo' }, async ({ page, control, publish }) => {
    await untilDayHolds();
    const shown = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
    const assess = (symbol: string, value: string, dateTime: string) =>
      publish('pricing', { symbol, value, dateTime });
    const today = new Date().toISOString().slice(0, 10);
    const day = new Date(today).toLocaleDateString('en-US', { timeZone: 'UTC' });

    await pressTab(page, 'watchlist');
    await shown('Murban').waitFor();
    await assess('PCA123', '91.23', `${today}T16:30:00Z`);
    await shown('USD91.23').waitFor();
    await shown(`PCA123 - ${day}`).waitFor();
    await assess('PCA123', '70.12', '2026-01-05T00:00:00');
    await assess('PCX001', '88.01', `${today}T16:30:00Z`);
    await shown('USD88.01').waitFor();
    await shown('USD91.23').waitFor();

    const time = `${today}T16:41:00Z`;
    await control('POST', 'users/full@example.com/notifications', {
      dataType: 'PRICING',
      notification: { symbol: 'GEG248', description: 'Henry Hub', value: '3.21' },
      createdTimestamp: time,
      updatedTimestamp: time,
    });
    await page.getByTestId(/^tab-button-alerts-feed/).click();
    await shown(`GEG248 - ${day}`).waitFor();
  }));
