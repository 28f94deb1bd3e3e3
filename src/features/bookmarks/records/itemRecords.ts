import { preferenceMembers, type UserPreferenceConfiguration } from '@/services/userPreferences';
import { anything, isRecord, list, optional, orElse, record, type Shape } from '@/utils/shape';

export type Folder<Item> = { category: { name: string; items: Item[] } };

/**
 * A record of saved items at the service. It is written as a whole, so its entries stay as they
 * came: what the app cannot read is not shown, but must not get lost.
 */
export type ItemRecord = UserPreferenceConfiguration<{ bookmarks?: unknown[] }>;

/** A record with the folders and items that the app can read. */
export type ShownRecord<Item> = UserPreferenceConfiguration<{ bookmarks: Folder<Item>[] }>;

export const itemRecordShape = record<ItemRecord>({
  ...preferenceMembers,
  payload: orElse(record<ItemRecord['payload']>({ bookmarks: optional(list(anything)) }), {}),
});

type StoredFolder = { category: { name: string; items?: unknown } };

const isFolder = (entry: unknown): entry is StoredFolder =>
  isRecord(entry) && isRecord(entry.category) && typeof entry.category.name === 'string';

const getItems = ({ category: { items } }: StoredFolder): unknown[] =>
  Array.isArray(items) ? items : [];

export function toShownRecord<Item>(stored: ItemRecord, item: Shape<Item>): ShownRecord<Item> {
  const bookmarks = (stored.payload.bookmarks ?? []).filter(isFolder).map((folder) => ({
    category: { name: folder.category.name, items: list(item).read(getItems(folder)) ?? [] },
  }));
  return { ...stored, payload: { bookmarks } };
}

/** A record has no id until the service has made it. */
export const createRecord = (type: string, configKey: ItemRecord['configKey']): ItemRecord => ({
  id: '',
  type,
  configKey,
  payload: {},
  createdAtUtc: '',
  updatedAtUtc: '',
});

/** Returns the same list if nothing changes. */
export type ItemsEdit = (items: unknown[]) => unknown[];

const withEntries = (stored: ItemRecord, bookmarks: unknown[]): ItemRecord => ({
  ...stored,
  payload: { ...stored.payload, bookmarks },
});

const withItems = (folder: StoredFolder, items: unknown[]) => ({
  ...folder,
  category: { ...folder.category, items },
});

/** The folder to change. If it does not exist, it is created with this name. */
export type FolderChoice = { name: string; isFirst?: boolean };

/**
 * The record after a change of one folder: the same object without a change, undefined if it is
 * empty now.
 */
export function editFolder(
  stored: ItemRecord,
  { name, isFirst = false }: FolderChoice,
  edit: ItemsEdit,
): ItemRecord | undefined {
  const entries = stored.payload.bookmarks ?? [];
  const folder = entries.filter(isFolder).find(({ category }) => isFirst || category.name === name);
  const before = folder ? getItems(folder) : [];
  const items = edit(before);
  if (items === before) return stored;
  if (!folder) return withEntries(stored, [...entries, { category: { name, items } }]);

  const index = entries.indexOf(folder);
  if (items.length === 0 && entries.length === 1) return undefined;
  // The first folder stays when it is empty, or another client's would take its place.
  if (items.length === 0 && !isFirst) return withEntries(stored, entries.toSpliced(index, 1));
  return withEntries(stored, entries.with(index, withItems(folder, items)));
}

/** The record with all its folders changed, by the same rules. */
export const editAllFolders = (stored: ItemRecord, edit: ItemsEdit) =>
  (stored.payload.bookmarks ?? [])
    .filter(isFolder)
    .reduce<ItemRecord | undefined>(
      (edited, { category }) => edited && editFolder(edited, { name: category.name }, edit),
      stored,
    );

export const removeItems = (items: unknown[], isGone: (item: unknown) => boolean) =>
  items.some(isGone) ? items.filter((item) => !isGone(item)) : items;

/** The old list if the new one is equal. */
export const keepIfSame = <Entry>(before: Entry[], after: Entry[]) =>
  before.length === after.length && after.every((entry, index) => entry === before[index])
    ? before
    : after;

/** Renames the items for which `getName` returns a name. */
export const renameItems = (items: unknown[], getName: (item: unknown) => string | undefined) =>
  keepIfSame(
    items,
    items.map((item) => {
      const name = getName(item);
      return name && isRecord(item) && item.name !== name ? { ...item, name } : item;
    }),
  );

/** Sorts the items of the given keys into that order. All others keep their place. */
export function sortByKeys<Entry>(
  entries: Entry[],
  keys: readonly string[],
  getKey: (entry: Entry) => string | undefined,
): Entry[] {
  const placeOf = (entry: Entry) => keys.indexOf(getKey(entry) ?? '');
  const named = entries.filter((one) => placeOf(one) >= 0).sort((a, b) => placeOf(a) - placeOf(b));
  return keepIfSame(
    entries,
    entries.map((entry) => (placeOf(entry) < 0 ? entry : (named.shift() ?? entry))),
  );
}
