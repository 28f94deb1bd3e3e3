import { useSelector } from 'react-redux';

import { toWidgetFacet } from '@/features/workspace/filters/facets';
import type { NamedNode } from '@/features/workspace/filters/types';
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

const toFacet = (name: string, nodes: readonly NamedNode[] | undefined, screenName?: string) =>
  nodes ? [toWidgetFacet(name, nodes, screenName)] : [];

/** The filter options of a widget of written content, and the saved search of its tab. */
export function useWrittenContentFilters(widgetTabData: WidgetData) {
  const preferences = useSelector(getPreferences);
  const regions = useFilterList('regions_wc', () => workspaceApi.fetchRegions());
  const sectors = useFilterList('sectors_wc', () => workspaceApi.fetchSectors());
  const commodities = useFilterList('commodities_wc', () =>
    entitlementFiltersApi.getHeardsForCommodityFilters('Story'),
  );
  const contentTypes = useFilterList('contentTypes_wc', () => newsApi.getContentTypeFacets());
  const topics = useFilterList('subjectArea_wc', () => newsApi.getSubjectFacets());

  const types = contentTypes.data && [...contentTypes.data, DEFAULT_WRITTEN_CONTENT_TYPE];
  const facets = [
    ...toFacet(facetFilterNames.commodity, commodities.data),
    ...toFacet(facetFilterNames.geography, regions.data),
    ...toFacet(facetFilterNames.sector, sectors.data, 'Sectors'),
    ...toFacet(SUBJECT, topics.data),
    ...toFacet(facetFilterNames.contentType, types, 'Contenttype'),
  ];
  const search: WrittenContentSearch = {
    combinedFilters: restoreFilters(widgetTabData, facets, preferences),
    defaultContentTypeData: types?.map(({ Name }) => toContentType(Name)) ?? [],
  };
  const facetLoading = [regions, sectors, commodities, contentTypes].some((one) => !one.isSettled);

  return { facets, facetLoading, search };
}
