import { useRoute } from '@react-navigation/native';
import { useStore } from 'react-redux';

import type { CommonFilterParams } from '@/components/filters/CommonFilterSheet';
import { SafeAreaViewHOC } from '@/components/screen/SafeAreaViewHOC';
import type { LoadType } from '@/constants/contentEnums';
import { useCreateAlertEnvironment } from '@/features/alerts/useCreateAlertEnvironment';
import { BOOKAMRK_PAGE_NAME_MAP } from '@/features/bookmarks/searches/pages';
import { useListInFront } from '@/hooks/useListInFront';
import { useOfflineModeInfo } from '@/hooks/useOfflineModeInfo';
import { COMMON_FILTERS, MAIN_ROUTES, Overlays } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { isProfilesDataType } from '@/records/reports/reportHelpers';
import type { ReportRecord } from '@/records/reports/types';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';

import type { ListSelectors } from '../listState';
import type { ReportsRoot } from '../selectors';
import type { FacetsRefresh, FilterChange, ListPlace } from '../types';
import { FilteredList } from './FilteredList';
import { OfflineReports } from './OfflineReports';
import { ReportItem } from './ReportItem';
import { savedReportsFilter } from './savedReportsFilter';

type ReportsListProps = Omit<ListPlace, 'dataType'> & {
  selector: ListSelectors<ReportRecord, ReportsRoot>;
  handleLoad: (loadType: LoadType) => void;
  /** Further values on which `handleLoad` depends: when they change, the list is loaded again. */
  loadInputs?: unknown;
  setReportsFilters: (change: FilterChange) => void;
  /** Loads the facets of the filter sheet anew. */
  updateReportsFilters: (period: FacetsRefresh['period']) => void;
  /**
   * Whether a change of the period clears the chosen facets. If this is false, they are not even
   * loaded anew.
   */
  resetFacetFilters?: boolean;
  from?: 'archiveReports' | 'templateReports' | 'analyticsReports';
  /** The data type of the list. */
  id?: string;
  withTabBar?: boolean;
};

const { Facets, Period, Custom, Keyword, FilterType, Geography } = COMMON_FILTERS;

function getFilterRows({ from, mainRoute, reportType }: ReportsListProps) {
  const isAnalytics = mainRoute === MAIN_ROUTES.AnalyticsReports;
  const typeFilter = isAnalytics || reportType ? [] : [FilterType];
  const typeFacet = isAnalytics ? [] : ['Report Type'];
  return {
    withFilters:
      from === 'archiveReports' ? [Facets, Period] : [Facets, ...typeFilter, Custom, Keyword],
    orderBy: ['Commodity', Geography, ...typeFacet, 'Content Type', 'Key Sector'],
  };
}

/** The screen behind every list of reports. Offline it shows the saved ones. */
function Reports(props: ReportsListProps) {
  const { selector, handleLoad, from, mainRoute, serviceLine, id, withTabBar = false } = props;
  const route = useRoute();
  const store = useStore<ReportsRoot>();
  const { isOfflineMode } = useOfflineModeInfo();

  useCreateAlertEnvironment({
    loadStateSelector: selector.getStatus,
    dataSelector: selector.getReportsData,
    loader: handleLoad,
  });

  useListInFront({
    getList: () => selector.getStatus(store.getState()),
    load: handleLoad,
    search: JSON.stringify([props.reportType, serviceLine, id, props.loadInputs]),
    isOn: !isOfflineMode,
  });

  const openFilters = () => {
    const params: CommonFilterParams = {
      ...getFilterRows(props),
      filterValuesSelector: selector.getReportsFilters,
      facetFilterValuesSelector: selector.getReportsFacetFilters,
      facetsSelector: selector.getReportsFacets,
      // Archives have none.
      loadFacets:
        from === 'archiveReports' ? undefined : ({ period }) => props.updateReportsFilters(period),
      customFilter: savedReportsFilter,
      withHierarchy: true,
      from,
      onApplyFilters(change) {
        props.setReportsFilters(change);
        void trackAppFilterUsage({
          location: from ?? route.name,
          location_name: mainRoute || BOOKAMRK_PAGE_NAME_MAP.All_Reports,
        });
      },
      onChangeFilter: {
        period(period: FacetsRefresh['period']) {
          if (props.resetFacetFilters !== false) props.updateReportsFilters(period);
          return { resetFacetFilters: props.resetFacetFilters };
        },
      },
    };
    NavigationService.getOverlayManager()?.show({ id: Overlays.CommonFilter, params });
  };

  const additionalInfo = id ? { id } : undefined;
  const renderCard = (item: ReportRecord) => (
    <ReportItem
      additionalInfo={additionalInfo}
      from={from}
      isFromAnalyticsResearch={props.isFromAnalyticsResearch}
      isFromProfiles={isProfilesDataType(id)}
      item={item}
      mainRoute={mainRoute}
      serviceLine={serviceLine}
    />
  );

  if (isOfflineMode) return <OfflineReports renderCard={renderCard} withTabBar={withTabBar} />;
  return (
    <FilteredList
      onFilterPress={openFilters}
      onLoad={handleLoad}
      renderCard={renderCard}
      selector={selector}
      withTabBar={withTabBar}
    />
  );
}

export const ReportsList = SafeAreaViewHOC(Reports);
