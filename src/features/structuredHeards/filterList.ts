import type { FacetValue } from '@/constants/filters';
import { DEFAULT_STRUCTURED_HEARDS_MAP as KEYS } from '@/features/workspace/constants';
import {
  getChosenPeriod,
  getCustomRange,
  isSameDays,
  toDeviceDays,
} from '@/features/workspace/filters/periodValues';
import {
  getStructuredValues,
  type StructuredHeardsFilterEntry,
  type StructuredHeardsFilterList,
} from '@/features/workspace/filters/structuredHeardsPayload';
import type { PeriodValue } from '@/features/workspace/filters/types';
import type { DatePreferences } from '@/utils/dates';

/** In the filter sheet, an entry with names also has the names that can be chosen. */
export type FilterEntry = StructuredHeardsFilterEntry & { allValues?: readonly FacetValue[] };
export type FilterList = readonly FilterEntry[];

/** Every name of a tree, each after those below it. */
export const listNames = (nodes: readonly FacetValue[] = []): string[] =>
  nodes.flatMap(({ Value, Child }) => [...listNames(Child), Value]);

export const toNodes = (names: readonly string[]): FacetValue[] =>
  names.map((Value) => ({ Value }));

export const hasSameNames = (one: readonly string[], other: readonly string[]) =>
  one.every((name) => other.includes(name)) && other.every((name) => one.includes(name));

/**
 * A choice of names. All that are offered are an empty choice, since the heards of tomorrow have
 * others, too.
 */
export function toChoice(names: readonly string[], offered: readonly FacetValue[] = []) {
  const isAll = offered.length > 0 && listNames(offered).every((name) => names.includes(name));
  return isAll ? [] : names;
}

/** A saved filter with the choices that `toChoice` makes of its names. */
export const toChoices = (saved: StructuredHeardsFilterList, offer: FilterList) =>
  saved.map((entry): StructuredHeardsFilterEntry => {
    if (entry.key === KEYS.period) return entry;
    const allValues = offer.find(({ key }) => key === entry.key)?.allValues;
    return { ...entry, values: toChoice(entry.values, allValues) };
  });

export const getMarkets = (filters: StructuredHeardsFilterList = []) =>
  getStructuredValues(filters, KEYS.Market) ?? [];

/** Without a market there can be no search. */
export const hasMarket = (filters: StructuredHeardsFilterList) => getMarkets(filters).length > 0;

function isSamePeriod(one: PeriodValue, other: PeriodValue, preferences: DatePreferences) {
  const [range, otherRange] = [one, other].map((period) => {
    const days = getCustomRange(period);
    return days && toDeviceDays(days, preferences);
  });
  if (range && otherRange) return isSameDays(range, otherRange);
  return getChosenPeriod(one)?.label === getChosenPeriod(other)?.label;
}

function isAsSaved(
  edited: FilterEntry,
  saved: StructuredHeardsFilterEntry | undefined,
  preferences: DatePreferences,
) {
  if (!saved) return false;
  if (edited.key === KEYS.period) {
    return saved.key === KEYS.period && isSamePeriod(edited.values, saved.values, preferences);
  }
  if (saved.key === KEYS.period) return false;
  if (edited.key === KEYS.keyWord) return edited.values.join('') === saved.values.join('');
  const names =
    edited.key === KEYS.Market ? saved.values : toChoice(saved.values, edited.allValues);
  return hasSameNames(edited.values, names);
}

export const differsFrom = (
  saved: StructuredHeardsFilterList = [],
  edited: FilterList,
  preferences: DatePreferences,
) =>
  edited.some((entry) => {
    const before = saved.find(({ key }) => key === entry.key);
    return !isAsSaved(entry, before, preferences);
  });
