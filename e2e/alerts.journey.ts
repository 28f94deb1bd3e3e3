import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Locator, Page } from 'playwright-core';

import { publications } from '../service/data/reports/publications';
import { editAlert, openNewsAlerts } from './alertSteps';
import { cardsInFront, scrollBy } from './feed';
import { type App, closeBrowser, showPage, signIn, withApp, withNews } from './harness';
import { followLink, newestDay, openTab } from './steps';
import { eventually, getRestingBox, readAtRest, untilQuiet } from './waits';

after(closeBrowser);

type Sent = { method: string; path: string; body: Record<string, unknown> };

const byId = (page: Page, id: string | RegExp) =>
  page.getByTestId(id).filter({ visible: true }).last();
const byText = (page: Page, text: string | RegExp) =>
  page.getByText(text, { exact: true }).filter({ visible: true }).last();

const preview = (page: Page) => page.getByTestId('preview-card');

/** Presses a row of the feed until its preview comes. */
async function hold(page: Page, row: Locator) {
  await row.hover();
  await page.mouse.down();
  await preview(page).waitFor();
  await page.mouse.up();
}

/** A row further down would move on while it is scrolled to, as new ones are drawn below. */
const rebar = (page: Page) =>
  page
    .getByText('Rebar FOB Turkey')
    .and(page.locator(':not([inert] *)'))
    .filter({ visible: true })
    .first();

const getChanges = async ({ getRequests }: App, method: string) =>
  (await getRequests<Sent>(/\/alert\/./)).filter((request) => request.method === method);

test('a price that moves is pushed and enters the feed, where its alert can be changed', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=GEG248"');
    await page.getByText('Assessed Date').waitFor();
    await page.getByLabel('actions', { exact: true }).last().click();
    await byText(page, 'Create Alert').click();
    await page.getByText(/GEG248\s+Created/).waitFor();

    const assess = (value: number) => {
      const message = { symbol: 'GEG248', value, dateTime: new Date().toISOString() };
      return app.control('POST', 'realtime', { dataType: 'pricing', message });
    };
    await assess(3.21);
    await page.getByTestId('push-banner').getByText('Henry Hub').waitFor();
    await page.getByTestId('push-banner').waitFor({ state: 'detached' });

    await page.evaluate('location.hash = "#tavrin/alertfeed"');
    await byText(page, newestDay).waitFor();
    await byText(page, 'Henry Hub').hover();
    await page.mouse.down();
    await byText(page, 'View Price Profile').waitFor();
    await page.mouse.up();
    await byText(page, 'Manage Alert').click();
    await byText(page, 'Email').click();
    await byId(page, 'action-button').click();
    await byText(page, 'Alert Updated').waitFor();
    const [saved] = await getChanges(app, 'PUT');
    assert.deepEqual(saved?.body.Values, ['GEG248']);
    assert.deepEqual(saved?.body.DeliveryMethods, ['PushNotification', 'Email']);

    await byId(page, 'tab-button-search').click();
    await assess(4.32);
    await byId(page, /^tab-button-alert/).click();
    await byText(page, '$4.32').waitFor();
    await assess(5.43);
    await page.getByText('5.43').filter({ visible: true }).first().waitFor();
  }));

test('a news alert is renamed, given other filters, paused and deleted', () =>
  withNews({}, async (app) => {
    const { page } = app;
    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');

    const label = page.getByPlaceholder('Alert Label');
    await label.fill('morning BRIEFING');
    await byText(page, 'Alert label already exists').waitFor();
    await label.fill('Cargoes');
    await byText(page, 'Email').click();
    await byText(page, 'At least one option must be selected').waitFor();
    assert.equal(await byId(page, 'action-button').isDisabled(), true);
    await byText(page, 'Mobile Push Notification').click();

    await byId(page, 'filter-edit-button').click();
    await page.getByText('Edit News Alert Criteria').waitFor();
    await byId(page, 'filter-button-icon').click();
    await byText(page, 'Reset All').waitFor();
    // An alert has no end.
    assert.equal(await page.getByRole('dialog').getByText('Timeframe').count(), 0);
    await page.getByRole('dialog').getByRole('textbox').last().fill('cargo');
    await byId(page, 'Apply-btn').click();
    await byId(page, 'done').click();
    assert.equal(await label.inputValue(), 'Cargoes');
    await label.press('Enter');
    await byText(page, 'Alert Updated').waitFor();
    const [saved] = await getChanges(app, 'PUT');
    assert.equal(saved?.body.Name, 'Cargoes');
    assert.match(
      JSON.stringify(saved?.body.KeyValues),
      /"sector","Values":\["LNG"\].*"keyword","Values":\["cargo"\]/,
    );

    await editAlert(page, 'Cargoes');
    await byId(page, 'active-pause-button').click();
    await byId(page, 'active-pause-button').getByText('Paused').waitFor();
    await byText(page, 'Delete this alert').click();
    await Promise.all([
      page.waitForResponse((answer) => answer.request().method() === 'DELETE'),
      byId(page, 'alert-remove-accept-btn').click(),
    ]);
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    await byText(page, 'Carbon markets').waitFor();
    await page.getByText('Cargoes', { exact: true }).last().waitFor({ state: 'detached' });
    assert.equal(await page.getByText('Alert is not available').count(), 0);
  }));

test('a renamed alert keeps its criteria, and its new label until the service has it', () =>
  withNews({}, async (app) => {
    const { page, control } = app;
    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');
    const label = page.getByPlaceholder('Alert Label');
    await label.fill('Cargoes');
    // A look at the criteria changes none of them.
    await byId(page, 'filter-edit-button').click();
    await page.getByText('Edit News Alert Criteria').waitFor();
    await byId(page, 'done').click();
    await control('PUT', 'answers', [{ method: 'PUT', path: '/v1/alert/', drop: true }]);

    await byText(page, 'Delete this alert').click();
    await byId(page, 'alert-remove-close-btn').click();
    await byId(page, 'action-button').click();
    await byId(page, 'offline-dialog-refresh').waitFor();
    await control('DELETE', 'answers');
    await byId(page, 'offline-dialog-refresh').click();
    await page.getByTestId('offline-dialog-refresh').waitFor({ state: 'detached' });
    assert.equal(await label.inputValue(), 'Cargoes');
    await byId(page, 'action-button').click();
    await byText(page, 'Alert Updated').waitFor();
    await label.waitFor({ state: 'detached' });

    const saved = (await getChanges(app, 'PUT')).at(-1);
    assert.equal(saved?.body.Name, 'Cargoes');
    assert.deepEqual(saved?.body.KeyValues, [
      { Key: 'sector', Values: ['LNG'] },
      { Key: 'contentType', KeyValues: [{ Key: 'News' }] },
      { Key: 'language', Values: ['English'] },
    ]);
  }));

test('the notice of a late pause leads to its alert, and back to another one that is being edited', () =>
  withNews({}, async ({ page }) => {
    const answers: (() => void)[] = [];
    await page.route(/\/v1\/alert\/[^/]+$/, async (route) => {
      if (route.request().method() === 'PATCH') await new Promise<void>((go) => answers.push(go));
      await route.fallback();
    });
    await openNewsAlerts(page);
    await byId(page, 'alerts/prices').click();
    for (const name of [/^DES Japan-Korea/, /^Gasoil 0.1%/]) {
      await editAlert(page, name);
      await byId(page, 'active-pause-button').click();
      await page.keyboard.press('Escape');
      await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    }
    await followLink(page, 'news');
    await openTab(page, 'menu');
    await page.getByRole('button', { name: 'Profile & Settings' }).click();
    await byId(page, 'item-sign-out').click();
    await signIn(page);
    await eventually(() => assert.equal(answers.length, 4));

    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');
    const push = page.getByRole('switch').filter({ visible: true }).first();
    await push.click();
    const lookAtPaused = async () => {
      answers.pop()?.();
      await page.getByText(/is now paused, as you chose/).waitFor();
      await byText(page, 'Manage').click();
      await byText(page, 'Manage all my alerts').waitFor();
      await page.keyboard.press('Escape');
      await page.getByText('Manage all my alerts').waitFor({ state: 'detached' });
      await eventually(async () => assert.equal(await push.getAttribute('aria-checked'), 'true'));
      assert.equal(await page.getByPlaceholder('Alert Label').inputValue(), 'LNG desk');
    };
    await lookAtPaused();
    await byId(page, 'filter-edit-button').click();
    await page.getByText('Edit News Alert Criteria').waitFor();
    await lookAtPaused();
  }));

test('the end of a save leaves the sheet of another alert open, whose own save is refused later', () =>
  withNews({}, async ({ page, control }) => {
    await openNewsAlerts(page);
    await control('PUT', 'answers', [
      { method: 'PUT', path: '/v1/alert/', delay: 8000, times: 1 },
      { method: 'PUT', path: '/v1/alert/', delay: 12_000, status: 400 },
    ]);
    await editAlert(page, 'LNG desk');
    await page.getByPlaceholder('Alert Label').fill('Cargoes');
    await byId(page, 'action-button').click();
    await page.keyboard.press('Escape');
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });

    await byId(page, 'alerts/prices').click();
    await editAlert(page, 'DES Japan-Korea half-month 2 LNG300');
    await byText(page, 'Mobile Push Notification').click();
    await byId(page, 'action-button').click();
    await byText(page, 'Alert Updated').waitFor();
    await page.getByText('The change could not be saved').waitFor();
    await byText(page, 'Mobile Push Notification').waitFor({ timeout: 1000 });
  }));

test('the sheet of an alert that another device has deleted closes at the first press', () =>
  withNews({}, async ({ page, control }) => {
    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');
    await control('PUT', 'answers', [
      { method: 'PATCH', path: '/v1/alert/', status: 404 },
      { method: 'GET', path: '/v2/alert$', body: [] },
    ]);
    await byId(page, 'active-pause-button').click();
    await byText(page, 'Alert is not available').waitFor();
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
  }));

test('a press without a connection is done again from its own offline dialog alone', () =>
  withNews({}, async ({ page, control }) => {
    await openNewsAlerts(page);
    const refresh = page.getByTestId('offline-dialog-refresh');
    const seeStatus = (name: string, status: string) =>
      page.getByTestId(`${status}-button`).and(page.getByLabel(name)).last();
    const pauseInVain = async (name: string) => {
      await control('PUT', 'answers', [{ method: 'PATCH', path: '/v1/alert/', drop: true }]);
      await seeStatus(name, 'active').click();
      await refresh.waitFor();
      await control('DELETE', 'answers');
    };

    await pauseInVain('LNG desk');
    await page.keyboard.press('Escape');
    await refresh.waitFor({ state: 'detached' });
    await pauseInVain('Carbon markets');
    await refresh.click();
    await seeStatus('Carbon markets', 'paused').waitFor();
    await seeStatus('LNG desk', 'active').waitFor();
  }));

test('the feed is loaded again after a failure, and so is its next page', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const fail = (pageNo: number) =>
      app.control('PUT', 'answers', [{ path: `alert-feeds\\?.*pageNo=${pageNo}`, status: 500 }]);
    const getPages = async () =>
      (await app.getRequests<Sent & { query: { pageNo: string } }>(/alert-feeds$/))
        .filter(({ method }) => method === 'GET')
        .map(({ query }) => query.pageNo);

    await fail(1);
    await page.evaluate('location.hash = "#tavrin/alertfeed"');
    await byText(page, 'Communication Error').waitFor();
    // The feed may be read once more when its socket opens.
    await untilQuiet(app);
    await fail(2);
    await byId(page, /alert-feed-error.*retry/).click();
    await byText(page, 'Communication Error').waitFor({ state: 'hidden' });

    const reload = byId(page, /reload/);
    await page.mouse.move(200, 400);
    const deadline = Date.now() + 60_000;
    while (!(await reload.isVisible()) && Date.now() < deadline) await page.mouse.wheel(0, 4000);
    await app.control('PUT', 'answers', []);
    await Promise.all([page.waitForResponse(/alert-feeds\?.*pageNo=2/), reload.press('Enter')]);
    const pages = await getPages();
    assert.deepEqual(pages.slice(pages.lastIndexOf('1')), ['1', '2', '2']);
  }));

test('a preview that could not be loaded shows what the feed knows, or offers another try', () =>
  withApp({}, async ({ page, control }) => {
    const failed = ['/search/article/', '/symbolPricing'].map((path) => ({ path, status: 500 }));
    await control('PUT', 'answers', failed);
    await signIn(page);
    await page.getByTestId('news-item').first().waitFor();
    await page.evaluate('location.hash = "#tavrin/alertfeed"');
    await byId(page, 'alertFeed/news').click();
    const article = cardsInFront(page).first();
    const [headline = ''] = (await article.innerText()).split('\n');
    await hold(page, article);
    await preview(page).getByText(headline).waitFor();
    await preview(page).getByText('View Article').click();
    await page.getByRole('dialog').getByText('Communication Error').first().waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await byId(page, 'alertFeed/prices').click();
    await hold(page, rebar(page));
    await preview(page).getByText('Communication Error').waitFor();
    await control('DELETE', 'answers');
    await preview(page).getByText('Retry').click();
    await preview(page)
      .getByText(/^Assessed: /)
      .waitFor();
  }));

test('prices in the feed keep their small charts, and a previewed one opens with all its years', () =>
  withNews({}, async (app) => {
    const { page, getRequests } = app;
    const getHistories = async () => {
      await untilQuiet(app);
      return (await getRequests(/highcharts$/)).length;
    };
    await page.evaluate('location.hash = "#tavrin/alertfeed"');
    await byId(page, 'alertFeed/prices').click();
    await rebar(page).waitFor();
    for (const distance of [1000, 1000, -2000]) await scrollBy(page, distance);
    const asked = await getHistories();
    for (const distance of [1000, 500, -1500]) await scrollBy(page, distance);
    assert.equal(await getHistories(), asked);

    await hold(page, rebar(page));
    await preview(page).frameLocator('iframe').locator('canvas').first().waitFor();
    let answer = () => {};
    const isAnswered = new Promise<void>((resolve) => (answer = resolve));
    await page.route(/highcharts/, async (route) => {
      await isAnswered;
      await route.continue();
    });
    await preview(page).getByText('View Price Profile').click();
    const chart = page.getByTestId('price-profile-chart-summary').frameLocator('iframe');
    await chart.getByRole('button', { name: '6M', pressed: true }).waitFor();
    answer();
    await chart.getByRole('button', { name: '6Y', pressed: true }).waitFor();
    await chart.locator('#container').hover({ position: { x: 30, y: 60 } });
    const day = chart.locator('.readout span');
    await eventually(async () => {
      const year = new Date(await day.innerText()).getFullYear();
      assert.ok(year < new Date().getFullYear() - 3, `The chart begins in ${year}`);
    });
  }));

test('the feed shows what has come without a push, while the app or the feed was left', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const notify = (symbol: string) =>
      app.control('POST', 'users/full@example.com/notifications', {
        dataType: 'PRICING',
        notification: { symbol },
      });
    await page.evaluate('location.hash = "#tavrin/alertfeed"');
    await byText(page, newestDay).waitFor();
    await showPage(page, 'hidden');
    await notify('GEG248');
    await showPage(page, 'visible');
    await page.getByText(/^GEG248 - /).waitFor();

    const notifyAway = async (symbol: string) => {
      await byId(page, 'tab-button-search').click();
      // The last one has to be marked as read before the next comes.
      await untilQuiet(app);
      await notify(symbol);
      await byId(page, /^tab-button-alert/).click();
    };
    await notifyAway('PCX001');
    await page.getByText(/^PCX001 - /).waitFor();

    // Rows of several heights come above the reader, who has not moved.
    await scrollBy(page, 300);
    for (const symbol of ['PCA123', 'PCA211', 'GEG137', 'LNG137']) {
      await notifyAway(symbol);
      await untilQuiet(app);
      const { y } = await getRestingBox(page.getByTestId('manage'));
      assert.ok(y > 0, `${symbol} has moved the header`);
    }
    await byText(page, '4 New').click();
    await page.getByText(/^LNG137 - /).waitFor();
    await byText(page, '4 New').waitFor({ state: 'hidden' });
    // The focus of the button that has gone may pass to this link, which is for keyboards.
    const getOpacities = () =>
      page
        .getByText('Skip the list')
        .locator('..')
        .evaluateAll((links) => links.map((link) => getComputedStyle(link).opacity));
    assert.deepEqual(new Set(await readAtRest(page, getOpacities)), new Set(['0']));
  }));

test('the link of a report on the web platform makes its alert, and then leads to that', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const [report] = publications;
    assert.ok(report);
    async function follow(name: string) {
      const link = page
        .getByTestId('web-sheet-page')
        .frameLocator('iframe')
        .getByRole('link', { name: 'Change Password' });
      const href = `#tavrin/alerts/create?reportname=${encodeURIComponent(name)}`;
      await link.evaluate((anchor: HTMLAnchorElement, href) => {
        Object.assign(anchor, { href, text: 'Alert' }).click();
      }, href);
    }
    await byId(page, 'tab-button-menu').click();
    await page.getByRole('button', { name: 'Profile & Settings' }).click();
    await byId(page, 'item-change-password').click();

    await follow('No such report');
    await byText(page, 'Content not available').waitFor();
    assert.equal(await byId(page, 'action-button').isDisabled(), true);
    await page.getByRole('button', { name: 'close dialog' }).click();

    await app.control('PUT', 'answers', [{ path: '/news/v1/search', status: 500 }]);
    await follow(report.name);
    await byText(page, 'Communication Error').waitFor();
    await app.control('PUT', 'answers', []);
    await byText(page, 'Retry').click();
    await byText(page, 'Email').click();
    await byId(page, 'action-button').click();
    await page.getByText(/\sCreated$/).waitFor();
    const made = (await app.getRequests<Sent>(/v1\/alert$/)).at(-1)?.body;
    assert.equal(made?.Name, report.name);
    assert.deepEqual(made?.DeliveryMethods, ['PushNotification', 'Email']);
    assert.deepEqual(made?.KeyValues, [
      { Key: 'packageShortCode', Values: [report.code] },
      { Key: 'language', Values: ['English'] },
    ]);

    await follow(report.name);
    await byText(page, 'Update Alert').waitFor();
  }));
