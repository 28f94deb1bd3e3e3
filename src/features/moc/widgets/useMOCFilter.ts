import { useQuery } from '@tanstack/react-query';
import { dequal } from 'dequal';
import { useEffect, useEffectEvent } from 'react';

import type { WorkspaceFilterItem } from '@/features/workspace/filters/types';
import { useFilterList } from '@/features/workspace/filters/useFilterList';
import { useWidget } from '@/features/workspace/useWidget';
import type { AnyWidgetProps } from '@/features/workspace/widgetProps';
import { useClock } from '@/hooks/useNow';
import { Overlays, WORKSPACE_FILTERS } from '@/hub/names';
import { NavigationService } from '@/hub/NavigationService';
import { t } from '@/i18n/t';

import { MarketDayItem } from '../components/MarketDayItem';
import { getMarketDay } from '../days';
import { mocApi } from '../service';
import type { MOCMarketKind } from '../types';
import { zoneQuery } from '../zoneQuery';
import { type MOCWidgetFilter, readSavedFilter, toSavedFilter } from './savedFilter';

const getMarketList = (filterType: MOCMarketKind) => ({
  key: `market ${filterType}`,
  load: () => mocApi.getMarkets({ filterType }),
});

function getFacets(filterType: MOCMarketKind) {
  const facets: WorkspaceFilterItem[] = [
    {
      FilterName: 'marketMOC',
      Name: 'Market',
      ScreenName: 'Market',
      DisplayName: t('moc.filter.market.title'),
      markets: getMarketList(filterType),
    },
    { FilterName: 'datePicker', Name: 'Period', ScreenName: 'Period', Day: MarketDayItem },
  ];
  if (filterType === 'MOCPositionChart') {
    facets.push({ FilterName: 'isCumulative', Name: 'Show Partials', ScreenName: '' });
  }
  return facets;
}

const fillIn = (chosen: Partial<MOCWidgetFilter>, defaults: MOCWidgetFilter): MOCWidgetFilter => ({
  marketMOC: chosen.marketMOC || defaults.marketMOC,
  datePicker: chosen.datePicker || defaults.datePicker,
  isCumulative: chosen.isCumulative ?? defaults.isCumulative,
});

export type MOCFilter = ReturnType<typeof useMOCFilter>;

/** The present day of a market: that in UTC until its first orders have told its time zone. */
function useMarketDay(market: string) {
  const { data: timeZone } = useQuery({ ...zoneQuery(market), enabled: false });
  return useClock((now) => getMarketDay(now, timeZone));
}

/** The market and the day of a widget. A new one saves the first market, and follows the days. */
export function useMOCFilter(props: AnyWidgetProps, filterType: MOCMarketKind) {
  const { saveData, fillIn: fillInData } = useWidget(props);
  const { key, load } = getMarketList(filterType);
  const markets = useFilterList(key, load);

  const firstMarket = markets.data?.[0]?.Market ?? '';
  const defaultFilter: MOCWidgetFilter = {
    marketMOC: firstMarket,
    datePicker: '',
    isCumulative: false,
  };
  const saved = readSavedFilter(filterType, props.widgetTabData);
  const chosen = fillIn(saved, defaultFilter);
  const today = useMarketDay(chosen.marketMOC);
  const appliedFilters = { ...chosen, datePicker: chosen.datePicker || today };

  // A saved date would be that of yesterday tomorrow. In another market it may be one already.
  const followToday = (filter: MOCWidgetFilter) =>
    filter.datePicker === today && filter.marketMOC === chosen.marketMOC
      ? { ...filter, datePicker: '' }
      : filter;

  const isNew = !saved.marketMOC && firstMarket !== '';
  const saveFirstFilter = useEffectEvent(() => fillInData(toSavedFilter(filterType, chosen)));
  useEffect(() => {
    if (isNew) saveFirstFilter();
  }, [isNew]);

  const openFilter = () =>
    NavigationService.getOverlayManager()?.show({
      id: Overlays.WorkspaceFilter,
      params: {
        facets: getFacets(filterType),
        filters: {},
        defaultValues: defaultFilter,
        facetFilterValues: chosen,
        withFilters: [WORKSPACE_FILTERS.Root, WORKSPACE_FILTERS.Custom],
        widgetMainTitle: props.widgetMainTitle,
        onApplyFilters(value, opening) {
          const toSaved = (filter: MOCWidgetFilter) => toSavedFilter(filterType, filter);
          saveData(
            toSaved(followToday(fillIn(value.facets, defaultFilter))),
            toSaved(fillIn(opening.facets, defaultFilter)),
          );
        },
      },
    });

  // A widget with a saved market does not need the list of markets.
  const needsMarkets = !appliedFilters.marketMOC;
  return {
    appliedFilters,
    isFiltered: !dequal(followToday(chosen), defaultFilter),
    isMOCFilterLoading: needsMarkets && !markets.isSettled,
    isMOCFIlterError: needsMarkets && markets.isSettled && !markets.data,
    retry: markets.retry,
    openFilter,
  };
}
