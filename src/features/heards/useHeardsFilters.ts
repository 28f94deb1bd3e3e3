import { toMissingFacet, toWidgetFacet } from '@/features/workspace/filters/facets';
import { useFilterList } from '@/features/workspace/filters/useFilterList';
import { workspaceApi } from '@/features/workspace/service';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { entitlementFiltersApi, HEARDS_DATATYPE } from '@/records/heards/service';

import { readSavedFilters, type SavedHeardsList } from './savedFilters';

const regionList = { key: 'regions', load: () => workspaceApi.fetchRegions() };
const commodityList = {
  key: 'commodities',
  load: () => entitlementFiltersApi.getHeardsForCommodityFilters(HEARDS_DATATYPE),
};

/** The filter options for a list of heards, and the saved choice. */
export function useHeardsFilters(widgetTabData: SavedHeardsList) {
  const regions = useFilterList(regionList.key, regionList.load);
  const commodities = useFilterList(commodityList.key, commodityList.load);
  const commoditiesKeys = commodities.data?.map(({ Name }) => Name) ?? [];
  const regionKeys = regions.data?.map(({ Name }) => Name) ?? [];
  const failed = [regions, commodities].filter(({ data, isSettled }) => isSettled && !data);

  return {
    commoditiesKeys,
    regionKeys,
    facets: [
      commodities.data
        ? toWidgetFacet(facetFilterNames.commodity, commodities.data)
        : toMissingFacet(facetFilterNames.commodity, commodityList),
      regions.data
        ? toWidgetFacet(facetFilterNames.geography, regions.data)
        : toMissingFacet(facetFilterNames.geography, regionList),
    ],
    defaultAppliedFilters: readSavedFilters(widgetTabData, { commoditiesKeys, regionKeys }),
    /** A search contains the regions, so they have to be loaded first. */
    isSettled: regions.isSettled && commodities.isSettled,
    hasRegions: regions.data !== undefined,
    regionsError: regions.error,
    /** Reloads the trees that could not be loaded; undefined if there are none. */
    retryFailed: failed.length > 0 ? () => failed.forEach(({ retry }) => retry()) : undefined,
  };
}
