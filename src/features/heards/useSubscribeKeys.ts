import { useFilterList } from '@/features/workspace/filters/useFilterList';
import { entitlementFiltersApi, HEARDS_DATATYPE } from '@/records/heards/service';
import type { SubscribeFilters } from '@/services/realtime/criteria';
import { toWords } from '@/utils/straightenQuotes';

import type { Heards } from './useHeards';

/** The live heards that belong in a list: those of its search that the user is entitled to. */
export function useSubscribeKeys({ search, heardsFilters }: Heards): SubscribeFilters {
  const { commoditiesKeys } = heardsFilters;
  const commodities = useFilterList(
    'entitledHeardsCommodities',
    () => entitlementFiltersApi.getRolldownCommodityFilters(commoditiesKeys, [HEARDS_DATATYPE]),
    commoditiesKeys.length > 0,
  );
  const geographies = useFilterList('entitledHeardsGeographies', () =>
    entitlementFiltersApi.getEntitledGeographies(HEARDS_DATATYPE),
  );
  const serviceLines = useFilterList('entitledHeardsServiceLines', () =>
    entitlementFiltersApi.getEntitledServicelines(HEARDS_DATATYPE),
  );

  return {
    query: toWords(search.keyword ?? ''),
    serviceLinePageNumber: search.serviceLinePageNumber,
    geographies: search.geographies,
    commodities: search.commodities,
    entitledCommodities: commodities.data,
    entitledGeographies: geographies.data,
    entitledServiceLines: serviceLines.data,
  };
}
