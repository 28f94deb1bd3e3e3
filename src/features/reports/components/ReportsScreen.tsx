import { useDispatch, useSelector } from 'react-redux';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { MAIN_ROUTES } from '@/hub/names';
import { getUserFlags } from '@/store/user/selectors';

import { createReportsSelectors } from '../selectors';
import { fetchReports, setReportsFilters, updateReportsFacets } from '../slice';
import { getReportsTitle } from '../titles';
import { ReportsList } from './ReportsList';

export type ReportsParams = {
  /** "Market Reports" or "Research Reports"; both unless given. */
  reportType?: string;
  withTabBar?: boolean;
  fromScreen?: string;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.Reports]: ReportsParams | undefined;
  }
}

/** The market reports, the research reports, or both. */
export function ReportsScreen({ route }: { route: { params?: ReportsParams } }) {
  const { reportType, withTabBar } = route.params ?? {};
  const dispatch = useDispatch();
  const { hasReports } = useSelector(getUserFlags);

  return (
    <ReportsList
      handleLoad={(loadType) => hasReports && dispatch(fetchReports(loadType, reportType))}
      loadInputs={hasReports}
      reportType={reportType}
      selector={createReportsSelectors(reportType)}
      setReportsFilters={(change) => dispatch(setReportsFilters({ ...change, reportType }))}
      updateReportsFilters={(period) => dispatch(updateReportsFacets({ period, reportType }))}
      withTabBar={withTabBar}
    />
  );
}

export function getReportsOptions(input: HeaderInput<typeof MAIN_ROUTES.Reports>) {
  const { params } = input.route;
  const title = getReportsTitle(params?.reportType);
  const right = (
    <FavoritePageIcon
      id={params?.reportType || 'allReports'}
      name={title}
      route={MAIN_ROUTES.Reports}
      routeParams={params}
    />
  );
  return createHeaderOptions(input, { title, right, hasShadow: true });
}
