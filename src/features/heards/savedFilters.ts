import { dequal } from 'dequal';

import { splitKeyPages } from '@/features/workspace/filters/keyPages';
import { readFirstLabel, readOptionValues } from '@/features/workspace/filters/savedValues';
import type { PeriodValue } from '@/features/workspace/filters/types';
import { PeriodFilter, periods, TimePeriod } from '@/features/workspace/periods';
import { isRecord, text } from '@/utils/shape';

import type { FlowState } from './createLiveList';

/** The saved data of the heards screen or of a widget, unchecked. */
export type SavedHeardsList = Readonly<Record<string, unknown>>;

/** An empty list means no filter. */
export type HeardsFilters = {
  facets: { Commodity: string[]; Geography: string[] };
  /** A preset in `period` has no start yet: each search counts back from its own time. */
  filters: { period: PeriodValue; serviceLinePageNumber: string[]; keyword: string };
};

/** The names at the top of the two trees. */
export type TopNames = { commoditiesKeys: readonly string[]; regionKeys: readonly string[] };

export const oneDay = periods.filter(({ type }) => type === TimePeriod.ONE_DAY);

export const readFlowState = ({ streamingStatus }: SavedHeardsList): FlowState =>
  streamingStatus === 'pause' ? 'pause' : 'play';

function readPeriod(label: string | undefined, saved: SavedHeardsList): PeriodValue {
  if (label === PeriodFilter.CUSTOM) {
    return [text.read(saved.customStartDate) ?? '', text.read(saved.customEndDate) ?? ''];
  }
  const preset = periods.find((period) => period.label === label);
  return preset ? [preset] : oneDay;
}

function readChoice(saved: unknown, all: readonly string[]) {
  const names = readOptionValues(saved);
  return dequal(names, all) ? [] : names;
}

export function readSavedFilters(saved: SavedHeardsList, top: TopNames): HeardsFilters {
  const filters = isRecord(saved.filters) ? saved.filters : {};
  return {
    facets: {
      Commodity: readChoice(filters.commodityFilterValue, top.commoditiesKeys),
      Geography: readChoice(filters.regionFilterValue, top.regionKeys),
    },
    filters: {
      period: readPeriod(readFirstLabel(filters.periodFilterValue), saved),
      serviceLinePageNumber: splitKeyPages(text.read(filters.serviceLineFilterValue)),
      keyword: text.read(filters.searchTextFilterValue) ?? '',
    },
  };
}

export const isFiltered = ({ facets, filters }: HeardsFilters) =>
  [facets.Commodity, facets.Geography, filters.serviceLinePageNumber, filters.keyword].some(
    ({ length }) => length > 0,
  ) || !dequal(filters.period, oneDay);
