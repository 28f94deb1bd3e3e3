import { useEffect, useState } from 'react';
import { useDispatch } from 'react-redux';

import { createHeaderOptions } from '@/components/screen/createHeaderOptions';
import type { HeaderInput } from '@/components/screen/headerTypes';
import { FavoritePageIcon } from '@/features/bookmarks/components/FavoritePageIcon';
import { useClearState } from '@/hooks/useClearState';
import { MAIN_ROUTES } from '@/hub/names';
import type { ScreenProps } from '@/hub/routes';
import { t } from '@/i18n/t';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import type { ReportRecord } from '@/records/reports/types';

import { ReportsList } from '../components/ReportsList';
import type { ReportPlace } from '../menus/ReportsContextMenuOptions';
import { archiveReportsSelectors, getArchiveFilters, isResearchOrProfiles } from '../selectors';
import {
  fetchArchiveReports,
  resetArchiveReports,
  setArchiveReportsFilters,
  setCurrentArchiveReport,
  updateAnalyticsReportsFacets,
} from '../slice';

type ArchiveParams = ReportPlace & {
  item: ReportRecord & { name?: string };
  reportType?: string;
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.ReportArchives]: ArchiveParams;
  }
}

const getReportName = ({ item }: ArchiveParams) =>
  item.ReportName || item.ReportTitle || item.name || '';

/** The past issues of one report. */
export function ReportArchivesScreen({
  route: { params },
}: ScreenProps<typeof MAIN_ROUTES.ReportArchives>) {
  const { mainRoute, serviceLine, isFromAllReports, isFromAnalyticsResearch, dataType } = params;
  const dispatch = useDispatch();
  const place = { mainRoute, serviceLine, isFromAnalyticsResearch, dataType };
  const name = getReportName(params);
  const visit = useVisit(params);

  useClearState(MAIN_ROUTES.ReportArchives, () => dispatch(resetArchiveReports()), params);
  useEffect(() => {
    dispatch(setCurrentArchiveReport({ ReportName: name }));
  }, [dispatch, name, params]);

  return (
    <ReportsList
      from="archiveReports"
      handleLoad={(loadType) =>
        dispatch(
          fetchArchiveReports(
            loadType,
            mainRoute,
            serviceLine,
            isFromAllReports,
            isFromAnalyticsResearch,
            dataType,
          ),
        )
      }
      id={dataType}
      isFromAnalyticsResearch={isFromAnalyticsResearch}
      key={visit}
      mainRoute={mainRoute}
      resetFacetFilters={!isResearchOrProfiles(place)}
      selector={{ ...archiveReportsSelectors, getReportsFilters: getArchiveFilters(place) }}
      serviceLine={serviceLine}
      setReportsFilters={(change) => dispatch(setArchiveReportsFilters({ ...change, ...place }))}
      updateReportsFilters={(period) =>
        dispatch(updateAnalyticsReportsFacets({ ...place, period }))
      }
    />
  );
}

/**
 * Counts how often the screen was opened again while it was there; each time its list starts over.
 */
function useVisit(params: ArchiveParams) {
  const [visit, setVisit] = useState({ params, count: 0 });
  if (visit.params !== params) setVisit({ params, count: visit.count + 1 });
  return visit.count;
}

export function getReportArchivesOptions(input: HeaderInput<typeof MAIN_ROUTES.ReportArchives>) {
  const { params } = input.route;
  const reportName = getReportName(params);
  const shownName = (isProfilesDataType(params.dataType) && params.item.ReportTitle) || reportName;
  const right = (
    <FavoritePageIcon
      id={`${MAIN_ROUTES.ReportArchives}: ${reportName}`}
      name={t('reports.archives', { reportName })}
      route={MAIN_ROUTES.ReportArchives}
      routeParams={params}
    />
  );
  return createHeaderOptions(input, {
    title: t('contextMenuOptions.reports.archives', { reportName: shownName }),
    right,
    hasShadow: true,
  });
}
