import { combineReducers } from '@reduxjs/toolkit';

import { savedCharts } from '../charts/slice';
import { savedDashboards } from '../dashboards/slice';
import { savedDocuments } from '../documents/slice';
import { activeGeoMapNameReducer, savedMaps } from '../maps/slice';
import { reportListReducer, savedReports } from '../reports/slice';
import { savedSearches, searchOrderReducer, searchSaveReducer } from '../searches/slice';
import { savedWorkspaces } from '../workspaces/slice';

/** The records of each kind, and the data about them that is only kept on the device. */
export const kindsReducer = combineReducers({
  reports: savedReports.reducer,
  reportList: reportListReducer,
  searches: savedSearches.reducer,
  searchOrder: searchOrderReducer,
  searchSave: searchSaveReducer,
  geoMaps: savedMaps.reducer,
  activeGeoMapName: activeGeoMapNameReducer,
  charts: savedCharts.reducer,
  dashboards: savedDashboards.reducer,
  workspaces: savedWorkspaces.reducer,
  upstreamDocuments: savedDocuments.reducer,
});
