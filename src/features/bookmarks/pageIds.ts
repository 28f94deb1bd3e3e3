import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import { getOwn } from '@/utils/getOwn';
import { text } from '@/utils/shape';

type PageParams = Readonly<Record<string, unknown>>;

const join = (...parts: unknown[]) => parts.flat().filter(Boolean).join('_');

/** The ids of pages whose route shows many lists: they say which one. */
const listIds: Record<string, (params: PageParams) => string> = {
  [MAIN_ROUTES.TemplateReports]: ({ serviceLine, reportType = '' }) =>
    `templateReport/${serviceLine}${reportType}`,
  [MAIN_ROUTES.AnalyticsReports]: ({ serviceLine, dataType }) =>
    isProfilesDataType(text.read(dataType))
      ? join(MENU_ROUTES.Profiles, serviceLine)
      : join('analyticsResearchReports', serviceLine),
  [MENU_ROUTES.AnalyticsResearch]: ({ serviceLine, commodity, geography }) =>
    join('Analytics & Research', serviceLine, commodity, geography),
  [MENU_ROUTES.Spotlights]: ({ from, sector }) => join(from, sector),
};

export type PageIdentity = { route: string; id?: string; routeParams?: PageParams };

/**
 * The id of a page. Older versions of the app gave some pages the same id, or one page several, so
 * where the params say what is listed, they count and not the id that was stored.
 */
export function getPageId({ route, id = '', routeParams }: PageIdentity): string {
  const getListId = routeParams && getOwn(listIds, route);
  // In links the commas are encoded; it is the same page.
  return (getListId ? getListId(routeParams) : id).replaceAll('%2C', ',');
}
