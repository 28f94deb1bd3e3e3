import { useSelector } from 'react-redux';

import { getKnownFacets, toMissingFacet, toWidgetFacet } from '@/features/workspace/filters/facets';
import type { MissingFacet } from '@/features/workspace/filters/types';
import { useFilterList } from '@/features/workspace/filters/useFilterList';
import { workspaceApi } from '@/features/workspace/service';
import type { WidgetData } from '@/features/workspace/types';
import { DEFAULT_WRITTEN_CONTENT_TYPE } from '@/records/articles/searchRequests';
import { newsApi } from '@/records/articles/service';
import { facetFilterNames } from '@/records/facets/newsFacets';
import { entitlementFiltersApi } from '@/records/heards/service';
import { getPreferences } from '@/store/user/getPreferences';

import { restoreFilters, SUBJECT, toContentType } from './savedFilters';
import type { WrittenContentSearch } from './useWrittenContent';

const { commodity, geography, sector, contentType } = facetFilterNames;

/** The lists of the filter's rows. */
const lists = {
  commodities: {
    key: 'commodities_wc',
    load: () => entitlementFiltersApi.getHeardsForCommodityFilters('Story'),
  },
  regions: { key: 'regions_wc', load: () => workspaceApi.fetchRegions() },
  sectors: { key: 'sectors_wc', load: () => workspaceApi.fetchSectors() },
  topics: { key: 'subjectArea_wc', load: () => newsApi.getSubjectFacets() },
  contentTypes: {
    key: 'contentTypes_wc',
    load: async () => [...(await newsApi.getContentTypeFacets()), DEFAULT_WRITTEN_CONTENT_TYPE],
  },
};

/** The row for a list, loaded or not. */
function useRow(list: MissingFacet['values'], name: string, screenName?: string) {
  const { data, isSettled } = useFilterList(list.key, list.load);
  const row = data ? toWidgetFacet(name, data, screenName) : toMissingFacet(name, list, screenName);
  return { data, isSettled, row };
}

/** The filter options of a widget of written content, and the saved search of its tab. */
export function useWrittenContentFilters(widgetTabData: WidgetData) {
  const preferences = useSelector(getPreferences);
  const commodities = useRow(lists.commodities, commodity);
  const regions = useRow(lists.regions, geography);
  const sectors = useRow(lists.sectors, sector, 'Sectors');
  const topics = useRow(lists.topics, SUBJECT);
  const contentTypes = useRow(lists.contentTypes, contentType, 'Contenttype');

  const rows = [commodities, regions, sectors, topics, contentTypes].map(({ row }) => row);
  const facets = getKnownFacets(rows);
  const search: WrittenContentSearch = {
    combinedFilters: restoreFilters(widgetTabData, facets, preferences),
    defaultContentTypeData: contentTypes.data?.map(({ Name }) => toContentType(Name)) ?? [],
  };
  const facetLoading = [regions, sectors, commodities, contentTypes].some((one) => !one.isSettled);

  return { rows, facets, facetLoading, search };
}
