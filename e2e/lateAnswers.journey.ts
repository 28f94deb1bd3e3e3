/*
 * Holds back answers of the server while the reader goes elsewhere, and checks what becomes of
 * them when they arrive. What was pressed earlier must not open over the current screen but is
 * offered in a notice, while lists and prices have to be up to date when the reader returns. Three
 * tables of cases each feed a loop that makes one test per entry, and single tests cover the rest.
 * An answer is delayed either by a rule with a fixed time or by a route that waits for the test to
 * call `answerNow`. The rule or route has to be in place before the press that causes the request.
 */
import assert from 'node:assert/strict';
import { after, test } from 'node:test';
import { setTimeout } from 'node:timers/promises';
import type { Locator, Page, Route } from 'playwright-core';

import type { AnswerRule } from '../service/requestLog';
import { closeBrowser, openArticle, signIn, withApp, withNews } from './harness';
import { escape, followLink, inFront, openTab, press, pressId, turnTo } from './steps';
import { eventually, untilHandIsFree, untilQuiet } from './waits';

after(closeBrowser);

/** The time of an answer on a slow line. */
const delay = 3000;

/**
 * Finds by test id, and may match several elements; callers take the first one.
 */
const shown = (page: Page, testId: string) => page.getByTestId(testId).filter({ visible: true });

/** Presses a saved item of one kind, and returns its name. */
const pressSaved = (tab: string, row: string) => async (page: Page) => {
  await openTab(page, 'menu');
  await page.getByText('Saved Items').filter({ visible: true }).click();
  await page.getByTestId(tab).click();
  const item = shown(page, row).first();
  // The name is read before the click, which may take the item off the screen. The notices are
  // later searched for this name.
  const name = await item.innerText();
  await item.click();
  return name;
};

async function followReport(page: Page) {
  await followLink(page, 'previewDocument?id=R1');
  // Has to be the same as the `ReportName` in the answer given for this link, since the link
  // itself carries just the id.
  return 'Outlook';
}

/**
 * One case of something opened late. The answer is kept without a delay, so that each test can add
 * the delay and, if needed, a failing status.
 */
type Press = {
  answer: AnswerRule;
  /** Returns the name of what is to open. */
  press: (page: Page) => Promise<string>;
  /** What is there once it is open. */
  getOpened: (page: Page, name: string) => Locator;
};

const getDocument = (page: Page, name: string) =>
  page.getByRole('dialog').getByText(name, { exact: true });

/**
 * The keys become part of the test names, and two tests also look up their case by key. A key with
 * 'dashboard' in it makes the loop use a tablet.
 */
const presses: Record<string, Press> = {
  'a saved report': {
    answer: { path: 'news/v1/search', asks: 'publication' },
    press: pressSaved('bookmarks/reports', 'report-name'),
    getOpened: getDocument,
  },
  'a saved dashboard': {
    answer: { path: 'left' },
    press: pressSaved('bookmark/dashboards', 'dashboards-name'),
    // The name plays no part here: the report is recognised by its test id.
    getOpened: (page) => page.getByTestId('powerbi-report'),
  },
  'the link of a report': {
    answer: {
      path: 'news/v1/search',
      asks: 'R1',
      body: { Items: [{ Id: 'R1', ReportName: 'Outlook' }] },
    },
    press: followReport,
    getOpened: getDocument,
  },
};

// Within the loop `press` is the function of the case and hides the imported step of the same
// name.
for (const [what, { answer, press, getOpened }] of Object.entries(presses)) {
  test(`${what} that is found late leaves the article that is read, and is offered`, () =>
    withNews(
      { size: what.includes('dashboard') ? 'tablet' : 'phone' },
      async ({ page, control }) => {
        // Three seconds give the reader time to open an article before the answer comes.
        await control('PUT', 'answers', [{ ...answer, delay }]);
        const name = await press(page);
        await untilHandIsFree(page);
        await openTab(page, 'news');
        await openArticle(page, 1);
        await page.getByText(`${name} is ready`).waitFor();
        // `count` does not wait, so this looks at the moment when the notice has appeared: nothing
        // may have opened by itself.
        assert.equal(await getOpened(page, name).count(), 0);
        await shown(page, 'sheet-header-News & Insights').first().waitFor();

        // The offer stays for who goes on once more.
        await escape(page, '');
        await page.getByText('Open', { exact: true }).click();
        await getOpened(page, name).first().waitFor();
      },
    ));
}

test('an offer comes back after a notice that has covered it, within reach of the keyboard', () =>
  withNews({}, async ({ page, control }) => {
    // The table is typed by arbitrary keys, so a lookup may be undefined. `assert.fail` throws,
    // which also lets the compiler treat the case as present.
    const { answer, press, getOpened } = presses['the link of a report'] ?? assert.fail();
    await control('PUT', 'answers', [{ ...answer, delay }]);
    await openTab(page, 'menu');
    const name = await press(page);
    await untilHandIsFree(page);
    await openTab(page, 'news');
    const offer = page.getByText(`${name} is ready`);
    await offer.waitFor();
    // Setting a bookmark brings a notice of its own, recognised by 'Change', which takes the place
    // of the offer.
    await page
      .getByRole('button', { name: /^bookmark, /, pressed: false })
      .first()
      .click();
    await page.getByText('Change', { exact: true }).waitFor();
    assert.equal(await offer.count(), 0);

    // The offer was gone a moment ago, so this waits for its return. One Tab must then reach its
    // button, and Enter opens the report.
    await offer.waitFor();
    await page.keyboard.press('Tab');
    await page.keyboard.press('Enter');
    await getOpened(page, name).first().waitFor();
  }));

test('who has gone on is told which saved item could not be loaded', () =>
  withNews({}, async ({ page, control }) => {
    // The same request as in the table, but it fails after the delay.
    await control('PUT', 'answers', [{ ...presses['a saved report']?.answer, delay, status: 500 }]);
    const name = await pressSaved('bookmarks/reports', 'report-name')(page);
    await untilHandIsFree(page);
    await openTab(page, 'news');
    await openArticle(page, 1);
    const notice = page.getByTestId('notification-view');
    // The message alone would not say what failed, so the notice has to contain the name of the
    // item as well.
    await notice.getByText(name).waitFor();
    await notice.getByText('There was an issue loading this data').waitFor();
  }));

test('the first list of a reader who has gone on is asked for in a notice', () =>
  withApp({}, async ({ page }) => {
    let answerNow = () => {};
    // A promise runs its function at once, so `answerNow` already releases the answer when the
    // route is set up; the empty function merely gives the variable a first value.
    const answer = new Promise<void>((resolve) => {
      answerNow = resolve;
    });
    // Set before the sign-in, so that even the first request for the bookmarks is held back.
    await page.route('**/configurations/bookmarks', async (route) => {
      await answer;
      await route.continue();
    });
    await signIn(page, 'news@example.com');
    await page.getByRole('button', { name: 'bookmark' }).first().click();
    await untilHandIsFree(page);
    await openTab(page, 'search');
    // The answer is released once the reader is at the search, so the name of the new list must be
    // asked for in a notice and not by a dialog.
    answerNow();
    await page.getByText('New List is ready').waitFor();
    assert.equal(await page.getByTestId('input-dialog-textfield').count(), 0);
    await page.getByText('Open', { exact: true }).click();
    await page.getByTestId('input-dialog-textfield').waitFor();
  }));

/**
 * One case of a list that is left while its rows are still on the way.
 */
type LeftList = {
  open: (page: Page) => Promise<unknown>;
  /** Looks elsewhere, and comes back. */
  look: (page: Page) => Promise<unknown>;
  /** The request for the rows: its path, and something that its body has. */
  path: string;
  /**
   * The source of a regular expression that is tested against the body. In the case of found news
   * the doubled backslash makes the star a literal one, and an empty string fits every body.
   */
  asks: string;
  row: string;
};

/**
 * Goes to the other tab and back to the list's own. The order matters, since the rows are looked
 * for on the screen where this ends.
 */
const lookAt = (other: string, own: string) => async (page: Page) => {
  for (const tab of [other, own]) {
    await openTab(page, tab);
    await untilHandIsFree(page);
  }
};

const search = (tab: string) => async (page: Page) => {
  await openTab(page, 'search');
  await turnTo(page, tab);
  await inFront(page, 'search-input').fill('*');
  await page.keyboard.press('Enter');
};

const openReports = async (page: Page) => {
  await openTab(page, 'menu');
  await pressId(/^reports-menu-button/)(page, '');
  await untilHandIsFree(page);
};

const openHeards = async (page: Page) => {
  await openTab(page, 'menu');
  // The steps are made first and run one after the other, as the entry 'Heards' is pressed after
  // the button of the menu.
  for (const step of [pressId(/^market-?activity-menu-button/i), press('Heards')]) {
    await step(page, '');
  }
  await untilHandIsFree(page);
};

const openTopic = (page: Page) => followLink(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');

const leftLists: Record<string, LeftList> = {
  'the latest news': {
    open: (page) => turnTo(page, 'allNews'),
    look: lookAt('search', 'news'),
    path: 'news/v1/search',
    asks: 'Market Commentary',
    row: 'news-item',
  },
  'the infographics': {
    open: (page) => turnTo(page, 'infographics'),
    look: lookAt('search', 'news'),
    path: 'news/v1/search',
    asks: 'Infographic',
    row: 'infographics-item',
  },
  'found news': {
    open: search('search/news'),
    look: lookAt('news', 'search'),
    path: 'news/v1/search',
    asks: '"query":"\\*',
    row: 'news-item',
  },
  'the reports of the menu': {
    open: openReports,
    // This list is opened from the menu, so coming back means opening it again, not just changing
    // the tab.
    async look(page) {
      await openTab(page, 'news');
      await openReports(page);
    },
    path: 'news/v1/search',
    asks: '"groupBy":"publication"',
    row: 'report-item',
  },
  'the heards of the menu': {
    open: openHeards,
    // As with the reports, the way back leads through the menu and opens the list a second time.
    async look(page) {
      await openTab(page, 'news');
      await openHeards(page);
    },
    path: 'search/heards',
    asks: 'Region',
    row: 'heard-item',
  },
  'the prices of another watchlist': {
    async open(page) {
      await openTab(page, 'watchlist');
      // Another watchlist has to be chosen and confirmed by 'Done'; its request is told from
      // others by a symbol in the body.
      await pressId('dropdown')(page, '');
      await pressId('watchlist-selection-item-Gas and power')(page, '');
      await press('Done')(page, '');
    },
    look: lookAt('news', 'watchlist'),
    path: 'symbol/search',
    asks: 'GEG137',
    row: 'price-value',
  },
  'the tabs of a topic': {
    open: openTopic,
    async look(page) {
      await openTab(page, 'news');
      // Closes the page.
      await openTab(page, 'menu');
      await openTopic(page);
    },
    path: 'topic-pages**',
    asks: '',
    row: 'topicPage/news',
  },
};

for (const [what, { open, look, path, asks, row }] of Object.entries(leftLists)) {
  test(`${what} come with the first answer, though the reader has looked elsewhere meanwhile`, () =>
    withNews({}, async (app) => {
      const { page } = app;
      // Waits before the route is set, so that requests from the start of the app are not counted
      // as the list's own.
      await untilQuiet(app);
      const requests: string[] = [];
      let answerNow = () => {};
      const answer = new Promise<void>((resolve) => (answerNow = resolve));
      await page.route(`**/${path}`, async (route) => {
        const body = route.request().postData() ?? '';
        // Requests to the same path for something else are passed on, so they neither count nor
        // wait.
        if (!new RegExp(asks).test(body)) return route.fallback();
        // The first request is held and later answered, while a second one stays open for good. If
        // the app dropped the first on leaving and asked again, the rows would not appear and the
        // test would fail.
        requests.push(body);
        // No other answer comes.
        if (requests.length > 1) return undefined;
        await answer;
        return route.continue();
      });
      await open(page);
      // The reader leaves only after the request has gone out; otherwise there would be no pending
      // answer to come back to.
      await eventually(() => assert.equal(requests.length, 1));
      // Looking away twice shows that the pending request outlasts repeated changes, not just the
      // first.
      await look(page);
      await look(page);
      answerNow();
      await inFront(page, row).waitFor();
    }));
}

const openPrices: Record<string, (page: Page) => Promise<unknown>> = {
  watchlist: (page) => openTab(page, 'watchlist'),
  search: search('search/prices'),
};

for (const [tab, open] of Object.entries(openPrices)) {
  test(`in the ${tab}, a price that moved while its reader was elsewhere replaces a late answer`, () =>
    withNews({}, async (app) => {
      const { page, control } = app;
      await untilQuiet(app);
      let answerNow = () => {};
      const late = new Promise<void>((resolve) => (answerNow = resolve));
      let symbol = '';
      // Gets the server's answer at once but passes it on late, so the page receives a price as it
      // was before the later move.
      const answer = async (route: Route) => {
        const response = await route.fetch();
        symbol = (await response.json()).Items[0].Symbol;
        await late;
        await route.fulfill({ response });
      };
      // Applies to a single request; a further search would be answered without being held.
      await page.route('**/symbol/search', answer, { times: 1 });
      await open(page);
      // The symbol is set once the server has answered, so the price published below is newer than
      // the one in the held answer.
      await eventually(() => assert.ok(symbol));

      await openTab(page, 'news');
      await untilHandIsFree(page);
      // The value is easy to recognise, and the current time marks it as newer than what the
      // search has found.
      const message = { symbol, value: '777.77', dateTime: new Date().toISOString() };
      await control('POST', 'realtime', { dataType: 'pricing', message });
      // An answer that comes sooner is as good as new.
      await setTimeout(2000);
      await openTab(page, tab);
      await untilHandIsFree(page);
      // The old answer arrives last, after the reader is back. If the last to arrive won, the old
      // price would stand and 777.77 would not be found.
      answerNow();
      await page.getByTestId('price-value').getByText('777.77').first().waitFor();
    }));
}
