import { en } from './en';
import { entriesIn } from './entriesIn';
import type { TextGroup, TextKey } from './textKeys';
import type { Translation } from './translation';

/** What users in China read in plain English, whichever language they have chosen. */
const plainEnglish: (TextKey | TextGroup)[] = [
  'news.latestTitle',
  'news.promoContentTypeMessage',
  'alertsNews.noAlertMessage',

  'analyticsTemplate.noDataFound',
  'analyticsTemplate.emptyTitle',
  'analyticsTemplate.emptyMessage',
  'analyticsTemplate.menuOptions',
  'analyticsTemplate.notification',
  'analyticsTemplate.contextMenuOption.exportData',
  'analyticsTemplate.fnContextMenuOption',
  'analyticsTemplate.filter.reset',
  'analyticsTemplate.filter.select',
  'analyticsTemplate.filter.sector',
  'analyticsTemplate.filter.geography',
  'analyticsTemplate.filter.pit',
  'analyticsTemplate.filter.period',
  'analyticsTemplate.filter.uom',
  'analyticsTemplate.filter.currency',
  'analyticsTemplate.filter.frequency',
  'analyticsTemplate.filter.groupName',
  'analyticsTemplate.filter.productName',
  'analyticsTemplate.filter.pointInTime',
  'analyticsTemplate.selectionContent',
  'analyticsTemplate.deleteTabDialog',
  'analyticsTemplate.details',

  'userProfile',

  'contextMenuOptions.options',
  'contextMenuOptions.analyticTemplateFunMenu',
  'contextMenuOptions.watchlistTopMenu',
  'contextMenuOptions.pricePills',
  'contextMenuOptions.advancedChart.watchlist',
  'contextMenuOptions.advancedChart.showHistoricalData',
  'contextMenuOptions.advancedChart.createAlert',
  'contextMenuOptions.advancedChart.removeAlert',
  'contextMenuOptions.advancedChart.showChart',
  'contextMenuOptions.advancedChart.exportData',
  'contextMenuOptions.bookmarks.page',
  'contextMenuOptions.bookmarks.article',
  'contextMenuOptions.bookmarks.report',
  'contextMenuOptions.bookmarks.add',
  'contextMenuOptions.bookmarks.remove',
  'contextMenuOptions.bookmarks.share',
  'contextMenuOptions.bookmarks.alert',
];

const chinaWording: Translation = {
  'news.title': 'Insights',
  'news.topNewsTitle': 'Top insights',
  'news.allNewsTitle': 'All insights',

  'mainMenu.news': 'Insights',

  'bottomNavigationMenu.news': 'Insights',

  'newsDetails.relatedNews.title': 'Related Insights',

  'search.tabTitles.search/news': 'Insights',
  'search.news.searchPlaceholder': 'Search insights',

  'topicPage.tabLabels.topicPage/news': 'Insights',
  'topicPage.summary.newsTitle': 'Related Insights',
  'topicPage.news.emptyMessage': 'No Related Insights Available',

  'alerts.tabLabels.alerts/news': 'Insights',
  'alerts.digests.newsCount': 'Insights',
  'alerts.empty.messageAll': 'Start by creating an alert from Prices/Reports/Insights',
  'alerts.empty.messageNews': 'Start by creating an alert from Insights',

  'alertsNews.editNews': 'Edit Insights Alert Criteria',
  'alertsNews.placeholder': 'Insights Alert',
  'alertsNews.description': 'Enter a label for your Insights Alert',

  'alertFeed.tabLabels.alertFeed/news': 'Insights',

  'contextMenuOptions.pricePills.addBookmark': 'Add to Bookmarks',
  'contextMenuOptions.advancedChart.addBookmark': 'Add to Bookmarks',
  'contextMenuOptions.advancedChart.removeBookmark': 'Remove from Bookmarks',
  'contextMenuOptions.pricePills.removeBookmark': 'Remove from Bookmarks',

  'analyticsTemplate.tabLabels.Data': 'DATA',
  'analyticsTemplate.tabLabels.Chart': 'CHART',
};

/** English for users in China: the news are called insights, and saved items are bookmarks. */
export const enZh = { ...entriesIn(en, plainEnglish), ...chinaWording };
