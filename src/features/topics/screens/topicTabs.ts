import { LeftMenuItem } from '@/constants/LeftMenuItem';
import { TOPIC_PAGE_TABS } from '@/hub/names';
import type { UserFlags } from '@/store/user/userFlags';

const { Prices, Chart, Commentary, News, Reports } = TOPIC_PAGE_TABS;

type Facts = Pick<UserFlags, 'hasNews' | 'hasReports'> & {
  hasPrices?: boolean;
  showChart?: boolean;
  showNews: boolean;
  isNewsTabEnabled: boolean;
  isReportsTabEnabled: boolean;
};

/** Which tabs the menu of the page's service line allows, by its titles. */
export const getEnabledTopicTabFlags = (titles: readonly string[], isUserInChina: boolean) => ({
  isNewsTabEnabled: titles.includes(
    isUserInChina ? LeftMenuItem.INSIGHTS : LeftMenuItem.NEWS_AND_INSIGHTS,
  ),
  isReportsTabEnabled:
    titles.includes(LeftMenuItem.MARKET_REPORTS) ||
    titles.includes(LeftMenuItem.RESEARCH_REPORTS_AND_OUTLOOKS),
});

/** The tabs that the page, its current grid, the user's rights and the menu allow. */
export function getTopicTabs(facts: Facts) {
  const withNews = facts.showNews && facts.hasNews && facts.isNewsTabEnabled;
  const tabs = [
    [Prices, facts.hasPrices],
    [Chart, facts.hasPrices && facts.showChart],
    [Commentary, withNews],
    [News, withNews],
    [Reports, withNews && facts.hasReports && facts.isReportsTabEnabled],
  ] as const;
  return tabs.filter(([, isShown]) => isShown).map(([name]) => name);
}
