import { Platform } from 'react-native';
import { createMMKV } from 'react-native-mmkv';

import { documentsFolder } from '../files/files';

// On iOS the usual place is among the app's documents, which the Files app shows to everybody.
const path =
  Platform.OS === 'ios'
    ? documentsFolder.replace(/[^/]*$/, 'Library/Application Support/store')
    : undefined;

const storage = createMMKV({ id: 'tavrin', path });

/** A key with its value as JSON; an empty text removes the item. */
type Change = readonly [key: string, text: string];

/** Holds a write of several items until all of them are in place. */
const journalKey = '\u0000journal';

// JSON holds neither tabs nor line breaks, so the values stand in the journal as they are.
const toJournal = (changes: readonly Change[]) =>
  changes.map(([key, text]) => `${JSON.stringify(key)}\t${text}`).join('\n');

const readJournal = (journal: string) =>
  journal.split('\n').map((line): Change => {
    const [key = '', text = ''] = line.split('\t');
    return [JSON.parse(key), text];
  });

function apply(changes: readonly Change[]) {
  for (const [key, text] of changes) {
    if (text) storage.set(key, text);
    else storage.remove(key);
  }
}

function finishJournal(changes: readonly Change[]) {
  apply(changes);
  storage.remove(journalKey);
}

// The last run may have ended between two items of one write.
const unfinished = storage.getString(journalKey);
if (unfinished) finishJournal(readJournal(unfinished));

const listKeys = (prefix: string) => storage.getAllKeys().filter((key) => key.startsWith(prefix));

function read(key: string): unknown {
  const text = storage.getString(key);
  return text === undefined ? undefined : JSON.parse(text);
}

/** Small records and the app's saved state. Values are plain data, as JSON can write it. */
export const keyValueStore = {
  /** The stored value, or undefined when there is none. */
  async getItem(key: string): Promise<unknown> {
    return read(key);
  },

  /** The items whose keys begin so. */
  async getItems(prefix: string): Promise<Map<string, unknown>> {
    return new Map(listKeys(prefix).map((key) => [key, read(key)]));
  },

  /**
   * Stores all items or, when the app ends in the middle of it, none. Undefined removes an item,
   * and all others whose keys begin with `replacedPrefix` go too.
   */
  async setItems(items: Record<string, unknown>, replacedPrefix?: string): Promise<void> {
    const changes = [
      ...(replacedPrefix ? listKeys(replacedPrefix) : []).map((key): Change => [key, '']),
      ...Object.entries(items).map(([key, value]): Change => [key, JSON.stringify(value) ?? '']),
    ];
    if (changes.length <= 1) {
      apply(changes);
      return;
    }
    storage.set(journalKey, toJournal(changes));
    finishJournal(changes);
  },

  async removeItem(key: string): Promise<void> {
    storage.remove(key);
  },
};
