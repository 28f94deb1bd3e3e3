import { createStore, del, get, promisifyRequest } from 'idb-keyval';

const store = createStore('tavrin', 'items');

/** Small records and the app's saved state. Values are plain data, as JSON can write it. */
export const keyValueStore = {
  /** The stored value, or undefined when there is none. */
  getItem(key: string): Promise<unknown> {
    return get(key, store);
  },

  /** Stores all items or, when the page goes away in the middle of it, none. */
  setItems(items: Record<string, unknown>): Promise<void> {
    return store('readwrite', (records) => {
      for (const [key, value] of Object.entries(items)) records.put(value, key);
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
