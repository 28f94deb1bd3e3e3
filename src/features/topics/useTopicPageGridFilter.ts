import { useState } from 'react';
import { useSelector } from 'react-redux';

import type { GridFilterModel } from '@/components/grid/gridPageTypes';
import { COMMON_FILTERS, Overlays, TOPIC_PAGE_TABS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import type { PriceSymbol } from '@/records/prices/types';
import { trackAppFilterUsage } from '@/services/usage/filterEvents';
import { getPreferences } from '@/store/user/getPreferences';
import { getOwn } from '@/utils/getOwn';

import {
  applyGridFilterModel,
  BLANKS,
  type FacetColumn,
  gridFacetHelpers,
} from './components/gridFacets';

const { changeValue, dataToFacets, facetValuesToFilterModel, filterModelToFacetValues } =
  gridFacetHelpers;

const noFilter: GridFilterModel = {};

/** One filter for each grid, shared by the list's sheet and the menus of the grid page. */
export function useTopicPageGridFilter(
  gridId: string,
  rows: readonly PriceSymbol[],
  columns: readonly FacetColumn[],
) {
  const preferences = useSelector(getPreferences);
  const [models, setModels] = useState<Record<string, GridFilterModel>>({});
  const model = getOwn(models, gridId) ?? noFilter;

  const setFilterModel = (next: GridFilterModel) =>
    setModels((known) => ({ ...known, [gridId]: changeValue(next, null, BLANKS) }));

  const handleFilterPress = () => {
    const offered = dataToFacets(rows, preferences, columns);
    const chosen = filterModelToFacetValues(model, offered);
    NavigationService.getOverlayManager()?.show({
      id: Overlays.CommonFilter,
      params: {
        facetsSelector: () => offered,
        facetFilterValuesSelector: () => chosen,
        withFilters: [COMMON_FILTERS.Facets],
        onApplyFilters({ facets }) {
          setFilterModel(facetValuesToFilterModel(facets, rows, preferences));
          void trackAppFilterUsage({ location: TOPIC_PAGE_TABS.Prices, location_name: gridId });
        },
      },
    });
  };

  return {
    isFilterActive: Object.keys(model).length > 0,
    filteredData: applyGridFilterModel(model, rows, preferences),
    filterModel: changeValue(model, BLANKS, null),
    setFilterModel,
    handleFilterPress,
  };
}
