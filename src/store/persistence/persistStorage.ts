import { keyValueStore } from '@/platform/storage/keyValueStore';

type Slices = Record<string, unknown>;

const isNames = (value: unknown): value is string[] => Array.isArray(value);

/**
 * Keeps each slice as an item of its own, with the list of them under the given key, and writes
 * only those whose reference has changed, all in one step.
 */
export function createPersistStorage() {
  /** The slices as they were read or written last; unknown until a read has succeeded. */
  let stored: Slices | undefined;

  return {
    async getItem(key: string): Promise<Slices | undefined> {
      const names = await keyValueStore.getItem(key);
      if (!isNames(names)) {
        stored = {};
        return undefined;
      }
      const slices = await Promise.all(
        names.map((name) => keyValueStore.getItem(`${key}/${name}`)),
      );
      stored = Object.fromEntries(names.map((name, index) => [name, slices[index]]));
      return { ...stored };
    },

    async setItem(key: string, slices: Slices): Promise<void> {
      // After a failed read there may well be something stored. It is left for the next start.
      if (!stored) return;
      const before = stored;
      const names = Object.keys(slices);
      const changed = names.filter((name) => slices[name] !== before[name]);
      const dropped = Object.keys(before).filter((name) => !(name in slices));
      const isListChanged = dropped.length > 0 || changed.some((name) => !(name in before));
      if (changed.length === 0 && !isListChanged) return;

      const items = Object.fromEntries(changed.map((name) => [`${key}/${name}`, slices[name]]));
      const written = { ...slices };
      await keyValueStore.setItems(isListChanged ? { ...items, [key]: names } : items);
      stored = written;
      for (const name of dropped) await keyValueStore.removeItem(`${key}/${name}`);
    },

    removeItem: (key: string) => keyValueStore.removeItem(key),
  };
}
