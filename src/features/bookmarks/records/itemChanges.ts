import { getOwn } from '@/utils/getOwn';
import { orElse, record, required, type Shape, text } from '@/utils/shape';

import {
  createRecord,
  editFolder,
  type ItemRecord,
  removeItems,
  renameItems,
  sortByKeys,
} from './itemRecords';

/**
 * A change of saved items, in a form that can be stored and applied again. `about` is for the
 * effects that follow once the service has accepted the change.
 */
export type ItemChange<About> = { /** The first one unless given. */ folder?: string } & (
  | { kind: 'add'; item: object; about: About }
  | { kind: 'remove'; key: string; about: About }
  | { kind: 'sort'; keys: string[] }
  | { kind: 'rename'; names: Record<string, string> }
);

type ItemRules<Item> = {
  type: string;
  configKey?: ItemRecord['configKey'];
  /** The name for the first folder, if the app has to create it. */
  folder: string;
  item: Shape<Item>;
  getKey: (item: Item) => string;
  /** Finds among the stored keys the one that an item has by now. Without it, keys never change. */
  findKey?: (stored: (string | undefined)[], key: string) => string;
  /**
   * Adds an item; at the end unless given. Returns the same list if it contains the item already.
   */
  add?: (items: unknown[], item: object, isHeld: boolean) => unknown[];
};

const append = (items: unknown[], item: object, isHeld: boolean) =>
  isHeld ? items : [...items, item];

/** For kinds that keep all items in their first record. */
export function createItemChanges<Item, About>(rules: ItemRules<Item>) {
  const { type, configKey = {}, add = append, findKey = (_stored, key) => key } = rules;

  const getKey = (stored: unknown) => {
    const item = rules.item.read(stored);
    return item === undefined ? undefined : rules.getKey(item);
  };

  function editItems(items: unknown[], change: ItemChange<About>) {
    const stored = items.map(getKey);
    switch (change.kind) {
      case 'add':
        return add(items, change.item, stored.includes(getKey(change.item)));
      case 'remove': {
        const key = findKey(stored, change.key);
        return removeItems(items, (item) => getKey(item) === key);
      }
      case 'sort': {
        const keys = change.keys.map((key) => findKey(stored, key));
        return sortByKeys(items, keys, getKey);
      }
      case 'rename':
        return renameItems(items, (item) => getOwn(change.names, getKey(item) ?? ''));
    }
  }

  function apply(records: ItemRecord[], change: ItemChange<About>): ItemRecord[] {
    const [first = createRecord(type, configKey), ...others] = records;
    const folder = { name: change.folder ?? rules.folder, isFirst: change.folder === undefined };
    const edited = editFolder(first, folder, (items) => editItems(items, change));
    if (edited === first) return records;
    return edited ? [edited, ...others] : others;
  }

  const getFilledFolder = ({ kind, folder }: ItemChange<About>) =>
    kind === 'add' ? folder : undefined;

  return { type, item: rules.item, apply, getFilledFolder };
}

/** A saved chart or workspace. */
export type NamedItem = { id: string; name: string };

export const namedItemShape = record<NamedItem>({ id: required(text), name: orElse(text, '') });

/** Clients differ in how they write an id. */
export const getIdKey = ({ id }: { id: string | number }) => String(id).toLowerCase();
