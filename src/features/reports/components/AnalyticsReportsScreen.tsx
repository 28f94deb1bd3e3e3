import { useRef } from 'react';
import { useDispatch } from 'react-redux';

import { LoadType } from '@/constants/contentEnums';
import { MAIN_ROUTES } from '@/hub/names';

import { createAnalyticsReportsSelectors, isResearchOrProfiles } from '../selectors';
import {
  fetchAnalyticsReports,
  setAnalyticsReportsFilters,
  updateAnalyticsReportsFacets,
} from '../slice';
import { ReportsList } from './ReportsList';

export type AnalyticsReportsParams = {
  /** The name of the list; for profiles it ends in "_profiles". */
  dataType: string;
  serviceLine: string;
  /** The list is a tab of the research page. */
  isFromAnalyticsResearch?: boolean;
  /** The subject of that page; the list starts with these values chosen. */
  commodity?: readonly string[];
  geography?: readonly string[];
};

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.AnalyticsReports]: AnalyticsReportsParams;
  }
}

/** The research reports or the profiles of one sector. */
export function AnalyticsReportsScreen({ route }: { route: { params: AnalyticsReportsParams } }) {
  const { dataType, serviceLine, isFromAnalyticsResearch = false } = route.params;
  const dispatch = useDispatch();
  const mainRoute = MAIN_ROUTES.AnalyticsReports;
  const place = { mainRoute, dataType, serviceLine, isFromAnalyticsResearch };
  const subject = {
    commodity: route.params.commodity?.join(','),
    geography: route.params.geography?.join(','),
  };
  const begun = useRef<string>(undefined);

  const load = (loadType: LoadType) => {
    // Only a visit begins with its subject. Later loads keep what the user has chosen since.
    const isBeginning = loadType === LoadType.Load && begun.current !== dataType;
    if (isBeginning) begun.current = dataType;
    dispatch(fetchAnalyticsReports({ loadType, ...place, ...(isBeginning && subject) }));
  };

  return (
    <ReportsList
      from="analyticsReports"
      handleLoad={load}
      id={dataType}
      isFromAnalyticsResearch={isFromAnalyticsResearch}
      loadInputs={subject}
      mainRoute={mainRoute}
      resetFacetFilters={!isResearchOrProfiles(place)}
      selector={createAnalyticsReportsSelectors(dataType)}
      serviceLine={serviceLine}
      setReportsFilters={(change) => dispatch(setAnalyticsReportsFilters({ ...change, ...place }))}
      updateReportsFilters={(period) =>
        dispatch(updateAnalyticsReportsFacets({ ...place, period }))
      }
      withTabBar={isFromAnalyticsResearch}
    />
  );
}
