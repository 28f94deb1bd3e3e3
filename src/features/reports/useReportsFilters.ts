import { useSelector } from 'react-redux';

import { AppConstants } from '@/constants/appConstants';
import { ContentType } from '@/constants/contentEnums';
import { toMissingFacets } from '@/features/workspace/filters/facets';
import { useFilterList } from '@/features/workspace/filters/useFilterList';
import type { WidgetData } from '@/features/workspace/types';
import { newsApi } from '@/records/articles/service';
import { hasFeatureLevelAccess } from '@/store/menu/selectors';
import { getPreferences } from '@/store/user/getPreferences';
import { UserPages } from '@/store/user/userPages';

import {
  getAppliedFiltersReports,
  getOwnFacets,
  getWidgetSearchFilters,
  toReportFacets,
} from './widgetFilters';

const getProfilesAccess = hasFeatureLevelAccess([UserPages.profiles]);

async function loadFacets(isProfilesEnabled: boolean) {
  const kinds = [ContentType.Package, ...(isProfilesEnabled ? [ContentType.Profile] : [])];
  const facets = await newsApi.getFacets({
    getHierarchy: true,
    searchText: `* AND contentType IN (${kinds.join(',')})`,
    facets: ['sector', 'commodity', 'geography', 'publication', 'subjectArea', 'frequency'],
    docType: ContentType.Package,
    period: AppConstants.DEFAULT_NEWS_PERIOD,
    useLegacyApi: true,
  });
  return toReportFacets(facets);
}

/** The filter options of a reports widget, and the saved search of its tab. */
export function useReportsFilters({ filters }: WidgetData, archiveName?: string) {
  const isProfilesEnabled = Boolean(
    useSelector(getProfilesAccess)[UserPages.profiles]?.isFeatureEnabled,
  );
  const list = { key: 'reportsWidgetFilters', load: () => loadFacets(isProfilesEnabled) };
  const { data, isSettled } = useFilterList(list.key, list.load);
  const ownFacets = getOwnFacets(isProfilesEnabled);
  const defaultFacetFilters = [...(data ?? []), ...ownFacets];
  const appliedFilters = getAppliedFiltersReports(
    filters,
    defaultFacetFilters,
    useSelector(getPreferences),
  );

  return {
    /** The same as rows of the filter sheet, which asks again for those that are missing. */
    rows: data ? defaultFacetFilters : [toMissingFacets(list), ...ownFacets],
    appliedFilters,
    search: getWidgetSearchFilters(appliedFilters, defaultFacetFilters, archiveName),
    isSettled,
    /** The facets are needed to know whether a saved choice contains all values. */
    isReady: isSettled || !filters,
  };
}
