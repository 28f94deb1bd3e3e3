import type { Transform } from 'redux-persist';

import { LoadType } from '@/constants/contentEnums';

/** How many rows a list shows at the next start, until its first page has loaded. */
const STORED_ROWS = 100;

type PagedList = { data: readonly unknown[]; nextPage: number; loadType?: LoadType };

export const isPagedList = (value: unknown): value is PagedList =>
  typeof value === 'object' &&
  value !== null &&
  'data' in value &&
  Array.isArray(value.data) &&
  'nextPage' in value &&
  typeof value.nextPage === 'number';

const toStored = (list: PagedList): PagedList => {
  const stored = { ...list, loadType: LoadType.Idle };
  if (list.data.length <= STORED_ROWS) return stored;
  // The next pages may repeat rows; lists drop those that they already have.
  return { ...stored, data: list.data.slice(0, STORED_ROWS), nextPage: 2 };
};

function cutLists(slice: unknown): unknown {
  if (isPagedList(slice)) return toStored(slice);
  if (typeof slice !== 'object' || slice === null || Array.isArray(slice)) return slice;
  const members = Object.entries(slice);
  if (!members.some(([, member]) => isPagedList(member))) return slice;
  return Object.fromEntries(
    members.map(([name, member]) => [name, isPagedList(member) ? toStored(member) : member]),
  );
}

/**
 * Stores the first rows of long lists. Writing thousands of them each time that a page arrives
 * would stop a list in the middle of scrolling; so it is written when its first rows change.
 */
export const pagedListsTransform: Transform<unknown, unknown> = {
  in: cutLists,
  out: (slice) => slice,
};
