import { createAction } from '@reduxjs/toolkit';

import { isPagedList } from './persistence/pagedListsTransform';
import type { SliceName } from './slices';

/** Makes the app load again what it holds of the service's content. What is the user's own stays. */
export const dropCopies = createAction('app/drop-copies');

/** Slices with nothing but copies; the others have them in their lists, beside the filters. */
const copies: ReadonlySet<string> = new Set<SliceName>([
  'priceProfiles',
  'newsDetails',
  'oldNewsDetails',
  'newsInfographicsDetails',
  'lastFetchDates',
]);

function emptyLists(value: unknown): unknown {
  if (isPagedList(value)) return { ...value, data: [], nextPage: -1 };
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return value;
  const members = Object.entries(value);
  if (!members.some(([, member]) => isPagedList(member))) return value;
  return Object.fromEntries(members.map(([name, member]) => [name, emptyLists(member)]));
}

/** The state without them; a slice that is left out gets its initial value. */
export const withoutCopies = <State extends object>(state: State): Partial<State> =>
  Object.fromEntries(
    Object.entries(state)
      .filter(([name]) => !copies.has(name))
      .map(([name, slice]) => [name, emptyLists(slice)]),
  ) as Partial<State>;
