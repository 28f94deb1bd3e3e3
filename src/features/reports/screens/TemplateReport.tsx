import { useDispatch } from 'react-redux';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { useClearState } from '@/hooks/useClearState';
import { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';

import { ReportsList } from '../components/ReportsList';
import { templateReportsSelectors } from '../selectors';
import {
  fetchTemplateReports,
  setDefaultState,
  setTemplateReportsFilters,
  updateTemplateReportsFacets,
} from '../slice';

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.TemplateReports]: { serviceLine: string; reportType?: string; title?: string };
  }
}

/** The reports of one service line. Each visit starts without filters. */
export function TemplateReport({ route }: ScreenProps<typeof MAIN_ROUTES.TemplateReports>) {
  const { serviceLine, reportType } = route.params;
  const dispatch = useDispatch();
  const place = { serviceLine, reportType };

  // If the app was closed on this screen, the filters of another service line may have been stored.
  useClearState(
    MAIN_ROUTES.TemplateReports,
    () => dispatch(setDefaultState()),
    JSON.stringify(place),
  );

  return (
    <ReportsList
      {...place}
      from="templateReports"
      handleLoad={(loadType) => dispatch(fetchTemplateReports(loadType, serviceLine, reportType))}
      selector={templateReportsSelectors}
      setReportsFilters={(change) => dispatch(setTemplateReportsFilters({ ...change, ...place }))}
      updateReportsFilters={(period) => dispatch(updateTemplateReportsFacets({ period, ...place }))}
    />
  );
}

export function getTemplateReportOptions(input: HeaderInput<typeof MAIN_ROUTES.TemplateReports>) {
  const { params } = input.route;
  const ownTitle = (params.reportType && params.title) || '';
  const title = ownTitle || t('reports.title');
  const right = (
    <FavoritePageIcon
      name={title}
      route={MAIN_ROUTES.TemplateReports}
      routeParams={params}
      subName={ownTitle || params.serviceLine}
    />
  );
  return createHeaderOptions(input, { title, right, hasShadow: true });
}
