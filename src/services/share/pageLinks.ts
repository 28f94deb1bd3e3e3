import { PageContentType } from '@/constants/contentEnums';
import { MAIN_ROUTES, MENU_ROUTES, SEARCH_ROUTES } from '@/hub/names';
import { record, text } from '@/utils/shape';

import { getEncodedTopicURL } from './topicEncoding';
import { getWebLink } from './webLinks';

/** A screen of the app that has a page in the web app. */
export type SharedPage = {
  route: string;
  routeParams?: Readonly<Record<string, unknown>>;
  id?: string;
  name?: string;
  /** The route from which the screen was opened. */
  fromScreen?: string;
};

type ArchivedReport = { ReportName?: string; ReportTitle?: string; name?: string };

type PageValues = {
  item: SharedPage;
  /** A route parameter as text; empty when the screen has none of that name. */
  param: (name: string) => string;
  /** The same, encoded for a topic or as a component of an address. */
  topic: (name: string) => string;
  component: (name: string) => string;
};

function getTopicRoute({ param, topic }: PageValues) {
  const menu = param('menuServiceLine') && `&menuServiceLine=${topic('menuServiceLine')}`;
  return `topic?serviceline=${topic('serviceline')}&topic=${topic('commodity')}${menu}`;
}

function getSearchTemplateRoute({ param, component }: PageValues) {
  const contentType = param('contentType');
  const pages: Record<string, string> = {
    [PageContentType.Botes]: 'bot',
    [PageContentType.SubscriberNotes]: 'subscriberNotes',
  };
  const known = Object.keys(pages).find((type) => contentType.includes(type));
  return `${known ? pages[known] : contentType}?keySector=${component('keySector')}`;
}

function getTimeSeriesRoute({ param, component }: PageValues) {
  const hasKey = ['priceforecast_altview', 'doe'].includes(param('dataType').toLowerCase());
  const name = hasKey ? 'key' : 'datatype';
  return `analytics/time-series?sector=${component('serviceLine')}&${name}=${component('dataType')}`;
}

function getResearchRoute({ param, component }: PageValues) {
  const parts = ['commodity', 'geography']
    .filter(param)
    .map((name) => `&${name}=${component(name)}`);
  return `analyticsResearch?keySector=${component('serviceLine')}${parts.join('')}`;
}

const getReportsRoute = ({ param, topic }: PageValues) =>
  param('reportType') ? `rptsSearch?reportType=${topic('reportType')}` : 'rptsSearch?type=Reports';

function getTemplateReportsRoute({ param, topic }: PageValues) {
  const reportType = param('reportType') && `&reportType=${topic('reportType')}`;
  return `rptsSearch?keySector=${topic('serviceLine')}${reportType}`;
}

/** A report is known by its name, which all its issues have. */
export function getArchivedName({ item }: NonNullable<SharedPage['routeParams']>) {
  const { ReportName, ReportTitle, name } =
    record<ArchivedReport>({ ReportName: text, ReportTitle: text, name: text }).read(item) ?? {};
  return ReportName || ReportTitle || name;
}

function getArchiveRoute({ item: { routeParams = {} } }: PageValues) {
  const report = getArchivedName(routeParams);
  return `rptsSearch?path=archive${report ? `&report=${encodeURIComponent(report)}` : ''}`;
}

function getUpstreamRoute({ param, component }: PageValues) {
  return param('dataSetId') ? `query?dataSet=${component('dataSetId')}` : 'query';
}

const getProfilesRoute = ({ component }: PageValues) =>
  `profiles?keySector=${component('serviceLine')}`;

/**
 * What follows "#tavrin/" in the link of each screen. Other screens share the front page of the web
 * app.
 */
const pageRoutes: Record<string, (values: PageValues) => string> = {
  [MENU_ROUTES.CommodityMarkets]: getTopicRoute,
  [MENU_ROUTES.ServiceLineMenu]: getTopicRoute,
  [MAIN_ROUTES.TopicPage]: getTopicRoute,
  [MAIN_ROUTES.SearchTemplatePage]: getSearchTemplateRoute,
  [MAIN_ROUTES.Alerts]: () => 'alerts',
  [MENU_ROUTES.AnalyticsTemplate]: getTimeSeriesRoute,
  [MAIN_ROUTES.Dashboard]: () => 'dashboard',
  [MENU_ROUTES.MarketActivity]: () => 'dashboard',
  [MAIN_ROUTES.MOC]: () => 'landingpage?path=moc',
  [MAIN_ROUTES.Heards]: () => 'landingpage?path=heards',
  [MAIN_ROUTES.ReportArchives]: getArchiveRoute,
  [MAIN_ROUTES.Reports]: getReportsRoute,
  [MAIN_ROUTES.TemplateReports]: getTemplateReportsRoute,
  [MAIN_ROUTES.AdvancedCharting]: () => 'advancedcharting',
  [MAIN_ROUTES.ForwardCurvesCharting]: () => 'forwardCurvesCharting',
  [MENU_ROUTES.AnalyticsResearch]: getResearchRoute,
  [SEARCH_ROUTES.SearchPriceProfile]: ({ item }) => `priceprofile?symbol=${item.id ?? ''}`,
  [MAIN_ROUTES.UpstreamData]: getUpstreamRoute,
  [MENU_ROUTES.ClientEvents]: ({ component }) =>
    `clientEvents?keySector=${component('serviceLine')}`,
  [MAIN_ROUTES.AnalyticsReports]: (values) =>
    values.item.fromScreen === MENU_ROUTES.Profiles
      ? getProfilesRoute(values)
      : `rptsSearch?keySector=${values.component('serviceLine')}&type=Analytics`,
  [MENU_ROUTES.Spotlights]: ({ item, component }) =>
    `${item.name === MENU_ROUTES.Briefings ? 'briefings' : 'spotlights'}?keySector=${component('sector')}`,
};

export function getPageLink(item: SharedPage): string {
  const param = (name: string) => String(item.routeParams?.[name] ?? '');
  const values: PageValues = {
    item,
    param,
    topic: (name) => getEncodedTopicURL(param(name)),
    component: (name) => encodeURIComponent(param(name)),
  };
  const isProfiles =
    item.route !== MAIN_ROUTES.ReportArchives && param('dataType').includes('profiles');
  const getRoute = isProfiles ? getProfilesRoute : pageRoutes[item.route];
  return getWebLink(`tavrin/${getRoute?.(values) ?? ''}`);
}
