import { combineReducers, type UnknownAction } from '@reduxjs/toolkit';

import { savedCharts } from '../charts/slice';
import { savedDashboards } from '../dashboards/slice';
import { savedDocuments } from '../documents/slice';
import { activeGeoMapNameReducer, savedMaps } from '../maps/slice';
import { closedReportsReducer, reportListReducer, savedReports } from '../reports/slice';
import { getSearchKey } from '../searches/savedSearch';
import { getSaveSearch } from '../searches/selectors';
import { savedSearches, searchOrderReducer } from '../searches/slice';
import { savedWorkspaces } from '../workspaces/slice';

const reduceKinds = combineReducers({
  reports: savedReports.reducer,
  reportList: reportListReducer,
  closedReports: closedReportsReducer,
  searches: savedSearches.reducer,
  searchOrder: searchOrderReducer,
  geoMaps: savedMaps.reducer,
  activeGeoMapName: activeGeoMapNameReducer,
  charts: savedCharts.reducer,
  dashboards: savedDashboards.reducer,
  workspaces: savedWorkspaces.reducer,
  upstreamDocuments: savedDocuments.reducer,
});

type Kinds = ReturnType<typeof reduceKinds>;

/** The records of each kind, and the data about them that is only kept on the device. */
export function kindsReducer(state: Kinds | undefined, action: UnknownAction): Kinds {
  const kinds = reduceKinds(state, action);
  const { fetchSuccess, settle } = savedSearches.actions;
  if (!fetchSuccess.match(action) && !settle.match(action)) return kinds;
  // The searches as they are shown, because the service does not know the user's last changes yet. One
  // that is being deleted keeps its place, in case that is refused.
  const root = { bookmarks: { kinds } };
  const shown = getSaveSearch(root).map(getSearchKey);
  const leaving = savedSearches.selectors
    .getChanges(root)
    .flatMap(({ change }) =>
      change.kind === 'delete' ? getSearchKey({ ...change, configKey: { name: change.page } }) : [],
    );
  const kept = kinds.searchOrder.filter((key) => shown.includes(key) || leaving.includes(key));
  return { ...kinds, searchOrder: [...new Set([...kept, ...shown])] };
}
