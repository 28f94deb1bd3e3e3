import { useSelector } from 'react-redux';

import { useLiveList } from '@/features/heards/useLiveList';
import { workspaceApi } from '@/features/workspace/service';
import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import { getPreferences } from '@/store/user/getPreferences';

import { type FilterList, hasMarket } from './filterList';
import { createQuery, getSubscribeKeys, PAGE_SIZE } from './query';
import { formatRecord, isHeardOfMarket } from './records';

/** The structured heards that match a filter. The caller starts the load. */
export function useStructuredHeards(combinedFilters: FilterList | undefined) {
  const preferences = useSelector(getPreferences);
  const { list, heardsState } = useLiveList(({ id }: StructuredHeardRecord) => id, 'play');
  const wsSubscribeKeys = hasMarket(combinedFilters)
    ? getSubscribeKeys(combinedFilters)
    : undefined;

  function fetchHeards() {
    if (!hasMarket(combinedFilters)) return;
    const query = createQuery(combinedFilters, preferences);
    void list.load(combinedFilters, async (page) => {
      const { results, metadata } = await workspaceApi.getStructuredHeards(
        `${query}&page=${page}&pagesize=${PAGE_SIZE}`,
      );
      const { page: answered = page, total_pages: recordCount = 0 } = metadata;
      return {
        items: results.map((record) => formatRecord(record, preferences)),
        nextPage: answered * PAGE_SIZE >= recordCount ? -1 : answered + 1,
      };
    });
  }

  function putRealtimeHeard(item: unknown) {
    if (!wsSubscribeKeys || !isHeardOfMarket(item, wsSubscribeKeys.market)) return;
    list.putRealtimeHeard(formatRecord(item, preferences));
  }

  return { list, heardsState, fetchHeards, putRealtimeHeard, wsSubscribeKeys };
}
