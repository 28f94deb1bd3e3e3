import { createStore, del, get, promisifyRequest } from 'idb-keyval';

const store = createStore('tavrin', 'items');

const beginningWith = (prefix: string) => IDBKeyRange.bound(prefix, `${prefix}\uffff`);

/** Small records and the app's saved state. Values are plain data, as JSON can write it. */
export const keyValueStore = {
  /** The stored value, or undefined when there is none. */
  getItem(key: string): Promise<unknown> {
    return get(key, store);
  },

  /** The items whose keys begin so. */
  getItems(prefix: string): Promise<Map<string, unknown>> {
    return store('readonly', async (records) => {
      const [keys, values] = await Promise.all([
        promisifyRequest(records.getAllKeys(beginningWith(prefix))),
        promisifyRequest<unknown[]>(records.getAll(beginningWith(prefix))),
      ]);
      return new Map(keys.map((key, index) => [String(key), values[index]]));
    });
  },

  /**
   * Stores all items or, when the page goes away in the middle of it, none. Undefined removes an
   * item, and all others whose keys begin with `replacedPrefix` go too.
   */
  setItems(items: Record<string, unknown>, replacedPrefix?: string): Promise<void> {
    return store('readwrite', (records) => {
      if (replacedPrefix) records.delete(beginningWith(replacedPrefix));
      for (const [key, value] of Object.entries(items)) {
        if (value === undefined) records.delete(key);
        else records.put(value, key);
      }
      const written = promisifyRequest(records.transaction);
      // A page that is being left answers no more events, and without this it would drop the write.
      records.transaction.commit();
      return written;
    });
  },

  removeItem(key: string): Promise<void> {
    return del(key, store);
  },
};
