import { useQuery } from '@tanstack/react-query';
import { useMemo } from 'react';
import { useSelector } from 'react-redux';

import type { AskPage } from '@/features/heards/createLiveList';
import { useLiveList } from '@/features/heards/useLiveList';
import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '@/features/workspace/constants';
import { isOver } from '@/features/workspace/filters/periodValues';
import {
  constructStructuredHeardsDates,
  getStructuredValues,
  type StructuredHeardsFilterList,
} from '@/features/workspace/filters/structuredHeardsPayload';
import { workspaceApi } from '@/features/workspace/service';
import type { StructuredHeardRecord } from '@/features/workspace/widgetRequests';
import { getPreferences } from '@/store/user/getPreferences';
import { readDate } from '@/utils/readDate';

import { getMarkets, hasMarket, toChoices } from './filterList';
import { loadMarketFilter } from './loadMarketFilter';
import { createQuery, getSubscribeKeys, PAGE_SIZE } from './query';
import { createRecordFormatter, isHeardOfMarket } from './records';

const namedKeys = [KEYS.commodity, KEYS.serviceLine, KEYS.pageNumber, KEYS.geography] as const;

/**
 * What a saved filter searches for. A choice that was saved with all names would leave out heards
 * with new ones, so it is left out itself, as soon as it is known which are all.
 */
function useSearchedFilters(saved: StructuredHeardsFilterList = []) {
  const markets = getMarkets(saved);
  const names = namedKeys.map((key) => getStructuredValues(saved, key));
  const { data: offer = [] } = useQuery({
    queryKey: ['structuredHeardsOffer', markets, names],
    queryFn: () => loadMarketFilter(markets),
    enabled: markets.length > 0 && names.some((one) => one?.length),
    // A name that is new since this choice was made was not left out by the user.
    staleTime: Infinity,
    gcTime: Infinity,
  });
  return toChoices(saved, offer);
}

/** The structured heards that match a saved filter. The caller starts a load for each `search`. */
export function useStructuredHeards(saved: StructuredHeardsFilterList | undefined) {
  const search = useSearchedFilters(saved);
  const preferences = useSelector(getPreferences);
  const format = useMemo(() => createRecordFormatter(preferences), [preferences]);
  const { list, heardsState } = useLiveList(({ id }: StructuredHeardRecord) => id, 'play');
  const shownState = useMemo(
    () => ({ ...heardsState, data: heardsState.data.map(format) }),
    [heardsState, format],
  );
  const wsSubscribeKeys = hasMarket(search) ? getSubscribeKeys(search) : undefined;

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

  const isTooOld = ({ updatedDate }: StructuredHeardRecord) =>
    readDate(String(updatedDate)) <
    readDate(constructStructuredHeardsDates(search, preferences).customStartDate);

  function fetchHeards() {
    // The rows of a saved filter stay while more of them are loaded.
    if (hasMarket(search)) void list.load(saved, createAsk(search), isTooOld);
  }

  function catchUp() {
    if (hasMarket(search)) void list.catchUp(saved, createAsk(search), isTooOld);
  }

  function putRealtimeHeard(item: unknown) {
    if (!wsSubscribeKeys || !isHeardOfMarket(item, wsSubscribeKeys.market)) return;
    const { customEndDate } = constructStructuredHeardsDates(search, preferences);
    if (!isOver(customEndDate)) list.putRealtimeHeard(item);
  }

  return {
    search,
    list,
    heardsState: shownState,
    fetchHeards,
    catchUp,
    putRealtimeHeard,
    wsSubscribeKeys,
  };
}
