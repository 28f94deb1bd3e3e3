import { dequal } from 'dequal';

import { getOwn } from '@/utils/getOwn';
import { anything, list, orElse, record, required, text } from '@/utils/shape';

import {
  createRecord,
  editAllFolders,
  editFolder,
  type ItemRecord,
  keepIfSame,
  removeItems,
  renameItems,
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

export type SearchChange =
  | { kind: 'save'; page: string; item: SearchItem; searchText: string }
  | { kind: 'delete'; page: string; name: string }
  | {
      kind: 'rename';
      /**
       * Each with the time when it was saved: when two labels are swapped, that must happen only
       * once.
       */
      renamed: { page: string; from: string; to: string; bookmarkTimestamp: string }[];
    };

export const getPage = ({ configKey }: Pick<ItemRecord, 'configKey'>) =>
  text.read(getOwn(configKey, 'name')) ?? '';

const without = (name: string) => (items: unknown[]) =>
  removeItems(items, (item) => searchItemShape.read(item)?.name === name);

const editRecords = (records: ItemRecord[], edit: (one: ItemRecord) => ItemRecord | undefined) =>
  keepIfSame(
    records,
    records.flatMap((one) => edit(one) ?? []),
  );

/** Replaces any other search with the same label, on any page. */
function saveSearch(records: ItemRecord[], page: string, item: SearchItem) {
  const own = records.find((one) => getPage(one) === page);
  const target =
    own ?? createRecord(SEARCH_RECORD_TYPE, { category: SEARCH_RECORD_TYPE, name: page });
  const withoutOld = without(item.name);
  return editRecords(own ? records : [...records, target], (one) =>
    one === target
      ? editFolder(one, { name: FOLDER }, (items) =>
          items.some((held) => dequal(held, item)) ? items : [...withoutOld(items), item],
        )
      : editAllFolders(one, withoutOld),
  );
}

export function applySearchChange(records: ItemRecord[], change: SearchChange): ItemRecord[] {
  switch (change.kind) {
    case 'save':
      return saveSearch(records, change.page, change.item);
    case 'delete':
      return editRecords(records, (one) =>
        getPage(one) === change.page ? editAllFolders(one, without(change.name)) : one,
      );
    case 'rename':
      return editRecords(records, (one) =>
        editAllFolders(one, (items) =>
          renameItems(items, (stored) => {
            const item = searchItemShape.read(stored);
            return change.renamed.find(
              ({ page, from, bookmarkTimestamp }) =>
                page === getPage(one) &&
                from === item?.name &&
                bookmarkTimestamp === item.bookmarkTimestamp,
            )?.to;
          }),
        ),
      );
  }
}
