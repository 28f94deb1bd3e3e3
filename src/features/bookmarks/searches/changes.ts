import { dequal } from 'dequal';

import { getFreeName } from '@/utils/getFreeName';
import { getOwn } from '@/utils/getOwn';
import { anything, isRecord, list, orElse, record, required, text } from '@/utils/shape';

import {
  createRecord,
  editAllFolders,
  editFolder,
  type ItemRecord,
  keepIfSame,
  removeItems,
  renameItems,
  toShownRecord,
} from '../records/itemRecords';

export const SEARCH_RECORD_TYPE = 'searchBookmarks';
const FOLDER = 'My Searches';

/** A search in the service's record. */
export type SearchItem = {
  criterias: unknown[];
  /** The user's label. */
  name: string;
  url: string;
  bookmarkTimestamp: string;
};

export const searchItemShape = record<SearchItem>({
  criterias: list(anything),
  name: required(text),
  url: orElse(text, ''),
  bookmarkTimestamp: orElse(text, ''),
});

/**
 * A search as the user sees it. The time when it was saved tells it from another one that has its
 * label by now.
 */
export type SeenSearch = { page: string; name: string; bookmarkTimestamp: string };

export type SearchChange =
  | {
      kind: 'save';
      page: string;
      item: SearchItem;
      searchText: string;
      /** The one that the user has picked for it. */
      replaced?: SeenSearch;
    }
  | ({ kind: 'delete' } & SeenSearch)
  | { kind: 'rename'; renamed: (SeenSearch & { to: string })[] };

export const getPage = ({ configKey }: Pick<ItemRecord, 'configKey'>) =>
  text.read(getOwn(configKey, 'name')) ?? '';

const isSeen = (one: ItemRecord, stored: unknown, seen: SeenSearch) => {
  const item = searchItemShape.read(stored);
  return (
    seen.page === getPage(one) &&
    seen.name === item?.name &&
    seen.bookmarkTimestamp === item.bookmarkTimestamp
  );
};

const readItems = (one: ItemRecord) =>
  toShownRecord(one, searchItemShape).payload.bookmarks.flatMap(({ category }) => category.items);

/** Another device may have changed the label meanwhile; the time, if any, is still the same. */
function followRename(one: ItemRecord, seen: SeenSearch): SeenSearch {
  const twins = readItems(one).filter((item) => item.bookmarkTimestamp === seen.bookmarkTimestamp);
  const [only] = twins;
  const isSame = seen.bookmarkTimestamp !== '' && seen.page === getPage(one);
  return isSame && only && twins.length === 1 ? { ...seen, name: only.name } : seen;
}

const without = (one: ItemRecord, gone: SeenSearch | undefined) => (items: unknown[]) =>
  removeItems(items, (item) => gone !== undefined && isSeen(one, item, gone));

const editRecords = (records: ItemRecord[], edit: (one: ItemRecord) => ItemRecord | undefined) =>
  keepIfSame(
    records,
    records.flatMap((one) => edit(one) ?? []),
  );

const getNames = (one: ItemRecord, replaced: SeenSearch | undefined) =>
  without(one, replaced)(readItems(one)).flatMap((item) => searchItemShape.read(item)?.name ?? []);

/** Any other search with the same label, on any page, stays: the new one gets a number. */
function saveSearch(
  records: ItemRecord[],
  { page, item, replaced }: Extract<SearchChange, { kind: 'save' }>,
) {
  const taken = records.flatMap((one) => getNames(one, replaced));
  const free = { ...item, name: getFreeName(taken, item.name) };
  const isSaved = (held: unknown) => isRecord(held) && dequal({ ...held, name: item.name }, item);
  const own = records.find((one) => getPage(one) === page);
  const target =
    own ?? createRecord(SEARCH_RECORD_TYPE, { category: SEARCH_RECORD_TYPE, name: page });
  return editRecords(own ? records : [...records, target], (one) =>
    one === target
      ? editFolder(one, { name: FOLDER }, (items) =>
          items.some(isSaved) ? items : [...without(one, replaced)(items), free],
        )
      : editAllFolders(one, without(one, replaced)),
  );
}

/** A label that another search has by now gets a number, and so does the second one that gets it. */
function renameSearches(
  records: ItemRecord[],
  { renamed }: Extract<SearchChange, { kind: 'rename' }>,
) {
  const findLabel = (one: ItemRecord, stored: unknown) =>
    renamed.find((seen) => isSeen(one, stored, followRename(one, seen)))?.to;
  const taken = records.flatMap((one) =>
    readItems(one).flatMap((item) => (findLabel(one, item) ? [] : item.name)),
  );
  const rename = (one: ItemRecord) => (stored: unknown) => {
    const label = findLabel(one, stored);
    if (!label) return undefined;
    const free = getFreeName(taken, label);
    taken.push(free);
    return free;
  };
  return editRecords(records, (one) =>
    editAllFolders(one, (items) => renameItems(items, rename(one))),
  );
}

export function applySearchChange(records: ItemRecord[], change: SearchChange): ItemRecord[] {
  switch (change.kind) {
    case 'save':
      return saveSearch(records, change);
    case 'delete':
      return editRecords(records, (one) =>
        editAllFolders(one, without(one, followRename(one, change))),
      );
    case 'rename':
      return renameSearches(records, change);
  }
}
