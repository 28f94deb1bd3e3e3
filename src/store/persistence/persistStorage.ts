import { dequal } from 'dequal/lite';

import { keyValueStore } from '@/platform/storage/keyValueStore';
import { readStorageClaim } from '@/platform/storage/storageClaim';

import type { SliceName } from '../slices';
import type { StoredSlices } from './rehydrate';

type Items = Map<string, unknown>;

/**
 * Slices that hold large entries by id. Each entry is an item, so that a new one is written alone.
 */
const slicesOfEntries: ReadonlySet<string> = new Set<SliceName>([
  'newsDetails',
  'priceProfiles',
  'geoMaps',
]);

/** The item of the slice itself, whose entries are stored apart. */
const noEntries = {};

const isNames = (value: unknown): value is string[] => Array.isArray(value);

const holdsEntries = (name: string, slice: unknown): slice is object =>
  slicesOfEntries.has(name) && typeof slice === 'object' && slice !== null;

function toItems(key: string, slices: StoredSlices): Items {
  const items: Items = new Map();
  for (const [name, slice] of Object.entries(slices)) {
    const isSplit = holdsEntries(name, slice);
    items.set(`${key}/${name}`, isSplit ? noEntries : slice);
    if (!isSplit) continue;
    for (const [id, entry] of Object.entries(slice)) items.set(`${key}/${name}/${id}`, entry);
  }
  return items;
}

function readSlice(key: string, name: string, items: Items): unknown {
  const slice = items.get(`${key}/${name}`);
  if (!holdsEntries(name, slice)) return slice;
  const prefix = `${key}/${name}/`;
  const entries = [...items]
    .filter(([itemKey]) => itemKey.startsWith(prefix))
    .map(([itemKey, entry]) => [itemKey.slice(prefix.length), entry]);
  return { ...slice, ...Object.fromEntries(entries) };
}

/** The items that have changed, and undefined for those that are gone. */
function findChanges(before: Items, after: Items): Record<string, unknown> {
  const keys = new Set([...before.keys(), ...after.keys()]);
  const changed = [...keys].filter((key) => !dequal(before.get(key), after.get(key)));
  return Object.fromEntries(changed.map((key) => [key, after.get(key)]));
}

/**
 * Keeps each slice as an item of its own, with the list of them under the given key, and writes
 * only what has changed, all in one step. Of several tabs only those of the user who has signed in
 * last write; the others go on from memory.
 */
export function createPersistStorage() {
  /** After a failed read there may still be something stored. It is left for the next start. */
  let isRead = false;
  /** What was read or written last; unknown after a failed write. */
  let stored: { items: Items; names: string } | undefined;
  /** The start of the storage claim that was in force then. */
  let claimedSince: number | undefined;

  return {
    async getItem(key: string): Promise<StoredSlices | undefined> {
      claimedSince = readStorageClaim()?.since;
      const [names, items] = await Promise.all([
        keyValueStore.getItem(key),
        keyValueStore.getItems(`${key}/`),
      ]);
      isRead = true;
      stored = { items, names: String(names) };
      if (!isNames(names)) return undefined;
      return Object.fromEntries(names.map((name) => [name, readSlice(key, name, items)]));
    },

    async setItem(key: string, slices: StoredSlices): Promise<void> {
      const claim = readStorageClaim();
      const hasChangedHands = claim?.since !== claimedSince;
      // An emptied store has no owner, and may empty the storage that it was read from.
      const mayWrite = slices.dataOwner
        ? !claim || claim.owner === slices.dataOwner
        : !hasChangedHands;
      if (!isRead || !mayWrite) return;

      const before = hasChangedHands ? undefined : stored;
      const names = Object.keys(slices);
      stored = { items: toItems(key, slices), names: String(names) };
      claimedSince = claim?.since;

      const changes = findChanges(before?.items ?? new Map(), stored.items);
      if (stored.names !== before?.names) changes[key] = names;
      if (Object.keys(changes).length === 0) return;
      try {
        await keyValueStore.setItems(changes, before ? undefined : `${key}/`);
      } catch (error) {
        stored = undefined;
        throw error;
      }
    },

    removeItem: (key: string) => keyValueStore.removeItem(key),
  };
}
