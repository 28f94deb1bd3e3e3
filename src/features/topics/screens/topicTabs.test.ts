/*
 * Checks which tabs result from the page's facts, and which flags from the menu's titles.
 */
import { getEnabledTopicTabFlags, getTopicTabs } from './topicTabs';

const all = {
  hasPrices: true,
  showChart: true,
  showNews: true,
  hasNews: true,
  hasReports: true,
  isNewsTabEnabled: true,
  isReportsTabEnabled: true,
};

// Each case changes a few facts of `all`, so the tabs that vanish are due to those alone.
test.each([
  [{}, 'prices chart commentary news reports'],
  [{ hasPrices: false }, 'commentary news reports'],
  [{ hasNews: false }, 'prices chart'],
  [{ showChart: false, isReportsTabEnabled: false }, 'prices commentary news'],
])('with %j the tabs are: %s', (change, tabs) => {
  expect(
    getTopicTabs({ ...all, ...change })
      .join(' ')
      .replaceAll('topicPage/', ''),
  ).toBe(tabs);
});

test('users in China know the news of a service line by another title', () => {
  const read = (isInChina: boolean) =>
    Object.values(getEnabledTopicTabFlags(['News & Insights', 'Market Reports'], isInChina));
  // `Object.values` follows the order of definition: news first, then reports.
  expect([read(true), read(false)]).toEqual([
    [false, true],
    [true, true],
  ]);
});
