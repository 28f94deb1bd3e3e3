import type { Page } from 'playwright-core';

import { signIn } from './harness';
import { byId, byText, openTopic, type Screen, screens, searchIn, widgetsOn } from './screens';
import { followLink as follow, openTab, pressId, turnTo } from './steps';

/** Screens of a single record or a form, in which nothing is listed. */
const unlisted = new Set([
  'news filters',
  'article',
  'price summary',
  'price details',
  'price rationale',
  'chat disclaimer',
]);

const found = (tab: string, testId: string): Screen => ({
  name: `found ${tab}`,
  open: searchIn(tab, 'crude'),
  content: byId(testId),
});
const ofTopic = (tab: string, testId: string): Screen => ({
  name: `${tab} of a topic`,
  // The tabs are those of the topic.
  answered: 'topic-pages',
  open: (page) => openTopic(page).then(() => turnTo(page, `topicPage/${tab}`)),
  content: byId(testId),
});
const linked = (name: string, link: string, testId: string): Screen => ({
  name,
  open: (page) => follow(page, link),
  content: byId(testId),
});
/** Searches in the picker of the open watchlist. */
export async function findPricesToAdd(page: Page, text: string) {
  await openTab(page, 'watchlist');
  await pressId('add-to-watchlist-button-icon')(page, '');
  await page.getByPlaceholder('Search for a price').filter({ visible: true }).last().fill(text);
  await page.keyboard.press('Enter');
}
const widget = (title: string, testId: string): Screen => ({
  name: `the widget ${title}`,
  answered: 'configurations/|route=%23tavrin/workspace',
  open: (page) =>
    widgetsOn('Markets', '')
      .open(page)
      .then(() => pressId(`expand-${title}`)(page, '')),
  content: (page) => page.getByTestId('widget-scene').getByTestId(testId),
});

/** The first list, with which the app opens. All others are opened from there. */
export const topNews: Screen = {
  name: 'top news',
  // All but the news.
  answered: '^(?!.*/news/)',
  open: signIn,
  content: byId('news-item'),
};

/** The lists of the app, and what else is read as a whole, such as the prices of a chart. */
// prettier-ignore
export const lists: Screen[] = [
  ...screens.slice(1).filter(({ name }) => !unlisted.has(name)),
  ...['commentary', 'rationale', 'spotlights', 'briefings', 'clientEvents'].map((tab) => found(tab, 'news-item')),
  ...['marketReports', 'researchReports', 'profiles'].map((tab) => found(tab, 'report-item')),
  found('infographics', 'infographics-item'),
  ofTopic('commentary', 'news-item'),
  ofTopic('news', 'news-item'),
  ofTopic('reports', 'report-item'),
  linked('briefings', 'briefings?keySector=Crude%20Oil', 'news-item'),
  linked('client events', 'clientEvents?keySector=LNG', 'news-item'),
  linked('reports of a sector', 'rptsSearch?keySector=Crude%20Oil', 'report-item'),
  linked('an archive', 'rptsSearch?path=archive&report=LNG%20Daily', 'report-item'),
  linked('profiles', 'profiles?keySector=Crude%20Oil', 'report-item'),
  {
    name: 'upstream data',
    open: (page) => openTab(page, 'menu').then(() => pressId(/^data-query-button/)(page, '')).then(() => turnTo(page, 'summary')),
    // Nobody has chosen any yet.
    content: byText('No Upstream Data available'),
  },
  {
    name: 'prices for a watchlist',
    // All but the prices.
    answered: '^(?!.*/symbol/search)',
    open: (page) => findPricesToAdd(page, 'crude'),
    content: byId('watchlist-search-symbol-reset'),
  },
  widget('Headlines', 'news-item'),
  widget('Heard today', 'heard-item'),
];
