import { useSelector } from 'react-redux';

import { NO_REGION } from '@/features/workspace/filters/facets';
import { getKeyPageQuery } from '@/features/workspace/filters/keyPages';
import { getDate, getPeriodEntries, isOver } from '@/features/workspace/filters/periodValues';
import { getPeriodByLabel } from '@/features/workspace/periods';
import { workspaceApi } from '@/features/workspace/service';
import { getWorkspaceWidgetFFValue, WidgetKeys } from '@/features/workspace/widgetKinds';
import type { HeardRecord } from '@/features/workspace/widgetRequests';
import { isHeardItemData, type RealtimeHeardItem } from '@/services/realtime/realtimeItems';
import { getPreferences } from '@/store/user/getPreferences';
import { readDate } from '@/utils/readDate';

import type { ListKeeper } from './createListKeeper';
import type { AskPage } from './createLiveList';
import { readFlowState, type SavedHeardsList } from './savedFilters';
import { useHeardsFilters } from './useHeardsFilters';
import { useLiveList } from './useLiveList';

const toRecord = (item: RealtimeHeardItem): HeardRecord => ({
  ...item,
  Id: item.Id ?? item.Sid ?? '',
  // Live heards arrive with decoded entities, which must not be decoded a second time.
  Body: item.Body.replaceAll('&', '&amp;'),
  Commodity: [item.Commodity ?? []].flat(),
  Geography: [item.Geography ?? []].flat(),
});

/** The heards that match the saved filters of a list. The caller starts the load. */
export function useHeards(
  widgetTabData: SavedHeardsList,
  PageSize?: number,
  keeper?: ListKeeper<HeardRecord>,
) {
  const preferences = useSelector(getPreferences);
  const heardsFilters = useHeardsFilters(widgetTabData);
  const { list, heardsState } = useLiveList(
    ({ Id }: HeardRecord) => Id,
    readFlowState(widgetTabData),
    keeper,
  );

  const { facets, filters } = heardsFilters.defaultAppliedFilters;
  const search = {
    ...filters,
    commodities: facets.Commodity,
    geographies:
      facets.Geography.length > 0 ? facets.Geography : [...heardsFilters.regionKeys, ...NO_REGION],
  };

  function getRange() {
    const [preset] = getPeriodEntries(search.period);
    const period = preset ? [getPeriodByLabel(preset.label)] : search.period;
    return getDate(period, preferences);
  }

  /** Loads pages for the period at the time of the first one, however long the user reads. */
  function createAsk(): AskPage<HeardRecord> {
    const [FromDate, ToDate] = getRange();
    const request = {
      FromDate,
      ToDate,
      PageSize,
      query: getKeyPageQuery(search.serviceLinePageNumber, search.keyword),
      excludeStructuredHeards: getWorkspaceWidgetFFValue(WidgetKeys.mktActStructuredHeards),
      Commodity: search.commodities,
      Region: search.geographies,
    };
    return async (page) => {
      // Without regions the search would find next to nothing, and the list would say that there
      // are no heards.
      if (facets.Geography.length === 0 && !heardsFilters.hasRegions)
        throw heardsFilters.regionsError ?? new Error('The regions are not known.');
      const { Total, ...answer } = await workspaceApi.getWorkspaceHeards({ ...request, page });
      return { ...answer, TotalPages: Total };
    };
  }

  const isTooOld = ({ UpdatedDate = '' }: HeardRecord) =>
    readDate(UpdatedDate) < readDate(getRange()[0]);
  const fetchHeards = () => void list.load(search, createAsk(), isTooOld);
  const catchUp = () => void list.catchUp(search, createAsk(), isTooOld);

  const putRealtimeHeard = (item: unknown) => {
    if (isHeardItemData(item) && !isOver(getRange()[1])) list.putRealtimeHeard(toRecord(item));
  };

  return { heardsFilters, search, list, heardsState, fetchHeards, catchUp, putRealtimeHeard };
}

export type Heards = ReturnType<typeof useHeards>;
