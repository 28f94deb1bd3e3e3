import { useMemo } from 'react';
import { useSelector } from 'react-redux';

import type { AskPage } from '@/features/heards/createLiveList';
import { useLiveList } from '@/features/heards/useLiveList';
import { isOver } from '@/features/workspace/filters/periodValues';
import { constructStructuredHeardsDates } from '@/features/workspace/filters/structuredHeardsPayload';
import { workspaceApi } from '@/features/workspace/service';
import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import { getPreferences } from '@/store/user/getPreferences';
import { readDate } from '@/utils/readDate';

import { type FilterList, hasMarket } from './filterList';
import { createQuery, getSubscribeKeys, PAGE_SIZE } from './query';
import { createRecordFormatter, isHeardOfMarket } from './records';

/** The structured heards that match a filter. The caller starts the load. */
export function useStructuredHeards(combinedFilters: FilterList | undefined) {
  const preferences = useSelector(getPreferences);
  const format = useMemo(() => createRecordFormatter(preferences), [preferences]);
  const { list, heardsState } = useLiveList(({ id }: StructuredHeardRecord) => id, 'play');
  const shownState = useMemo(
    () => ({ ...heardsState, data: heardsState.data.map(format) }),
    [heardsState, format],
  );
  const wsSubscribeKeys = hasMarket(combinedFilters)
    ? getSubscribeKeys(combinedFilters)
    : undefined;

  function createAsk(filters: Parameters<typeof createQuery>[0]): AskPage<StructuredHeardRecord> {
    const query = createQuery(filters, preferences);
    return async (page) => {
      const { results, metadata } = await workspaceApi.getStructuredHeards(
        `${query}&page=${page}&pagesize=${PAGE_SIZE}`,
      );
      const { page: Page = page, total_pages: recordCount = 0 } = metadata;
      return { Items: results, Page, TotalPages: Math.ceil(recordCount / PAGE_SIZE) };
    };
  }

  function fetchHeards() {
    if (hasMarket(combinedFilters)) void list.load(combinedFilters, createAsk(combinedFilters));
  }

  function catchUp() {
    if (!hasMarket(combinedFilters)) return;
    const { customStartDate } = constructStructuredHeardsDates(combinedFilters, preferences);
    const start = readDate(customStartDate);
    void list.catchUp(
      combinedFilters,
      createAsk(combinedFilters),
      ({ updatedDate }) => readDate(String(updatedDate)) < start,
    );
  }

  function putRealtimeHeard(item: unknown) {
    if (!wsSubscribeKeys || !isHeardOfMarket(item, wsSubscribeKeys.market)) return;
    const { customEndDate } = constructStructuredHeardsDates(combinedFilters ?? [], preferences);
    if (!isOver(customEndDate)) list.putRealtimeHeard(item);
  }

  return { list, heardsState: shownState, fetchHeards, catchUp, putRealtimeHeard, wsSubscribeKeys };
}
