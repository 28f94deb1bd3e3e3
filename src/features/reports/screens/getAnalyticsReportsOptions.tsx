import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { MAIN_ROUTES, MENU_ROUTES } from '@/hub/names';
import { t } from '@/i18n/t';
import { isProfilesDataType } from '@/records/reports/reportHelpers';

export function getAnalyticsReportsOptions(
  input: HeaderInput<typeof MAIN_ROUTES.AnalyticsReports>,
) {
  const { params } = input.route;
  const isProfiles = isProfilesDataType(params.dataType);
  const page = isProfiles
    ? { name: t('reports.profiles.title'), isFromScreen: MENU_ROUTES.Profiles }
    : {
        name: t('reports.analyticsResearchReports.title'),
        isFromScreen: MENU_ROUTES.AnalyticsResearch,
      };
  return createHeaderOptions(input, {
    title: isProfiles ? page.name : t('reports.title'),
    right: <FavoritePageIcon {...page} route={MAIN_ROUTES.AnalyticsReports} routeParams={params} />,
    hasShadow: true,
  });
}
