import { AppConstants } from '@/constants/appConstants';
import { SEARCH_TEMPLATES } from '@/features/commodityMenu/searchTemplates';
import {
  decode,
  getListFromURL,
  getParamFromURL,
  textAfter,
} from '@/features/commodityMenu/urlText';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { type RouteTarget, routeTo } from '@/hub/routes';
import { getDecodedTopicURL } from '@/services/share/topicEncoding';

import { getPageName } from './getPageName';
import { type LinkHandler, MissingContent } from './LinkHandler';
import { closeFront, openOverDashboard } from './overDashboard';

type PageRule = [text: string, getTarget: (path: string) => RouteTarget | null];

/** The pieces between the separators; none when the text has no separator. */
export function parseBookmarkUrlParameter(text: string, separator: string): string[] {
  const pieces = text.split(separator);
  return pieces.length > 1 ? pieces : [];
}

/** A value without the parameters behind it, such as those that a newsletter adds to its links. */
const endValue = (text: string) => text.replace(/&\w+=.*/, '');
/** Links encode a topic less than other values, and it may hold a percent sign. */
const readValue = (text: string) => getDecodedTopicURL(decode(endValue(text)));

/** The text after the mark, up to its next occurrence. */
function readAfter(path: string, mark: string) {
  const piece = parseBookmarkUrlParameter(path, mark)[1];
  return piece === undefined ? undefined : readValue(piece);
}

const readParameter = (path: string, name: string) => decodeURI(getParamFromURL(path, name));

/** A page that needs its sector. */
const withSector =
  (getTarget: (sector: string) => RouteTarget) =>
  (path: string): RouteTarget | null => {
    const sector = readAfter(path, 'keySector=');
    return sector === undefined ? null : getTarget(sector);
  };

const spotlights = (from: string) =>
  withSector((sector) => routeTo(MENU_ROUTES.Spotlights, { sector, from }));

function getArchive(path: string): RouteTarget {
  const ReportName = decode(getParamFromURL(path, 'report'));
  return ReportName
    ? routeTo(MAIN_ROUTES.ReportArchives, { item: { ReportName } })
    : routeTo(MAIN_ROUTES.Reports);
}

/** The research reports of a sector, as the menu opens them. */
const getResearchReports = withSector((sector) =>
  routeTo(MAIN_ROUTES.AnalyticsReports, {
    dataType: `Analytics_Research_${sector}`,
    serviceLine: sector,
  }),
);

function getUpstreamData(path: string): RouteTarget {
  const dataSetId = decode(getParamFromURL(path, 'dataSet'));
  return routeTo(MAIN_ROUTES.UpstreamData, dataSetId ? { dataSetId } : undefined);
}

function getTemplateReports(path: string): RouteTarget | null {
  if (getParamFromURL(path, 'type') === 'Analytics') return getResearchReports(path);
  const serviceLine = readAfter(path, 'rptsSearch?keySector=');
  if (serviceLine === undefined) return null;
  if (!path.includes('reportType')) return routeTo(MAIN_ROUTES.TemplateReports, { serviceLine });
  const reportType = readParameter(path, 'reportType');
  const isMarketReport = reportType === AppConstants.REPORT_TYPE.marketReports;
  return routeTo(MAIN_ROUTES.TemplateReports, {
    serviceLine,
    reportType,
    title: isMarketReport ? 'Market Report' : 'Research Reports & Outlooks',
  });
}

function getAnalyticsTemplate(path: string): RouteTarget | null {
  const isKeyed = /&(?:key|datatype)=[^&]*(?:priceforecast|doe)/i.test(path);
  const query = parseBookmarkUrlParameter(path, 'time-series?')[1] ?? '';
  const [head = '', type] = parseBookmarkUrlParameter(query, isKeyed ? '&key=' : '&datatype=');
  const sector = parseBookmarkUrlParameter(head, 'sector=')[1];
  if (type === undefined || sector === undefined) return null;

  const serviceLine = readValue(sector);
  const dataType = endValue(type) === 'doe' ? 'Doe' : readValue(type);
  return routeTo(MENU_ROUTES.AnalyticsTemplate, { serviceLine, dataType, title: serviceLine });
}

function getSearchTemplate(path: string): RouteTarget | null {
  const page = parseBookmarkUrlParameter(path, 'tavrin/')[1] ?? '';
  const [pageName, query] = parseBookmarkUrlParameter(page, '?');
  const template = SEARCH_TEMPLATES.find(({ urlPattern }) =>
    path.toLowerCase().includes(urlPattern.toLowerCase()),
  );
  if (query === undefined || !template) return null;

  const titles: Record<string, string> = {
    '#tavrin/subscriberNotes': AppConstants.SUBSCRIBER_NOTES,
    '#tavrin/bot': 'Bids,Offers,Trades',
  };
  return routeTo(MAIN_ROUTES.SearchTemplatePage, {
    ...template.params,
    title: titles[template.urlPattern] ?? pageName,
    keySector: decode(endValue(query.split('keySector=')[1] ?? '')),
  });
}

function getTopicPage(path: string): RouteTarget | null {
  const query = parseBookmarkUrlParameter(path, 'topic?')[1] ?? '';
  const [head = '', topic] = parseBookmarkUrlParameter(query, '&topic=');
  const serviceline = parseBookmarkUrlParameter(head, 'serviceline=')[1];
  if (topic === undefined || serviceline === undefined) return null;

  const commodity = readValue(topic);
  const menuServiceLine = textAfter(path, '&menuServiceLine=');
  return routeTo(MAIN_ROUTES.TopicPage, {
    serviceline: readValue(serviceline),
    commodity,
    Title: commodity,
    menuServiceLine: menuServiceLine && readValue(menuServiceLine),
  });
}

/** The rules for pages, by a part of their address; the first match counts. */
const rules: PageRule[] = [
  ['path=moc', () => routeTo(MAIN_ROUTES.MOC)],
  ['path=heards', () => routeTo(MAIN_ROUTES.Heards)],
  ['path=archive', getArchive],
  ['tavrin/query', getUpstreamData],
  ['rptsSearch?keySector', getTemplateReports],
  [
    'rptsSearch',
    (path) =>
      path.includes('reportType')
        ? routeTo(MAIN_ROUTES.Reports, { reportType: readParameter(path, 'reportType') })
        : routeTo(MAIN_ROUTES.Reports),
  ],
  ['alerts', () => routeTo(MAIN_ROUTES.Alerts)],
  ['advancedcharting', () => routeTo(MAIN_ROUTES.AdvancedCharting)],
  ['forwardCurvesCharting', () => routeTo(MAIN_ROUTES.ForwardCurvesCharting)],
  [
    'profiles',
    withSector((sector) =>
      routeTo(MAIN_ROUTES.AnalyticsReports, {
        dataType: `${sector}${AppConstants.PROFILES}`,
        serviceLine: sector,
      }),
    ),
  ],
  ['clientEvents', withSector((serviceLine) => routeTo(MENU_ROUTES.ClientEvents, { serviceLine }))],
  ['briefings', spotlights(MENU_ROUTES.Briefings)],
  ['spotlights', spotlights(MENU_ROUTES.Spotlights)],
  [
    'analyticsResearch',
    (path) => {
      const serviceLine = readAfter(path, 'analyticsResearch?keySector=');
      if (serviceLine === undefined) return null;
      return routeTo(MENU_ROUTES.AnalyticsResearch, {
        serviceLine,
        commodity: getListFromURL(path, 'commodity'),
        geography: getListFromURL(path, 'geography'),
        title: serviceLine,
      });
    },
  ],
  ['time-series', getAnalyticsTemplate],
  ['keySector', getSearchTemplate],
  ['topic', getTopicPage],
  ['bookmarks', () => routeTo(MAIN_ROUTES.Bookmarks)],
];

/** A page of the app, named by a whole link or by the page's key alone. */
export class BookmarkPageLinkHandler implements LinkHandler {
  readonly id = 'bookmark-page-handler';

  constructor(readonly path: string) {}

  /** Null if the link lacks what its page needs; undefined for the dashboard itself. */
  get page() {
    const name = getPageName(this.path);
    const getTarget = rules.find(([text]) => name.includes(text))?.[1];
    return getTarget?.(this.path);
  }

  handle = async () => {
    const { page } = this;
    if (page === null) throw new MissingContent();
    closeFront();
    if (page) openOverDashboard(...page);
  };

  handleInAppPreview = async () => {};
}
