import { isDraft, original } from '@reduxjs/toolkit';
import { dequal } from 'dequal';

import { LoadType } from '@/constants/contentEnums';

import { type PagingStatus, startLoad } from './createPagingReducerHandler';

/** A page as the service answers it. */
export type ListPage<Item> = { Items: readonly Item[]; Page: number; TotalPages: number };

/** The current rows at the top of a list of which the app has an older copy. */
export type MissedRows<Item> = {
  items: Item[];
  /** -1 when there is no further page. */
  nextPage: number;
  /** Whether they reach down to known rows, so that there is no gap. */
  isJoined: boolean;
};

type List<Item> = PagingStatus & { data: readonly Item[] | null };

export const getNextPage = ({ Page, TotalPages }: ListPage<unknown>) =>
  Page >= TotalPages ? -1 : Page + 1;

/**
 * Rows are read from the original state: reading them from a draft would create a draft of each
 * row.
 */
export function readRows<Item>(list: List<Item>): readonly Item[] {
  const { data } = isDraft(list) ? (original<unknown>(list) as List<Item>) : list;
  return data ?? [];
}

/** The items that are not held yet, each once. */
export function findNew<Item>(
  items: readonly Item[],
  held: readonly Item[],
  getId: (item: Item) => string,
): Item[] {
  const ids = new Set(held.map(getId));
  return items.filter((item) => !ids.has(getId(item)) && ids.add(getId(item)));
}

/**
 * Adds a loaded page to the list that asked for it. `loadType` must be that of the request, because
 * the list may have begun another load since.
 */
export function addPage<Item>(
  list: List<Item>,
  page: ListPage<Item>,
  getId: (item: Item) => string,
  loadType = list.loadType,
) {
  const held = loadType === LoadType.PageLoad ? readRows(list) : [];
  return {
    data: [...held, ...findNew(page.Items, held, getId)],
    nextPage: getNextPage(page),
    ...startLoad(list, LoadType.Idle),
  };
}

/** Whether a page has any of the known rows. */
export const hasKnown = <Item>(
  { Items }: ListPage<Item>,
  held: readonly Item[],
  getId: (item: Item) => string,
) => findNew(Items, held, getId).length < Items.length;

/**
 * Whether rows that were read from the top leave no gap above the known ones. Only the last row shows
 * it: a known one may stand above the missed ones, as it has come live or was corrected.
 */
export function reachesKnown<Item>(
  page: ListPage<Item>,
  held: readonly Item[],
  getId: (item: Item) => string,
) {
  const last = page.Items.at(-1);
  return !last || getNextPage(page) === -1 || held.some((item) => getId(item) === getId(last));
}

/**
 * Adds the rows that a list has missed. If they do not reach down to the known ones, they replace
 * the list.
 */
export function addMissed<Item>(
  list: List<Item>,
  { items, nextPage, isJoined }: MissedRows<Item>,
  getId: (item: Item) => string,
) {
  const pages = isJoined ? [nextPage, list.nextPage] : [nextPage];
  return {
    data: isJoined ? mergeMissed(readRows(list), items, getId) : findNew(items, [], getId),
    nextPage: pages.includes(-1) ? -1 : Math.max(...pages),
    error: null,
    errorFrom: null,
  };
}

/**
 * Missed rows with those that have come live since they were asked for, which would go if the missed
 * ones take the place of the list.
 */
export function withArrived<Item>(
  missed: MissedRows<Item>,
  getId: (item: Item) => string,
  [before, now]: readonly [before: readonly Item[], now: readonly Item[]],
): MissedRows<Item> {
  if (missed.isJoined) return missed;
  const known = new Set(before.map(getId));
  const end = now.findIndex((item) => known.has(getId(item)));
  const arrived = end < 0 ? now : now.slice(0, end);
  // Those that the service has listed meanwhile stand where it has them.
  return { ...missed, items: [...findNew(arrived, missed.items, getId), ...missed.items] };
}

/** Merges the current rows, which were read while the known ones stayed on the screen. */
export function addCurrent<Item>(
  list: List<Item>,
  page: ListPage<Item>,
  getId: (item: Item) => string,
) {
  const held = readRows(list);
  const isJoined = hasKnown(page, held, getId) && reachesKnown(page, held, getId);
  return addMissed(list, { items: [...page.Items], nextPage: getNextPage(page), isJoined }, getId);
}

/**
 * Merges missed rows into the known ones: new rows go where the service has them, known rows stay
 * in place with their new data.
 */
export function mergeMissed<Item>(
  held: readonly Item[],
  missed: readonly Item[],
  getId: (item: Item) => string,
): Item[] {
  const known = new Set(held.map(getId));
  const renewed = new Map(missed.map((item) => [getId(item), item]));
  /** New rows, by the known row below them. */
  const newAbove = new Map<string, Item[]>();
  let fresh: Item[] = [];
  let lastKnown: string | undefined;
  for (const [id, item] of renewed) {
    if (!known.has(id)) {
      fresh.push(item);
      continue;
    }
    newAbove.set(id, fresh);
    fresh = [];
    lastKnown = id;
  }
  if (lastKnown === undefined) return [...fresh, ...held];
  return held.flatMap((item) => {
    const id = getId(item);
    const now = renewed.get(id);
    // The same record is not drawn again.
    const row = now === undefined || dequal(now, item) ? item : now;
    return [...(newAbove.get(id) ?? []), row, ...(id === lastKnown ? fresh : [])];
  });
}
