import { useSelector } from 'react-redux';

import type { LoadType } from '@/constants/contentEnums';
import { getKeyPageQuery } from '@/features/workspace/filters/keyPages';
import { getChosenPeriod, getDayRange } from '@/features/workspace/filters/periodValues';
import type { CombinedFilters, PeriodEntry } from '@/features/workspace/filters/types';
import { useSearchList } from '@/features/workspace/filters/useSearchList';
import { getDefaultTimePeriod } from '@/features/workspace/periods';
import { newsApi } from '@/records/articles/service';
import type { NewsSearchItem } from '@/records/articles/types';
import type { PagingState } from '@/store/createPagingReducerHandler';
import { getPreferences } from '@/store/user/getPreferences';
import { getDefaultToAndFromDates } from '@/utils/dateRanges';
import type { DatePreferences } from '@/utils/dates';

export type WrittenContentState = PagingState<NewsSearchItem>;

/** The search of a widget of written content. */
export type WrittenContentSearch = {
  combinedFilters: CombinedFilters;
  /** The content types to request while none is chosen. */
  defaultContentTypeData: readonly string[];
};

type WrittenContentRequest = WrittenContentSearch & { loadType: LoadType; pageSize?: number };

/** A preset counts from the day of the load, which can be long after that of the choice. */
function getPeriodToday(chosen: PeriodEntry | undefined, preferences: DatePreferences) {
  const presets = getDefaultTimePeriod(preferences);
  if (!chosen) return presets[0];
  return typeof chosen.value === 'string'
    ? (presets.find(({ label }) => label === chosen.label) ?? chosen)
    : chosen;
}

/**
 * A list of written content. The article sheet continues with the list that its widget has loaded.
 */
export function useWrittenContent(initial?: WrittenContentState) {
  const preferences = useSelector(getPreferences);
  const [writtenContentState, load] = useSearchList(initial);

  function fetchWrittenContent({ combinedFilters, loadType, ...options }: WrittenContentRequest) {
    const { period, serviceLinePageNumber, keyword } = combinedFilters.filters;
    const { value } = getPeriodToday(getChosenPeriod(period), preferences);
    const [fromDate, toDate] =
      typeof value === 'string'
        ? getDefaultToAndFromDates([value, Date.now()], preferences)
        : getDayRange(value, preferences);
    const query = getKeyPageQuery(serviceLinePageNumber, keyword);
    const request = { ...options, filters: combinedFilters.facets, query, fromDate, toDate };
    load(loadType, (page) => newsApi.getWrittenContent({ ...request, page }), combinedFilters);
  }

  return { writtenContentState, fetchWrittenContent };
}
