import {
  type BookmarkChange,
  type BookmarkFolder,
  type FormerPlace,
  getListIds,
  isIn,
} from './folders';

/** By the old id of each list. */
export type Renames = ReadonlyMap<string, string>;

/** An empty list is known by its place alone. */
function isSame(old: BookmarkFolder, folder: BookmarkFolder, isInPlace: boolean) {
  const { items } = old.category;
  if (items.length === 0) return isInPlace && folder.category.items.length === 0;
  return 2 * items.filter(isIn(folder.category.items)).length >= items.length;
}

/**
 * Finds the lists that another device has renamed. A list has no id of its own there, so it is known
 * by what it holds.
 */
export function findRenames(
  before: readonly BookmarkFolder[],
  latest: readonly BookmarkFolder[],
): Renames {
  const renames = new Map<string, string>();
  const oldIds = getListIds(before);
  const newIds = getListIds(latest);
  before.forEach((old, place) => {
    const oldId = oldIds[place] ?? '';
    if (newIds.includes(oldId)) return;
    const newId = newIds.find((id, index) => {
      const folder = latest[index];
      return folder && !oldIds.includes(id) && isSame(old, folder, index === place);
    });
    if (newId !== undefined) renames.set(oldId, newId);
  });
  return renames;
}

export const movePlaces = (places: readonly FormerPlace[], renames: Renames): FormerPlace[] =>
  places.map((place) => ({ ...place, listId: renames.get(place.listId) ?? place.listId }));

/** The change, for lists that have other names from now on. */
export function followRenames(change: BookmarkChange, renames: Renames): BookmarkChange {
  const toNew = (id: string) => renames.get(id) ?? id;
  if (change.kind === 'assign') {
    return {
      ...change,
      addTo: change.addTo.map(toNew),
      removeFrom: change.removeFrom.map(toNew),
    };
  }
  if (change.kind === 'return') return { ...change, places: movePlaces(change.places, renames) };
  return 'listId' in change ? { ...change, listId: toNew(change.listId) } : change;
}
