import { useSelector } from 'react-redux';

import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { type FavoritesRoot, getFavoriteItems } from '@/features/bookmarks/favorites';
import { MAIN_ROUTES } from '@/hub/names';
import type { RouteParams } from '@/hub/routes';

type Params = RouteParams[typeof MAIN_ROUTES.TemplateReports];

/** Older versions put the title of the page into its id, so it is found by what it lists. */
const findSaved =
  ({ serviceLine, reportType = '' }: Params) =>
  (state: FavoritesRoot) =>
    getFavoriteItems(state).find(
      ({ route, routeParams }) =>
        route === MAIN_ROUTES.TemplateReports &&
        routeParams.serviceLine === serviceLine &&
        (routeParams.reportType ?? '') === reportType,
    );

type TemplateReportIconProps = {
  params: Params;
  name: string;
  subName: string;
};

/** Saves the reports of a service line, however their page was opened. */
export function TemplateReportIcon({ params, ...names }: TemplateReportIconProps) {
  const { serviceLine, reportType = '' } = params;
  const saved = useSelector(findSaved(params));
  return (
    <FavoritePageIcon
      {...names}
      id={saved?.id ?? `templateReport/${serviceLine}${reportType}`}
      route={MAIN_ROUTES.TemplateReports}
      routeParams={params}
    />
  );
}
