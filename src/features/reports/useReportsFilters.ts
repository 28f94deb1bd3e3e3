import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import { useFilterList } from '@/features/workspace/filters/useFilterList';
import type { WidgetData } from '@/features/workspace/types';
import { newsApi } from '@/records/articles/service';
import { hasFeatureLevelAccess } from '@/store/menu/selectors';
import { getPreferences } from '@/store/user/getPreferences';
import { UserPages } from '@/store/user/userPages';

import {
  getAppliedFiltersReports,
  getDefaultFacetFilters,
  getWidgetSearchFilters,
} from './widgetFilters';

const getProfilesAccess = hasFeatureLevelAccess([UserPages.profiles]);

function loadFacets(isProfilesEnabled: boolean) {
  const kinds = [ContentType.Package, ...(isProfilesEnabled ? [ContentType.Profile] : [])];
  return newsApi.getFacets({
    getHierarchy: true,
    searchText: `* AND contentType IN (${kinds.join(',')})`,
    facets: ['sector', 'commodity', 'geography', 'publication', 'subjectArea', 'frequency'],
    docType: ContentType.Package,
    period: AppConstants.DEFAULT_NEWS_PERIOD,
    useLegacyApi: true,
  });
}

/** The filter options of a reports widget, and the saved search of its tab. */
export function useReportsFilters({ filters }: WidgetData, archiveName?: string) {
  const isProfilesEnabled = Boolean(
    useSelector(getProfilesAccess)[UserPages.profiles]?.isFeatureEnabled,
  );
  const { data = [], isSettled } = useFilterList('reportsWidgetFilters', () =>
    loadFacets(isProfilesEnabled),
  );
  const defaultFacetFilters = getDefaultFacetFilters(data, isProfilesEnabled);
  const appliedFilters = getAppliedFiltersReports(
    filters,
    defaultFacetFilters,
    useSelector(getPreferences),
  );

  return {
    defaultFacetFilters,
    appliedFilters,
    search: getWidgetSearchFilters(appliedFilters, defaultFacetFilters, archiveName),
    isSettled,
    /** The facets are needed to know whether a saved choice contains all values. */
    isReady: isSettled || !filters,
  };
}
