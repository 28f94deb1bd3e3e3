import { toWidgetFacet } from '@/features/workspace/filters/facets';
import { useFilterList } from '@/features/workspace/filters/useFilterList';
import { workspaceApi } from '@/features/workspace/service';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { entitlementFiltersApi, HEARDS_DATATYPE } from '@/records/heards/service';

import { readSavedFilters, type SavedHeardsList } from './savedFilters';

/** What the filter of a list of heards offers, and what the list has saved of it. */
export function useHeardsFilters(widgetTabData: SavedHeardsList) {
  const regions = useFilterList('regions', () => workspaceApi.fetchRegions());
  const commodities = useFilterList('commodities', () =>
    entitlementFiltersApi.getHeardsForCommodityFilters(HEARDS_DATATYPE),
  );
  const commoditiesKeys = commodities.data?.map(({ Name }) => Name) ?? [];
  const regionKeys = regions.data?.map(({ Name }) => Name) ?? [];
  const failed = [regions, commodities].filter(({ data, isSettled }) => isSettled && !data);

  return {
    commoditiesKeys,
    regionKeys,
    facets: [
      ...(commodities.data ? [toWidgetFacet(facetFilterNames.commodity, commodities.data)] : []),
      ...(regions.data ? [toWidgetFacet(facetFilterNames.geography, regions.data)] : []),
    ],
    defaultAppliedFilters: readSavedFilters(widgetTabData, { commoditiesKeys, regionKeys }),
    /** A search names the regions, so none may go out before. */
    isSettled: regions.isSettled && commodities.isSettled,
    hasRegions: regions.data !== undefined,
    /** Asks again for the trees that have failed; absent when none has. */
    retryFailed: failed.length > 0 ? () => failed.forEach(({ retry }) => retry()) : undefined,
  };
}
