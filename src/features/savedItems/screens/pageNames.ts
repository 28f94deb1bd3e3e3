import type { PageContentType } from '@/constants/contentEnums';
import { getMenuTitle } from '@/features/analyticsTemplates/titles';
import type { FavoritePage } from '@/features/bookmarks/favorites';
import { getReportsTitle } from '@/features/reports/titles';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import type { TextKey } from '@/i18n/textKeys';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import { getArchivedName } from '@/services/share/pageLinks';
import { getOwn } from '@/utils/getOwn';
import { text } from '@/utils/shape';

type GetName = (params: FavoritePage['routeParams']) => string | undefined;

const sectorPageTitles: Record<PageContentType, TextKey> = {
  Heards: 'commodityMarkets.headerTitles.Heards',
  SubscriptionNotice: 'commodityMarkets.headerTitles.Subscriber Notes',
  Tenders: 'commodityMarkets.headerTitles.Tenders',
  Botes: 'commodityMarkets.headerTitles.Botes',
};

/** What the app itself calls its pages. Without a name, it is one that the service has given. */
const ownNames: Record<string, GetName> = {
  [MAIN_ROUTES.Alerts]: () => t('alerts.title'),
  [MAIN_ROUTES.Heards]: () => t('heards.title'),
  [MAIN_ROUTES.Reports]: ({ reportType }) => getReportsTitle(text.read(reportType)),
  [MAIN_ROUTES.TemplateReports]: ({ reportType }) => (reportType ? undefined : getReportsTitle()),
  [MAIN_ROUTES.AnalyticsReports]: ({ dataType }) =>
    isProfilesDataType(text.read(dataType))
      ? t('reports.profiles.title')
      : t('reports.analyticsResearchReports.title'),
  [MAIN_ROUTES.ReportArchives](params) {
    const reportName = getArchivedName(params);
    return reportName && t('reports.archives', { reportName });
  },
  [MAIN_ROUTES.UpstreamDocument]: () => t('upstreamDocuments.title'),
  [MAIN_ROUTES.UpstreamData]: ({ dataSetId }) => (dataSetId ? undefined : t('upstreamData.title')),
  [MAIN_ROUTES.SearchTemplatePage]({ contentType }) {
    const title = getOwn(sectorPageTitles, text.read(contentType) ?? '');
    return title && t(title);
  },
  [MENU_ROUTES.AnalyticsResearch]({ commodity, geography }) {
    const subject = [commodity, geography].flat().filter(Boolean).join(', ');
    return [t('mainMenu.analyticsResearch'), subject].filter(Boolean).join(': ');
  },
  [MENU_ROUTES.AnalyticsTemplate]: ({ dataType }) => getMenuTitle(text.read(dataType) ?? ''),
  [MENU_ROUTES.ClientEvents]: () => t('mainMenu.clientEvents'),
};

/**
 * Their second name is no title: it is the sector, which all of its pages share, or the path, which
 * leaves no room for the name on a phone.
 */
const withoutSubName: readonly string[] = [
  MAIN_ROUTES.SearchTemplatePage,
  MENU_ROUTES.AnalyticsTemplate,
];

/** The page as it is called in the current language, whatever that was when the page was saved. */
export function withOwnName(page: FavoritePage): FavoritePage {
  const name = getOwn(ownNames, page.route)?.(page.routeParams) || page.name;
  return withoutSubName.includes(page.route) && name
    ? { ...page, name, subName: name }
    : { ...page, name };
}
