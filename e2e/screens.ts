import assert from 'node:assert/strict';
import type { Locator, Page } from 'playwright-core';

import { openArticle } from './harness';
import {
  followLink as follow,
  inFront,
  newestDay,
  openTab,
  pressAtBottom,
  turnTo,
  worded,
} from './steps';
import { eventually, readAtRest, untilStill } from './waits';

export type Screen = {
  name: string;
  /** Paths whose answers stay complete, because the screen could not be reached without them. */
  intact?: string;
  /** The same for when all other requests fail. */
  answered?: string;
  /** Opens the screen from the top news. */
  open: (page: Page) => Promise<unknown>;
  /** An element that exists when the screen has loaded. */
  content: (page: Page) => Locator;
};

const press = (page: Page, testId: string) => page.getByTestId(testId).last().click();
export const byId = (testId: string) => (page: Page) => page.getByTestId(testId);
export const byText = (text: string | RegExp) => (page: Page) => page.getByText(worded(text));

const openPrice = (page: Page, symbol = 'PCA123') => follow(page, `priceprofile?symbol=${symbol}`);
const template = (dataType: string) => (page: Page) =>
  follow(page, `analytics/time-series?sector=Crude%20Oil&datatype=${encodeURIComponent(dataType)}`);
const openMOC = (page: Page) => follow(page, 'landingpage?path=moc');
/** The tab is missing if its flag is missing. */
const mocTab = (tab: string) => async (page: Page) => {
  await openMOC(page);
  await page
    .getByTestId(/^moc\//)
    .first()
    .waitFor();
  if ((await page.getByTestId(`moc/${tab}`).count()) > 0) await press(page, `moc/${tab}`);
};
const priceTab = (name: string, tab: string, content: Screen['content']): Screen => ({
  name,
  // Tabs without content are not shown.
  answered: 'symbolPricing|search/rationale|news/v1/search',
  open: (page) => openPrice(page).then(() => press(page, `priceProfile/${tab}`)),
  content,
});

export const openTopic = (page: Page) => follow(page, 'topic?serviceline=Crude%20Oil&topic=Dubai');

export const searchIn = (tab: string, text: string) => async (page: Page) => {
  await openTab(page, 'search');
  await turnTo(page, `search/${tab}`);
  await inFront(page, 'search-input').fill(text);
  await page.keyboard.press('Enter');
};
const openReports = (page: Page) =>
  openTab(page, 'menu').then(() =>
    page
      .getByTestId(/^reports-menu-button/)
      .first()
      .click(),
  );

/** The cards get bad answers, but the workspace itself loads. */
export const widgetsOn = (name: string, text: string | RegExp): Screen => ({
  name: `widgets on ${name}`,
  intact: 'configurations/dashboard',
  answered: 'configurations/|route=%23tavrin/workspace',
  async open(page) {
    await follow(page, 'workspace');
    await waitFor(page.getByTestId('workspace-card'));
    await pressAtBottom(page, 'Open-menu', '[data-testid=sheet-panel]');
    await page.getByTestId('sheet-panel').getByText(name, { exact: true }).click();
    await page.getByTestId('sheet-panel').waitFor({ state: 'detached' });
  },
  content: (page) => page.getByTestId('workspace-card').getByText(worded(text)),
});

/** Goes back from page to page of an open sheet, and out of it. */
async function leaveSheet(page: Page) {
  const sheet = page.getByTestId('sheet-panel').filter({ visible: true });
  while ((await readAtRest(page, () => sheet.count())) > 0) {
    await page.keyboard.press('Escape');
    await untilStill(page);
  }
}

/** Returns to the top news from any screen or sheet. */
export async function showTopNews(page: Page) {
  // A form would wait, and come back with its screen.
  await leaveSheet(page);
  // The address must change each time, or the browser reports nothing.
  await follow(page, `news?at=${Date.now()}`);
  await page.getByTestId('sheet-panel').waitFor({ state: 'hidden' });
  await press(page, 'topNews');
  // The next link would be lost while the tab is still turning.
  await page.locator('[data-testid=topNews][aria-selected=true]').last().waitFor();
}

/** The screens that show data of the service. Each feature adds its own. */
// prettier-ignore
export const screens: Screen[] = [
  { name: 'top news', open: async () => {}, content: byId('news-item') },
  { name: 'all news', open: (page) => press(page, 'allNews'), content: byId('news-item') },
  { name: 'infographics', open: (page) => press(page, 'infographics'), content: byId('infographics-item') },
  { name: 'news filters', open: (page) => press(page, 'allNews').then(() => press(page, 'allNews-filter-button')), content: byText('Apply') },
  { name: 'article', open: (page) => openArticle(page, 0), content: (page) => page.getByRole('dialog').locator('iframe') },
  { name: 'spotlights', open: (page) => follow(page, 'spotlights?keySector=Crude%20Oil'), content: byId('news-item') },
  { name: 'price summary', open: openPrice, content: byId('price-profile-summary') },
  priceTab('price details', 'details', byText('Assessed Date')),
  priceTab('price rationale', 'rationale', byText(/assess/i)),
  priceTab('price commentary', 'commentary', byId('news-item')),
  { name: 'topic page', open: openTopic, content: (page) => page.getByTestId(/^(add-to-chart-button-icon|topic-page-empty)$/) },
  { name: 'market activity', open: openMOC, content: byId('header-date') },
  { name: 'closing prices', open: mocTab('price'), content: byId('header-date') },
  { name: 'positions', open: mocTab('position'), content: byId('header-date') },
  { name: 'heards', open: (page) => follow(page, 'landingpage?path=heards'), content: byId('heards-controller-button') },
  { name: 'watchlist', open: (page) => openTab(page, 'watchlist'), content: byId('dropdown') },
  { name: 'advanced chart', open: (page) => follow(page, 'advancedcharting'), content: byId('advanced-chart') },
  { name: 'forward curves', open: (page) => follow(page, 'forwardCurvesCharting'), content: byId('forward-curve-chart') },
  { name: 'saved items', open: (page) => follow(page, 'bookmarks'), content: byId('dropDownPicker') },
  { name: 'saved reports', open: (page) => follow(page, 'bookmarks').then(() => press(page, 'bookmarks/reports')), content: byId('report-name') },
  { name: 'saved searches', open: (page) => follow(page, 'bookmarks').then(() => press(page, 'bookmark/searches')), content: byId('search-name') },
  { name: 'alert feed', open: (page) => follow(page, 'alertfeed'), content: (page) => page.getByText(newestDay).first() },
  { name: 'alerts', open: (page) => follow(page, 'alertfeed').then(() => press(page, 'manage')), content: byId('alert-item-title') },
  { name: 'found prices', open: searchIn('prices', 'crude'), content: byId('Search-filter-button') },
  { name: 'found curves', open: searchIn('forwardCurves', 'crude'), content: byId('curve-item') },
  { name: 'found news', open: searchIn('news', 'crude'), content: byId('Search-filter-button') },
  { name: 'found data sets', open: searchIn('analytics', 'crude'), content: byId('analytics-item') },
  { name: 'research', open: (page) => follow(page, 'analyticsResearch?keySector=LNG'), content: byId('Topics') },
  { name: 'upcoming events', open: (page) => follow(page, 'clientEvents?keySector=LNG').then(() => press(page, 'Upcoming Events')), content: byId('event-item') },
  { name: 'subscriber notes', open: (page) => follow(page, 'subscriberNotes?keySector=Crude%20Oil'), content: byId('news-item') },
  { name: 'reports', open: openReports, content: byId('report-item') },
  { name: 'upstream documents', open: (page) => openReports(page).then(() => press(page, 'upstreamDocuments')), content: byText(/^Well Log$/i) },
  { name: 'chat disclaimer', open: (page) => openTab(page, 'menu').then(() => page.getByRole('button', { name: 'VaveZE' }).click()), content: byText(/Accept & ask|issue loading disclaimer/) },
  { name: 'workspace', open: (page) => follow(page, 'workspace'), content: byId('more-menu') },
  { name: 'written content', open: (page) => follow(page, 'workspace'), content: (page) => page.getByTestId('workspace-card').getByTestId('news-item').or(page.getByText(/^No (User Workspaces|Widgets)/)) },
  widgetsOn('Market on close', 'Market Maker'),
  widgetsOn('Fundamentals', /Datasets|数据集/),
  widgetsOn('Markets', /Description|说明|No Rows To Show|没有可显示的行/),
  { name: 'analytics template', open: template('Demand'), content: byId('analytic-template-data-item') },
  { name: 'trade flows', open: template('Flow Volume'), content: byId('Filter-button') },
  { name: 'map', open: (page) => openTab(page, 'menu').then(() => page.getByText(worded('Map Viewer')).last().click()), content: byId('Layers-button') },
  { name: 'menu', open: (page) => openTab(page, 'menu'), content: byText('Saved Items') },
];

const middle = screens.length / 2;
/** Two halves, so that tests can share the screens. */
export const halves = { first: screens.slice(0, middle), second: screens.slice(middle) };

/** Waits for the first visible match. */
export const waitFor = (locator: Locator) => locator.filter({ visible: true }).first().waitFor();

/**
 * Whether one of the elements is in the window and not covered. Other tabs are next to the window.
 */
export const isInFront = (locator: Locator) =>
  locator.evaluateAll((elements) =>
    elements.some((element) => {
      const { left, right, top, bottom } = element.getBoundingClientRect();
      const [x, y] = [Math.max(left, 0), Math.max(top, 0)];
      const [width, height] = [
        Math.min(right, window.innerWidth) - x,
        Math.min(bottom, window.innerHeight) - y,
      ];
      if (width <= 0 || height <= 0 || !element.checkVisibility({ opacityProperty: true }))
        return false;
      // The text of a card ignores presses, so what is below it counts.
      if (getComputedStyle(element).pointerEvents === 'none') return true;
      return [0.1, 0.5, 0.9].some((part) => {
        const front = document.elementFromPoint(x + part * width, y + part * height);
        return element.contains(front) || !!front?.contains(element);
      });
    }),
  );

/** Waits until the screen in front shows its content and has stopped loading. */
export const waitUntilSettled = (page: Page, expected: Locator) =>
  eventually(async () => {
    // The previous screen may still be visible at first.
    const [isShown, isLoading] = await readAtRest(page, async () => [
      await isInFront(expected),
      await isInFront(page.getByRole('progressbar')),
    ]);
    assert.ok(isShown, 'It does not show what is expected');
    assert.ok(!isLoading, 'It still loads');
  });

/**
 * Requests that always work: without a token and the right to use the app, there would be no
 * screens.
 */
export const NEEDED = 'gettoken|custom_pages';

/** Opens each screen in turn from the top news, and waits for its content. */
export async function visitScreens(
  page: Page,
  visited: Screen[],
  getExpected: (screen: Screen) => Locator,
  prepare?: (screen: Screen) => Promise<unknown>,
) {
  for (const screen of visited) {
    try {
      await showTopNews(page);
      await prepare?.(screen);
      await screen.open(page);
      await waitUntilSettled(page, getExpected(screen));
    } catch (cause) {
      throw new Error(`${screen.name} shows: ${await page.locator('body').innerText()}`, { cause });
    }
  }
}
