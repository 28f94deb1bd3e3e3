import { DAY } from '../durations';
import { toKnownSpelling } from '../trees';
import { hasValue, type Entry } from './entry';
import { parseQuery } from './query';

/** The wanted values of each field; an empty list matches everything. */
export type FieldFilters = Record<string, readonly string[] | undefined>;

export type Search = {
  fromDate?: string;
  toDate?: string;
  query?: string;
  /** Whether the last word of the query may be unfinished. */
  isTyping?: boolean;
  fields: FieldFilters;
};

/** A date without a time means the whole day. Text that is no date sets no bound. */
function readBound(text: string | undefined, isEnd: boolean) {
  const time = text ? Date.parse(text) : NaN;
  if (!text || Number.isNaN(time)) return isEnd ? Infinity : -Infinity;
  return isEnd && !text.includes('T') ? time + DAY - 1 : time;
}

/** The entries that match the whole search, in their order. */
export function searchEntries<Found extends Entry>(
  entries: readonly Found[],
  { fromDate, toDate, query, isTyping, fields }: Search,
): Found[] {
  const from = readBound(fromDate, false);
  const to = readBound(toDate, true);
  const rules = Object.entries(fields).flatMap(([field, names]) => {
    if (!names?.length) return [];
    const wanted = new Set([...names, ...names.map(toKnownSpelling)]);
    return [(entry: Entry) => hasValue(entry, field, (value) => wanted.has(value))];
  });
  const fitsQuery = parseQuery(query ?? '', isTyping);
  if (fitsQuery) rules.push(fitsQuery);

  return entries.filter(
    (entry) => entry.time >= from && entry.time <= to && rules.every((rule) => rule(entry)),
  );
}

/** As `searchEntries` while somebody types: first come those that have the last word as a whole. */
export function searchWhileTyping<Found extends Entry>(entries: readonly Found[], search: Search) {
  const found = searchEntries(entries, { ...search, isTyping: true });
  const whole = new Set(searchEntries(found, search));
  return [...whole, ...found.filter((entry) => !whole.has(entry))];
}
