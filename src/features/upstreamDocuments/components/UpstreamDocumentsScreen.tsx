import { useEffect } from 'react';
import { useDispatch, useSelector } from 'react-redux';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import type { LoadType } from '@/constants/contentEnums';
import { fetchBookmarkedUpstreamDocuments } from '@/features/bookmarks/documents/slice';
import { FilteredList } from '@/features/reports/components/FilteredList';
import { useListInFront } from '@/hooks/useListInFront';
import { MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { getUserFlags } from '@/store/user/selectors';

import {
  fetchUpstreamDocuments,
  setUpstreamDocumentsFilters,
  updateUpstreamDocumentsFacets,
  upstreamDocumentsSelectors as selector,
} from '../slice';
import { UpstreamDocumentItem } from './UpstreamDocumentItem';
import { upstreamFilterSheet } from './upstreamFilterSheet';

type UpstreamDocumentsParams = { withTabBar?: boolean; fromScreen?: string };

declare module '@/hub/routes' {
  interface RouteParams {
    [MAIN_ROUTES.UpstreamDocument]: UpstreamDocumentsParams | undefined;
  }
}

/** The documents of wells. */
function UpstreamDocumentsList({ route }: { route: { params?: UpstreamDocumentsParams } }) {
  const dispatch = useDispatch();
  const { hasUpstreamDocumentsAccess: hasAccess } = useSelector(getUserFlags);
  const list = useSelector(selector.getStatus);
  const load = (loadType: LoadType) => dispatch(fetchUpstreamDocuments(loadType));

  useEffect(() => {
    if (hasAccess) dispatch(fetchBookmarkedUpstreamDocuments());
  }, [hasAccess, dispatch]);

  useListInFront({ getList: () => list, load, isOn: hasAccess });

  const openFilters = () => {
    const params: CommonFilterParams = {
      filterValuesSelector: selector.getReportsFilters,
      facetFilterValuesSelector: selector.getReportsFacetFilters,
      facetsSelector: selector.getReportsFacets,
      loadFacets: () => dispatch(updateUpstreamDocumentsFacets({})),
      ...upstreamFilterSheet,
      withHierarchy: true,
      from: MAIN_ROUTES.UpstreamDocument,
      onApplyFilters(change) {
        dispatch(setUpstreamDocumentsFilters(change));
        void trackAppFilterUsage({ location_name: 'UpstreamDocuments' });
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };

  return (
    <FilteredList
      onFilterPress={openFilters}
      onLoad={(loadType) => hasAccess && load(loadType)}
      renderCard={(item) => <UpstreamDocumentItem item={item} />}
      selector={selector}
      withTabBar={route.params?.withTabBar ?? false}
    />
  );
}

export const UpstreamDocumentsScreen = SafeAreaViewHOC(UpstreamDocumentsList);
