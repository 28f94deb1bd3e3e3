import { configService } from '@/config/configService';
import { AppConstants } from '@/constants/appConstants';
import { LeftMenuItem } from '@/constants/LeftMenuItem';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import type { RouteName, RouteParams } from '@/hub/routes';
import { tIn } from '@/i18n/t';
import { UserPages } from '@/store/user/userPages';
import { convertToPascalAnalytics } from '@/utils/texts';

import type { MenuItem } from './menuItem';
import { SEARCH_TEMPLATES } from './searchTemplates';
import { getSector } from './sectors';
import { decode, getListFromURL, getParamFromURL, textAfter } from './urlText';

/** Null when the entry lacks what the screen needs; it then opens on the web platform. */
type Params<Name extends RouteName> = RouteParams[Name] | null;

/** The app's own screen for a menu entry. */
export type NativeRoute = { screenName: RouteName; screenParams: object };

type UrlRule = {
  [Name in RouteName]: {
    matches: (item: MenuItem) => boolean;
    screenName: Name;
    getParams: (item: MenuItem) => Params<Name>;
  };
}[RouteName];

const leadsTo =
  (text: string) =>
  ({ Url }: MenuItem) =>
    Url?.includes(text) ?? false;

/** The sector that an address names, up to its content types. */
function getKeySector({ Url }: MenuItem) {
  const sector = textAfter(Url, 'keySector=')?.split('&contentType=')[0];
  return sector === undefined ? undefined : decode(sector);
}

function getAnalyticsTemplateParams({
  Url = '',
  Title,
}: MenuItem): Params<typeof MENU_ROUTES.AnalyticsTemplate> {
  const separator = ['key', 'Key'].find((name) => Url.includes(name)) ?? 'datatype';
  const pieces = textAfter(Url, 'sector=')?.split(`&${separator}=`) ?? [];
  const [serviceLine, rawType] = pieces;
  if (serviceLine === undefined || rawType === undefined || pieces.length > 2) return null;

  const type = decode(rawType);
  return {
    dataType:
      type.toLowerCase() === 'priceforecast_altview' ? rawType : convertToPascalAnalytics(type),
    serviceLine: decode(serviceLine),
    title: Title,
  };
}

function getAnalyticsResearchParams({
  Url,
  Title,
}: MenuItem): Params<typeof MENU_ROUTES.AnalyticsResearch> {
  const query = textAfter(Url, 'keySector=') ?? '';
  const keySector = decode(query.split('&')[0] ?? '');
  if (!keySector) return null;

  return {
    serviceLine: getSector(keySector),
    commodity: getListFromURL(query, 'commodity'),
    geography: getListFromURL(query, 'geography'),
    title: Title,
  };
}

function getSpotlightsParams(item: MenuItem): Params<typeof MENU_ROUTES.Spotlights> {
  const keySector = getKeySector(item);
  if (keySector === undefined) return null;
  return { sector: getSector(keySector), from: item.Title };
}

const isAnalyticsReport = (item: MenuItem) =>
  leadsTo('type=Analytics')(item) || item.code === UserPages.analyticsReport;

const getTemplateReportsParams = ({
  Url = '',
  Title,
  KeySector,
}: MenuItem): Params<typeof MAIN_ROUTES.TemplateReports> =>
  KeySector
    ? {
        serviceLine: getSector(KeySector),
        reportType: decode(getParamFromURL(Url, 'reportType')) || undefined,
        title: Title,
      }
    : null;

const getAnalyticsReportsParams = ({
  Parent,
  KeySector = 'Reports',
}: MenuItem): Params<typeof MAIN_ROUTES.AnalyticsReports> => ({
  dataType: `${Parent?.Parent ? 'Commodity_Markets_' : 'Analytics_Research_'}${KeySector}`,
  serviceLine: getSector(KeySector),
});

function getProfilesParams({
  Url,
  KeySector,
}: MenuItem): Params<typeof MAIN_ROUTES.AnalyticsReports> {
  const keySector = KeySector ?? decode(textAfter(textAfter(Url, '?'), 'keySector=') ?? '');
  if (!keySector) return null;
  return { dataType: `${keySector}${AppConstants.PROFILES}`, serviceLine: getSector(keySector) };
}

function getSearchTemplateParams({
  Url,
  Title,
  KeySector,
}: MenuItem): Params<typeof MAIN_ROUTES.SearchTemplatePage> {
  const template = SEARCH_TEMPLATES.find(({ urlPattern }) => Url?.includes(urlPattern));
  if (!KeySector || !template) return null;

  const { SUBSCRIBER_NOTES, HEARDS } = AppConstants;
  const hasOwnTitle = Title === SUBSCRIBER_NOTES || Title === HEARDS;
  return {
    ...template.params,
    title: hasOwnTitle ? tIn('commodityMarkets.headerTitles', Title) : Title,
    keySector: getSector(KeySector),
  };
}

function getClientEventsParams(item: MenuItem): Params<typeof MENU_ROUTES.ClientEvents> {
  const keySector = getKeySector(item);
  if (keySector === undefined) return null;
  const sector = getSector(keySector);
  return { sector, serviceLine: getSector(sector), from: item.Title };
}

/** The web platform lays out the pages of these titles for phones itself. */
const isResponsive = ({ Title }: MenuItem) =>
  Title !== 'Trade Flows' &&
  Title !== 'Supply Risk' &&
  (configService.getAnalyticsTemplateResponsiveZeltPlus()?.includes(Title) ?? false);

const rulesOfLaidOutPages: UrlRule[] = [
  {
    matches: leadsTo('#tavrin/analytics/time-series'),
    screenName: MENU_ROUTES.AnalyticsTemplate,
    getParams: getAnalyticsTemplateParams,
  },
  {
    matches: leadsTo('#tavrin/topic'),
    screenName: MAIN_ROUTES.TopicPage,
    getParams: ({
      ServiceLine,
      Topic,
      Commodity,
      Title,
      MenuServiceLine,
    }): Params<typeof MAIN_ROUTES.TopicPage> => {
      const commodity = Topic ?? Commodity;
      return ServiceLine && commodity
        ? { serviceline: ServiceLine, commodity, Title, menuServiceLine: MenuServiceLine }
        : null;
    },
  },
  {
    matches: leadsTo('#tavrin/forwardCurvesCharting'),
    screenName: MAIN_ROUTES.ForwardCurvesCharting,
    getParams: () => undefined,
  },
  {
    matches: leadsTo('#tavrin/powerbi'),
    screenName: MAIN_ROUTES.PowerBIPage,
    getParams: ({ DashboardName, Title, Parent, Url }): Params<typeof MAIN_ROUTES.PowerBIPage> =>
      DashboardName
        ? {
            dashboardName: DashboardName,
            Title,
            bookmarkName: Parent ? `${Parent.Title} ${Title}` : Title,
            url: Url,
          }
        : null,
  },
  {
    matches: leadsTo('#tavrin/analyticsResearch'),
    screenName: MENU_ROUTES.AnalyticsResearch,
    getParams: getAnalyticsResearchParams,
  },
  {
    matches: leadsTo('#tavrin/quicksight'),
    screenName: MAIN_ROUTES.QuicksightPage,
    getParams: ({ ServiceLine, Topic, Title, Url }): Params<typeof MAIN_ROUTES.QuicksightPage> =>
      ServiceLine && Topic
        ? {
            serviceLine: ServiceLine,
            topic: Topic,
            Title,
            bookmarkName: `${ServiceLine}_${Topic}`,
            url: Url,
          }
        : null,
  },
  {
    matches: leadsTo('#tavrinCrude/PeriodicTableOfOil'),
    screenName: MAIN_ROUTES.PeriodicTablePage,
    getParams: ({ Title }): Params<typeof MAIN_ROUTES.PeriodicTablePage> => ({ Title }),
  },
];

const rules: UrlRule[] = [
  {
    matches: ({ Title, code }) =>
      ['Spotlights', 'Briefings'].includes(Title) ||
      ['crude__spotlights', 'crude__briefings_plus'].includes(code),
    screenName: MENU_ROUTES.Spotlights,
    getParams: getSpotlightsParams,
  },
  {
    matches: (item) => leadsTo('#tavrin/rptsSearch')(item) && !isAnalyticsReport(item),
    screenName: MAIN_ROUTES.TemplateReports,
    getParams: getTemplateReportsParams,
  },
  {
    matches: leadsTo('#tavrin/rptsSearch'),
    screenName: MAIN_ROUTES.AnalyticsReports,
    getParams: getAnalyticsReportsParams,
  },
  {
    matches: leadsTo('#tavrin/profiles'),
    screenName: MAIN_ROUTES.AnalyticsReports,
    getParams: getProfilesParams,
  },
  {
    matches: ({ Title }) =>
      Title === LeftMenuItem.CLIENT_EVENTS &&
      Boolean(configService.featureFlags.getValue('fflag_tavrin_mobile_client_event')),
    screenName: MENU_ROUTES.ClientEvents,
    getParams: getClientEventsParams,
  },
  {
    matches: () => true,
    screenName: MAIN_ROUTES.SearchTemplatePage,
    getParams: getSearchTemplateParams,
  },
];

/** The screen behind an entry's address, or null when only the web platform has one. */
export function parseMenuUrl(item: MenuItem): NativeRoute | null {
  const rule = [...(isResponsive(item) ? [] : rulesOfLaidOutPages), ...rules].find(({ matches }) =>
    matches(item),
  );
  const screenParams = rule?.getParams(item);
  if (!rule || screenParams === null) return null;
  return { screenName: rule.screenName, screenParams: screenParams ?? {} };
}
