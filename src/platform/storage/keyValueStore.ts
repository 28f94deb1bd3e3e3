import { createMMKV } from 'react-native-mmkv';

const storage = createMMKV({ id: 'tavrin' });

/** Holds a write of several items until all of them are in place. */
const journalKey = '\u0000journal';

function applyJournal() {
  const journal = storage.getString(journalKey);
  if (journal === undefined) return;
  for (const [key, text] of Object.entries<string>(JSON.parse(journal))) storage.set(key, text);
  storage.remove(journalKey);
}

// The last run may have ended between two items of one write.
applyJournal();

/** Small records and the app's saved state. Values are plain data, as JSON can write it. */
export const keyValueStore = {
  /** The stored value, or undefined when there is none. */
  async getItem(key: string): Promise<unknown> {
    const text = storage.getString(key);
    return text === undefined ? undefined : JSON.parse(text);
  },

  /** Stores all items or, when the app ends in the middle of it, none. */
  async setItems(items: Record<string, unknown>): Promise<void> {
    const texts = Object.entries(items).map(
      ([key, value]) => [key, JSON.stringify(value)] as const,
    );
    const [first] = texts;
    if (!first) return;
    if (texts.length === 1) {
      storage.set(first[0], first[1]);
      return;
    }
    storage.set(journalKey, JSON.stringify(Object.fromEntries(texts)));
    applyJournal();
  },

  async removeItem(key: string): Promise<void> {
    storage.remove(key);
  },
};
