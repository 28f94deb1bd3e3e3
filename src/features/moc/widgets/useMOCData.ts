import { useQuery, useQueryClient } from '@tanstack/react-query';
import { useEffect, useRef } from 'react';
import { useSelector } from 'react-redux';

import type { AnyWidgetProps } from '@/features/workspace/widgetProps';
import { useInFront } from '@/hooks/useInFront';
import { readQuietly } from '@/store/catchUp';
import { createNewestCheck } from '@/store/createNewestCheck';
import { readForViews } from '@/store/readForViews';
import { shareAnswer } from '@/store/shareAnswer';
import { getPreferences } from '@/store/user/getPreferences';

import { formatMarketActivityResponse, toActivityRow } from '../activity';
import { getHeaderMetadata } from '../days';
import { mocApi, type MOCRequest } from '../service';
import type { MOCMarketKind, MOCMetadata } from '../types';
import { zoneQuery } from '../zoneQuery';
import { useMOCFilter } from './useMOCFilter';

const beginRead = createNewestCheck();

/**
 * The data for a widget's filter. Card and full view share it: the full view reloads when it opens,
 * and the card shows the result.
 */
function useMOCData<Answer extends { Metadata: MOCMetadata[] }>(
  props: AnyWidgetProps,
  kind: MOCMarketKind,
  load: (request: MOCRequest) => Promise<Answer>,
) {
  const client = useQueryClient();
  const filter = useMOCFilter(props, kind);
  const { marketMOC: market, datePicker: date, isCumulative } = filter.appliedFilters;
  const request = { market, date, isCumulative, takeCumulative: isCumulative };
  const isShown = props.isMiniView ? props.isListFocused : props.isActiveWidget;

  const queryKey = ['moc', props.activeWidgetId, kind, request];
  const hasBegun = useRef(false);

  const { data, error, isFetching, isPending, refetch } = useQuery({
    queryKey,
    async queryFn(context) {
      hasBegun.current = true;
      // An answer to an earlier return must not replace this one.
      beginRead(props.activeWidgetId);
      // A chart of positions and one of prices draw the same orders, often side by side.
      const content = kind === 'All' ? 'activity' : 'strips';
      const answer = await readForViews(context, () =>
        shareAnswer(['moc', content, request], () => load(request)),
      );
      const { queryKey: zoneKey } = zoneQuery(market);
      client.setQueryData(zoneKey, (known = '') => answer.Metadata[0]?.Zone ?? known);
      return answer;
    },
    enabled: isShown && market !== '',
    refetchOnMount: props.isMiniView ? false : 'always',
    // The chart of prices also reloads whenever its tab comes to the front.
    staleTime: kind === 'MOCConvergenceChart' && !props.isMiniView ? 0 : Infinity,
    gcTime: 0,
  });

  const catchUp = async () => {
    // An answer that is on its way may be older than the last orders, and would take them back.
    const held = isFetching ? (await refetch({ cancelRefetch: false })).data : data;
    if (!held) return;
    // Not a load of the query, whose failure would take the place of what is shown.
    const answer = await readQuietly(() => load(request), beginRead(props.activeWidgetId));
    // A widget that has closed meanwhile loads anew when it opens.
    if (answer) client.setQueryData<Answer>(queryKey, (shown) => shown && answer);
  };
  // A load that begins with the return brings what was missed.
  useInFront((isReturn) => isReturn && !hasBegun.current && void catchUp(), { isOn: isShown });

  useEffect(() => {
    hasBegun.current = false;
  });

  // What is shown stays when it cannot be read again.
  const isUnread = error !== null && !data;

  return {
    filter,
    data,
    error,
    isFetching,
    isLoading: market ? isPending || (isFetching && isUnread) : filter.isMOCFilterLoading,
    hasFailed: isUnread || filter.isMOCFIlterError,
    reload: market ? () => void refetch() : filter.retry,
  };
}

export type MOCLoad = Omit<ReturnType<typeof useMOCData>, 'data'>;

/** The orders of the window. */
export function useMarketActivity(props: AnyWidgetProps) {
  const preferences = useSelector(getPreferences);
  const { data, ...load } = useMOCData(props, 'All', mocApi.getTradeData);
  const orders = formatMarketActivityResponse(data?.TradeDataBOT ?? []);
  return {
    load,
    orders: orders.map((order) => toActivityRow(order, preferences)),
    metadata: getHeaderMetadata(data?.Metadata[0]),
  };
}

/** The strips of a chart of positions or of prices. */
function useMOCStrips(props: AnyWidgetProps, kind: Exclude<MOCMarketKind, 'All'>) {
  const { data, ...load } = useMOCData(props, kind, mocApi.getMarketPosition);
  return { load, strips: data?.TradeData ?? [], metadata: getHeaderMetadata(data?.Metadata[0]) };
}

export const useMOCPosition = (props: AnyWidgetProps) => useMOCStrips(props, 'MOCPositionChart');

export const useMOCPrice = (props: AnyWidgetProps) => useMOCStrips(props, 'MOCConvergenceChart');
