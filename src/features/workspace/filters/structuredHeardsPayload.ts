/*
 * Translates the filter of structured heards between the list of keyed entries that the code works
 * with and the data that a tab saves, and derives from it the dates and regions of a search. A
 * saved preset is known by its label alone, so its start is worked out anew for a search. A custom
 * period keeps its two dates beside the filters in the tab's data, which is why reading and
 * writing handle more than the `filters` member.
 */
import { REGION_MAPPING } from '@/records/facets/searchFacets';
import type { DatePreferences } from '@/utils/dates';
import { getOwn } from '@/utils/getOwn';
import { isRecord, text } from '@/utils/shape';

import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '../constants';
import {
  getPeriodByLabel,
  getPeriodStartValue,
  PeriodFilter,
  periods,
  TimePeriod,
} from '../periods';
import type { WidgetData } from '../types';
import { NO_REGION, toOptions } from './facets';
import {
  constructHeardsDates,
  getChosenPeriod,
  getCustomRange,
  getDayRange,
  toCustomPeriod,
  toUTCText,
} from './periodValues';
import { readFirstLabel, readOptionValues } from './savedValues';
import type { FilterOption, PeriodEntry, PeriodValue } from './types';

/** Every key but that of the period. */
export type StructuredHeardsNamesKey = Exclude<
  (typeof KEYS)[keyof typeof KEYS],
  typeof KEYS.period
>;

/**
 * The key decides the type of the values: comparing it with `KEYS.period` separates a period from
 * a list of names.
 */
export type StructuredHeardsFilterEntry =
  | { key: StructuredHeardsNamesKey; values: readonly string[] }
  | { key: typeof KEYS.period; values: PeriodValue };

/**
 * Lookups take the first entry with a key, so a second one with the same key has no effect.
 */
export type StructuredHeardsFilterList = readonly StructuredHeardsFilterEntry[];

export function getStructuredValues(
  entries: StructuredHeardsFilterList,
  key: StructuredHeardsNamesKey,
) {
  const entry = entries.find((other) => other.key === key);
  // The comparison narrows the union to lists of names. A missing entry gives undefined, which
  // callers can tell from an empty list.
  return entry?.key === KEYS.period ? undefined : entry?.values;
}

export const getStructuredPeriod = (entries: StructuredHeardsFilterList) =>
  entries.find((entry) => entry.key === KEYS.period)?.values;

/** The preset with this label; a day for any other. It has no start, as each search sets its own. */
export const findPreset = (label?: string) =>
  periods.find((period) => period.label === label) ?? periods[TimePeriod.ONE_DAY - 1];

/** Both ends for a search that begins now. */
export function constructStructuredHeardsDates(
  entries: StructuredHeardsFilterList,
  preferences: DatePreferences,
) {
  const period = getStructuredPeriod(entries);
  const chosen = getChosenPeriod(period);
  // A custom period holds a pair of dates, and a missing one holds nothing; neither has a start to
  // renew, so both go on unchanged.
  if (typeof chosen?.value !== 'string') {
    return constructHeardsDates({ filters: { period } }, preferences);
  }
  // Replaces the stored start, which would be out of date by now. At 12:30 UTC, "Last 4 Hours"
  // starts at about 08:30 UTC.
  const value = toUTCText(getPeriodStartValue(findPreset(chosen.label).type).valueOf());
  return constructHeardsDates({ filters: { period: [{ ...chosen, value }] } }, preferences);
}

function restorePeriod(label: string | undefined, data: WidgetData): PeriodEntry {
  if (label === PeriodFilter.CUSTOM) {
    // The dates stand in the tab's data, not in its filters. One that reads as undefined becomes
    // an empty string.
    const [from = '', to = ''] = [data.customStartDate, data.customEndDate].map(text.read);
    return { ...toCustomPeriod([from, to]), isDefault: false };
  }
  // The fallback is found by position, `ONE_DAY - 1`, so it depends on `periods` keeping the order
  // of the numbers in `TimePeriod`.
  return findPreset(label);
}

/** The filter that a tab has saved; none before a market was chosen. */
export function transformStructuredheardsWidgetData(
  data: WidgetData,
): StructuredHeardsFilterList | undefined {
  const { filters } = data;
  // An empty array is truthy and passes, which gives a market entry without names.
  if (!isRecord(filters) || !filters.marketFilterValue) return undefined;
  const savedPeriod = filters.periodFilterValue;

  // Only the first saved market is kept. The period entry is left out unless an array was saved,
  // while the other entries are present even when they are empty.
  return [
    { key: KEYS.Market, values: readOptionValues(filters.marketFilterValue).slice(0, 1) },
    { key: KEYS.commodity, values: readOptionValues(filters.commodityFilterValue) },
    ...(Array.isArray(savedPeriod)
      ? [{ key: KEYS.period, values: [restorePeriod(readFirstLabel(savedPeriod), data)] }]
      : []),
    { key: KEYS.pageNumber, values: readOptionValues(filters.pageNumberFilterValue) },
    { key: KEYS.serviceLine, values: readOptionValues(filters.serviceLineFilterValue) },
    { key: KEYS.geography, values: readOptionValues(filters.regionFilterValue) },
    { key: KEYS.keyWord, values: [text.read(filters.searchTextFilterValue) ?? ''] },
  ];
}

/**
 * Pairs each saved member with its entry key. The payload type and the writing code both follow
 * from this table, but `transformStructuredheardsWidgetData` names the members itself, so a new
 * pair needs a line there too.
 */
const savedLists = [
  ['marketFilterValue', KEYS.Market],
  ['commodityFilterValue', KEYS.commodity],
  ['regionFilterValue', KEYS.geography],
  ['serviceLineFilterValue', KEYS.serviceLine],
  ['pageNumberFilterValue', KEYS.pageNumber],
] as const;

/**
 * The form in which a table of structured heards saves its filter. The dates are empty for a
 * preset.
 */
export type StructuredHeardsFilterPayload = {
  filters: Partial<Record<(typeof savedLists)[number][0], FilterOption[]>> & {
    periodFilterValue: { label: string; value: number }[];
    searchTextFilterValue: string;
  };
  customStartDate: string;
  customEndDate: string;
};

/** The data of a tab with this filter in it. */
export function formatSheardsToAPIPayload<Data extends object>(
  entries: StructuredHeardsFilterList,
  data: Data,
  preferences: DatePreferences,
): Data & StructuredHeardsFilterPayload {
  // A key without an entry leaves its member out; an empty list is still written.
  const lists = savedLists.flatMap(([member, key]) => {
    const names = getStructuredValues(entries, key);
    return names ? [[member, toOptions(names)] as const] : [];
  });
  const period = getStructuredPeriod(entries);
  const range = getCustomRange(period);
  // Without a period, the label of one day is saved.
  const { label } = getChosenPeriod(period) ?? getPeriodByLabel('One Day');
  const [customStartDate, customEndDate] = range ? getDayRange(range, preferences) : ['', ''];

  // `data` is spread first, so its old `filters` are replaced as a whole, not merged, and its old
  // custom dates are overwritten, with empty strings for a preset.
  return {
    ...data,
    filters: {
      ...Object.fromEntries(lists),
      periodFilterValue: [
        { label, value: range ? TimePeriod.CUSTOM : getPeriodByLabel(label).type },
      ],
      searchTextFilterValue: getStructuredValues(entries, KEYS.keyWord)?.join(',') ?? '',
    },
    customStartDate,
    customEndDate,
  };
}

/** The geographies to request. */
export function getMatchedRegions(chosen: readonly string[]) {
  // No choice means every mapped region and also the entries of `NO_REGION`.
  const regions = chosen.length > 0 ? chosen : [...Object.keys(REGION_MAPPING), ...NO_REGION];
  // A name without a mapping stands for itself. The set drops overlaps: if A maps to x and y, and
  // B to y and z, choosing both gives x, y, z.
  return [...new Set(regions.flatMap((name) => getOwn(REGION_MAPPING, name) ?? name))];
}
