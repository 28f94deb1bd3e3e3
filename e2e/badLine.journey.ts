/*
 * Drives the app in a browser while the line to the service fails in some way: calls are dropped,
 * left without an answer, refused or aborted in the browser, or the browser is set offline. A test
 * first arranges the failure, then takes the steps that run into it, and waits for what the reader
 * should see. Where the page alone cannot prove the outcome, the test reads the log of requests or
 * the lists of the service. The order matters: a rule that is set too late misses its call, and
 * one with a count can be used up by an earlier call if the app is not quiet yet.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import type { Page } from 'playwright-core';

import type { AnswerRule } from '../service/requestLog';
import { editAlert, openNewsAlerts } from './alertSteps';
import { cards, readOn } from './feed';
import { closeBrowser, openArticle, showPage, signIn, withApp, withNews } from './harness';
import { readFrom } from './readFrom';
import { collapse, followLink, inFront, openTab, turnTo } from './steps';
import { eventually, getRestingBox, untilQuiet, untilSheetRests } from './waits';

// The hook runs once, after the last test of this file, and not between tests.
after(closeBrowser);

/** The status stays null if the connection was cut. */
type Answered = { path: string; status: number | null };

const articlePath = '/search/article/';

test('the offline dialog leaves the article open, which loads once there is a connection', () =>
  withNews({}, async ({ page, control }) => {
    // Locators are looked up anew at each use, so this one can be declared before there is a
    // dialog, and serves again after a reload.
    const text = page.frameLocator('[role=dialog] iframe').locator('p').first();
    const refresh = page.getByTestId('offline-dialog-refresh');
    // The rule has no count, so it stands until the DELETE below. The reload must come after that
    // DELETE, or it would be dropped too.
    await control('PUT', 'answers', [{ path: articlePath, drop: true }]);
    await openArticle(page, 1);
    await refresh.waitFor();
    // count() does not wait, so this looks at the very moment at which the dialog has come.
    assert.equal(await refresh.count(), 1);

    await control('DELETE', 'answers');
    await refresh.click();
    await text.waitFor();

    // The first article has loaded by now. Only the second one is opened without a connection.
    await page.context().setOffline(true);
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });
    await openArticle(page, 2);
    await page.getByTestId('offline-dialog-continue').click();
    // The header is looked for once the dialog has gone, which shows that the sheet of the article
    // was not closed along with it.
    await page.getByTestId('offline-dialog-continue').waitFor({ state: 'detached' });
    await page.getByTestId('sheet-header-News & Insights').first().waitFor();
  }));

test('without a connection, a link opens the copy of an article, or the article after that', () =>
  withNews({}, async ({ page, control }) => {
    const content = page.frameLocator('[role=dialog] iframe').locator('p').first();
    type Found = { Items: { Id: string }[] };
    // The wait starts before the click, as an answer that came in between would be missed. Shorter
    // answers are passed over: one with 5 items would have no item 8 or 9 to follow, while 20
    // items cover both.
    const found = page.waitForResponse(
      async (answer) =>
        answer.url().endsWith('/news/v1/search') &&
        ((await answer.json()) as Found).Items.length >= 20,
    );
    await page.getByText('Latest', { exact: true }).click();
    const { Items } = (await (await found).json()) as Found;
    const follow = (item: number) => followLink(page, `newsArticle?articleID=${Items[item]?.Id}`);
    // Waits until the dialog has gone, because the text of the article just closed would otherwise
    // satisfy the next wait for content.
    const close = async () => {
      await page.keyboard.press('Escape');
      await page.getByRole('dialog').waitFor({ state: 'detached' });
    };
    // This reading takes place with a connection, so that item 8 has been loaded once before the
    // line is cut.
    await follow(8);
    await content.waitFor();
    await close();

    await control('PUT', 'answers', [{ path: articlePath, drop: true }]);
    // The path of articles is dropped now, so the text has to come from what the first reading
    // left on the device.
    await follow(8);
    await content.waitFor();
    await close();
    // Item 9 has not been opened in this test, so there is a dialog instead of a text, and the
    // article loads after the refresh.
    await follow(9);
    await page.getByTestId('offline-dialog-refresh').waitFor();
    await control('DELETE', 'answers');
    await page.getByTestId('offline-dialog-refresh').click();
    await content.waitFor();
  }));

test('the offline bar leaves the tabs of research and of templates to be pressed', () =>
  withNews({}, async ({ page }) => {
    await page.context().setOffline(true);
    await page.getByText('Latest', { exact: true }).click();
    await page.getByTestId('offline-dialog-continue').click();
    for (const [link, tab] of [
      ['analyticsResearch?keySector=LNG', 'Topics'],
      ['analytics/time-series?sector=Crude%20Oil&datatype=Crude%20Supply%20Risk', 'MAP'],
    ] as const) {
      await followLink(page, link);
      // The click waits until the tab itself would receive it, so a bar that lay over the tab
      // would make this step time out.
      await inFront(page, tab).click();
      // Both conditions must hold for the same element: the pressed tab has to be the selected
      // one.
      await inFront(page, tab).and(page.locator('[aria-selected=true]')).waitFor();
    }
  }));

test('after the first sign-in on a device, all that was saved elsewhere can be read offline', () =>
  withNews({}, async (app) => {
    const { page } = app;
    const openFromMenu = async (name: string) => {
      await page.getByTestId('tab-button-menu').click();
      await page.getByText(name, { exact: true }).filter({ visible: true }).last().click();
    };
    const content = page.frameLocator('[role=dialog] iframe');
    // What the app fetches after the sign-in must have arrived before the routes are cut, or there
    // would be nothing to read later.
    await untilQuiet(app);
    // Only calls with /core/ or /menus/ in their address fail. The browser itself stays online,
    // unlike with setOffline, and the bar is expected to say that a connection is available.
    await page.route(/\/(core|menus)\//, (route) => route.abort());

    await openFromMenu('Reports');
    await page.getByTestId('offline-dialog-continue').click();
    await page.getByTestId('offline-bar').getByText('Connection Available').waitFor();
    await page.getByTestId('report-item').filter({ visible: true }).first().click();
    await content.getByText('Assessments', { exact: true }).first().waitFor();
    await page.keyboard.press('Escape');
    await page.getByRole('dialog').waitFor({ state: 'detached' });

    await openFromMenu('Saved Items');
    await page.getByTestId('article-name').last().click();
    await content.locator('p').first().waitFor();
  }));

test('a session outlives its tokens, though a new one cannot be had at first', () =>
  withApp({}, async ({ page, control, getRequests }) => {
    // Refused attempts are left out: the 503 below does not raise the count, a later 200 does.
    const countRenewals = async () =>
      (await getRequests<Answered>(/gettoken/)).filter(({ status }) => status === 200).length;
    // A token that is about to run out is renewed before it serves.
    await control('PUT', 'token', { lifetime: 60 });
    // The lifetime has to be set before this, so that the first token is short-lived as well.
    await signIn(page);
    await cards(page).first().waitFor();
    const card = await readOn(page);
    // The text of a card has several lines, of which the first is the headline: 'A\nB' gives 'A'.
    const headline = (await card.getByTestId('news-item').innerText()).split('\n')[0] ?? '';
    await card.getByTestId('news-item').click();
    const open = page.getByRole('dialog').getByText(headline, { exact: true }).first();
    // A sheet that is still sliding would give a place that differs from the later one for no
    // other reason than its motion.
    await untilSheetRests(page);
    const place = await getRestingBox(open);

    await control('PUT', 'answers', [{ path: '/gettoken', status: 503, times: 1 }]);
    // The first round meets the 503, so its count rises only when a further attempt succeeds. With
    // 1 renewal before, the loop goes on at 2, and the second round then waits for 3.
    for (let renewals = 0; renewals < 2; renewals += 1) {
      const before = await countRenewals();
      await showPage(page, 'hidden');
      await showPage(page, 'visible');
      await eventually(async () => assert.ok((await countRenewals()) > before));
    }
    // The same place shows that the article is still open and has not moved. The next two lines
    // rule out the offline dialog and the sign-in form.
    assert.deepEqual(await getRestingBox(open), place);
    assert.equal(await page.getByTestId('offline-dialog-refresh').count(), 0);
    assert.equal(await page.getByTestId('email-input').count(), 0);
  }));

const fillIn = async (page: Page, id: string, name: string) => {
  await page.getByTestId(id).fill(name);
  await page.getByTestId(id).press('Enter');
};

/**
 * The path of the call is used twice: in the rule for the service, and as the source of the RegExp
 * that searches the log. A $ at its end therefore keeps longer paths out:
 * '/configurations/dashboard$' finds the call that makes a workspace, but not
 * '/configurations/dashboard/7'.
 */
type Making = {
  /** The call that makes it. */
  call: Pick<AnswerRule, 'method' | 'path'>;
  /** Where the service lists what there is. */
  list: string;
  /** Returns a text that only the new thing has. */
  make: (page: Page) => Promise<string>;
};

const preferences = '/menus/user-preferences/v1/configurations';
const heards = '/core/tavrin-platform/heards/v1';

/**
 * The keys become the titles of tests. The seven entries run once for each of the two cuts below,
 * which makes 14 tests.
 */
const makings: Record<string, Making> = {
  'a saved article': {
    call: { method: 'PATCH', path: '/configurations/bookmarks/' },
    list: `${preferences}/bookmarks`,
    async make(page) {
      // Only a card without a mark will do, since pressing a marked one would take the article
      // out.
      const card = cards(page)
        .filter({ has: page.locator('[aria-pressed=false]') })
        .first();
      // The text is read before the press. Afterwards the card no longer matches the filter, and
      // the locator would find the next unmarked one.
      const text = await card.getByTestId('news-item').innerText();
      await card.getByRole('button', { name: 'bookmark' }).click();
      return text.split('\n')[0] ?? '';
    },
  },
  'a watchlist': {
    call: { method: 'POST', path: '/configurations/listmanagement' },
    list: `${preferences}/listmanagement`,
    async make(page) {
      await page.getByTestId('tab-button-watchlist').click();
      await page.getByTestId('add-to-new-watchlist-button-icon').click();
      await page.getByPlaceholder('Search').last().fill('gas');
      await page.keyboard.press('Enter');
      await page.getByRole('checkbox', { name: 'Henry Hub', exact: true }).click();
      await page.getByTestId('next').click();
      await fillIn(page, 'input-dialog-textfield', 'In the tunnel');
      return 'In the tunnel';
    },
  },
  'a workspace': {
    call: { method: 'POST', path: '/configurations/dashboard$' },
    list: `${preferences}/dashboard`,
    async make(page) {
      // Changing only the hash moves within the running app, without loading the page again.
      await page.evaluate('location.hash = "#tavrin/workspace"');
      await page.getByTestId('workspace-name-Crude desk').waitFor();
      await page.getByRole('button', { name: 'manage workspace menu', exact: true }).last().click();
      await page.getByTestId('create-new-workspace').click();
      await fillIn(page, 'input-dialog-textfield', 'In the tunnel');
      return 'In the tunnel';
    },
  },
  'a saved search': {
    call: { method: 'POST', path: '/configurations/searchBookmarks$' },
    list: `${preferences}/searchBookmarks`,
    async make(page) {
      await page.getByTestId('tab-button-search').click();
      await fillIn(page, 'search-input', 'crude');
      await page.getByLabel('save search').click();
      await fillIn(page, 'search-label-input', 'In the tunnel');
      return 'In the tunnel';
    },
  },
  'an alert': {
    call: { method: 'POST', path: '/v1/alert$' },
    list: `${heards}/alert`,
    async make(page) {
      await page.evaluate('location.hash = "#tavrin/priceprofile?symbol=GEG248"');
      await page.getByText('Assessed Date').waitFor();
      await page.getByLabel('actions', { exact: true }).last().click();
      await page.getByText('Create Alert', { exact: true }).last().click();
      // No name is typed for the alert, so the symbol is what tells it apart in the list.
      return 'GEG248';
    },
  },
  'a layout of a chart': {
    call: { method: 'POST', path: '/configurations/advancedChartingLayout$' },
    list: `${preferences}/advancedChartingLayout`,
    async make(page) {
      await page.evaluate('location.hash = "#tavrin/advancedcharting"');
      const chart = page.getByTestId('advanced-chart').last().frameLocator('iframe');
      // The buttons are inside the frame of the chart. The exact name keeps 'Save' from matching
      // 'Save layout as' too.
      const press = (name: string) => chart.getByRole('button', { name, exact: true }).click();
      await chart.locator('.legend b').first().waitFor();
      await press('More');
      await press('Save layout as');
      await chart.getByRole('textbox').fill('In the tunnel');
      await press('Save');
      return 'In the tunnel';
    },
  },
  'a calculation': {
    call: { method: 'POST', path: '/calculation/save' },
    list: `${heards}/calculation`,
    async make(page) {
      await page.getByTestId('tab-button-search').click();
      await page.getByTestId('search/prices').click();
      await fillIn(page, 'search-input', 'bonny');
      // The prices found have to be there before the menu is opened, as the checkboxes that follow
      // are picked by position.
      await page
        .getByText(/^Bonny Light FOB/)
        .first()
        .waitFor();
      await page.getByTestId('analytics-template-context-menu-button-icon').click();
      await page.getByText('New Calculation', { exact: true }).last().click();
      await page.getByRole('checkbox').nth(1).click();
      await page.getByRole('checkbox').first().click();
      await page.getByTestId('next-button').click();
      await page.getByTestId('calculation-item-edit').fill('In the tunnel');
      await page.getByText('Save', { exact: true }).filter({ visible: true }).last().click();
      return 'In the tunnel';
    },
  },
};

// With true the call is lost before it takes effect. With 'answer' the service has already made
// the thing, and a plain repetition could make a second one.
for (const [cut, drop] of [
  ['the call', true],
  ['the answer', 'answer'],
] as const) {
  for (const [what, { call, list, make }] of Object.entries(makings)) {
    test(`${what} is made once when ${cut} is lost`, () =>
      withNews({ size: 'tablet' }, async (app) => {
        const { page, address, control, getRequests } = app;
        // The rule serves once, so the next attempt gets through.
        await control('PUT', 'answers', [{ ...call, drop, times: 1 }]);
        const text = await make(page);
        const isMade = async () => (await readFrom(address, list)).includes(text);
        await eventually(async () => assert.ok(await isMade()));
        // A late repetition must have arrived before the count, or a second copy would go
        // unnoticed.
        await untilQuiet(app);
        // Splitting at n occurrences gives n + 1 pieces: one copy gives 2 pieces, and 2 - 1 is 1.
        // The quotes around the text keep a longer name such as 'In the tunnel 2' from being
        // counted.
        assert.equal((await readFrom(address, list)).split(JSON.stringify(text)).length - 1, 1);
        const calls = await getRequests<Answered>(new RegExp(call.path));
        // Exactly one call without a status proves that the line was really cut, and that the
        // attempts after it were answered.
        assert.equal(calls.filter(({ status }) => status === null).length, 1);
      }));
  }
}

test('an alert is renamed and paused, though the line swallows the first request of each', () =>
  withNews({}, async ({ page, control, getRequests }) => {
    // A silent rule leaves the request hanging, where a dropped one fails at once. The app has to
    // give up waiting by itself before it can ask again.
    const swallow = (call: Pick<AnswerRule, 'method' | 'path'>) =>
      control('PUT', 'answers', [{ ...call, isSilent: true, times: 1 }]);
    await openNewsAlerts(page);
    await editAlert(page, 'LNG desk');
    await page.getByPlaceholder('Alert Label').fill('In the tunnel');
    // Clears what opening the form has asked for, so that the first two entries read below belong
    // to the press of the button.
    await control('DELETE', 'requests');
    await swallow({ method: 'GET', path: '/v2/alert$' });
    await page.getByTestId('action-button').last().click();
    await page.getByText('Alert Updated', { exact: true }).last().waitFor({ timeout: 60_000 });
    // The times are parsed into milliseconds: requests 15 seconds apart give 15000, which is
    // within the limit of 20000.
    const [first = 0, second = 0] = (
      await getRequests<{ path: string; at: string }>(/v2\/alert$/)
    ).map(({ at }) => Date.parse(at));
    assert.ok(second - first < 20_000, `The form has waited for ${second - first} ms`);

    await swallow({ method: 'PATCH', path: '/alert/' });
    const status = page.getByLabel('In the tunnel');
    // Label and test id must be on the same element, which picks the button of this alert. The
    // label is the new name, so this works only after the renaming.
    await page.getByTestId('active-button').and(status).last().click();
    await page.getByTestId('paused-button').and(status).last().waitFor({ timeout: 60_000 });
  }));

test('a workspace is saved at once, though the line has swallowed what the app reads on its return', () =>
  withNews({ size: 'tablet' }, async (app) => {
    const { page, control } = app;
    // Enter goes to the button directly, so nothing that lies over it can take the press.
    const press = (name: string | RegExp) =>
      page.getByRole('button', { name, exact: true }).last().press('Enter');
    await followLink(page, 'workspace');
    await page.getByTestId('workspace-name-Crude desk').waitFor();
    await press('add widget menu');
    // Matches 'Charting' alone or followed by a comma, but not 'Charting1'.
    await press(/^Charting(,|$)/);
    await page.getByTestId('expand-Charting1').waitFor();
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
    // An earlier read of the workspace could otherwise use up the rule, which serves only once.
    await untilQuiet(app);
    await control('PUT', 'answers', [
      { method: 'GET', path: '/configurations/dashboard/', isSilent: true, times: 1 },
    ]);
    // Listens before the app is shown again, because the read may start at once.
    const reading = page.waitForRequest('**/configurations/dashboard/*');
    await showPage(page, 'hidden');
    await showPage(page, 'visible');
    // From here on the read is under way without an answer, and the save has to get past it.
    await reading;
    await press('save workspace menu');
    await page.getByTestId('save-button').first().press('Enter');
    // The short limit is the point of the test: a save that waited for the hanging read to be
    // given up could miss it.
    await page.getByText('Workspace updated', { exact: true }).last().waitFor({ timeout: 10_000 });
  }));

test('news whose answer was lost come sooner for a reader who looks elsewhere and comes back', () =>
  withNews({}, async (app) => {
    const { page, control, getRequests } = app;
    await untilQuiet(app);
    // The same words narrow the rule to one request for news and find that request in the log by
    // its body.
    const [path, asks] = ['news/v1/search', 'Market Commentary'];
    await control('PUT', 'answers', [{ path, asks, isSilent: true, times: 1 }]);
    await turnTo(page, 'allNews');
    // Goes to another tab and back, which is the return that should bring the news sooner.
    for (const tab of ['search', 'news']) await openTab(page, tab);
    await inFront(page, 'news-item').waitFor();
    const requests = await getRequests<Answered & { at: string; body: unknown }>(
      /news\/v1\/search$/,
    );
    // With fewer than two requests the difference is NaN, which is not below 20000, so the test
    // fails. Requests 4 seconds apart give 4000 and pass.
    const [lost = NaN, next] = requests
      .filter(({ body }) => JSON.stringify(body).includes(asks))
      .map(({ at }) => Date.parse(at));
    // Whoever stays waits for 20 seconds at least.
    assert.ok(Number(next) - lost < 20_000);
  }));

test('a table whose page could not be fetched at first comes a moment later', () =>
  withNews({ size: 'tablet' }, async ({ page }) => {
    // Only the first request for the page is aborted, so the next attempt reaches the service.
    await page.route('**/pages/grid.*', (route) => route.abort(), { times: 1 });
    await followLink(page, 'workspace');
    await page.getByTestId('expand-Crude morning').click();
    const table = page.getByTestId('widget-scene').frameLocator('iframe');
    await table.getByText('Dated Brent').waitFor();
  }));

test('the widgets of a workspace ask together for what several of them show', () =>
  withNews({}, async (app) => {
    const { page, getRequests } = app;
    /** Answers nothing of the kind until the steps have been taken. */
    const during = async (kind: RegExp, steps: () => Promise<void>) => {
      let release = () => {};
      // The function given to a Promise runs at once, so release is the real one before any step
      // is taken.
      const isOver = new Promise<void>((resolve) => (release = resolve));
      // Held requests have no answer that a second widget could reuse, so widgets that want the
      // same thing must share one request. The route stays in place afterwards, but lets requests
      // pass as soon as isOver is settled.
      await page.route(kind, async (route) => {
        await isOver;
        await route.continue();
      });
      await steps();
      release();
      await untilQuiet(app);
    };

    await during(/filters\/regions|search\/rationale/, async () => {
      await followLink(page, 'workspace');
      await page.getByTestId('expand-Benchmark').press('Enter');
      await page.getByTestId('widget-scene').getByTestId('price-profile-summary').waitFor();
    });
    await collapse(page, 'full@example.com');
    await untilQuiet(app);
    await during(/search\/markets/, async () => {
      await inFront(page, 'Open-menu').click();
      await page.getByTestId('sheet-panel').getByText('Market on close', { exact: true }).click();
      await page.getByTestId('expand-Window').press('Enter');
      await page.getByTestId('widget-scene').waitFor();
    });
    await collapse(page, 'full@example.com');
    await untilQuiet(app);

    // The group keeps the end of the path: '/filters/regions' becomes 'regions'.
    const shared = /(regions|rationale|search\/heards|tradedata)$/;
    const paths = (await getRequests(shared)).map(({ path }) => shared.exec(path)?.[1]);
    // Compares order and number too, so a second request for the regions would add a fifth entry
    // and fail.
    assert.deepEqual(paths, ['regions', 'rationale', 'search/heards', 'tradedata']);
  }));
