import { keyValueStore } from '../storage/keyValueStore';
import { callVendorService } from './vendorService';

type FetchedTexts = {
  texts: Record<string, string>;
  /** Milliseconds since 1970. */
  fetchedAt: number;
};

const storageKey = '@remote-config';

let defaults: Record<string, string> = {};
let active: Record<string, string> = {};
let fetched: FetchedTexts | undefined;
let fetchTimeout = 60000;

function isFetchedTexts(value: unknown): value is FetchedTexts {
  return typeof value === 'object' && value !== null && 'texts' in value && 'fetchedAt' in value;
}

/** Drops values that are not texts, so that their defaults apply. */
const pickTexts = (values: unknown): Record<string, string> =>
  Object.fromEntries(Object.entries(values ?? {}).filter(([, value]) => typeof value === 'string'));

async function readStored(): Promise<FetchedTexts | undefined> {
  const stored = await keyValueStore.getItem(storageKey).catch(() => undefined);
  return isFetchedTexts(stored) ? { ...stored, texts: pickTexts(stored.texts) } : undefined;
}

async function fetchTexts(expiry: number): Promise<void> {
  fetched ??= await readStored();
  const age = fetched ? Date.now() - fetched.fetchedAt : Infinity;
  if (age >= 0 && age < expiry * 1000) return;
  const response = await callVendorService('config', { timeout: fetchTimeout });
  fetched = { texts: pickTexts(await response.json()), fetchedAt: Date.now() };
  await keyValueStore.setItems({ [storageKey]: fetched });
}

let running: Promise<void> | undefined;

/** Texts that the service can change without a new version of the app. */
export const remoteConfigClient = {
  setDefaults(texts: Record<string, string>): void {
    defaults = texts;
  },

  /** In milliseconds. */
  setFetchTimeout(timeout: number): void {
    fetchTimeout = timeout;
  },

  /**
   * Asks the service, unless its last answer is younger than this many seconds. Calls made
   * meanwhile share the running request.
   */
  fetch(expiry: number): Promise<void> {
    running ??= fetchTexts(expiry).finally(() => {
      running = undefined;
    });
    return running;
  },

  /** Puts the fetched texts to use; false when they already were. */
  async activate(): Promise<boolean> {
    if (!fetched || fetched.texts === active) return false;
    active = fetched.texts;
    return true;
  },

  /** The active text of the key, else its default, else the empty text. */
  getString(key: string): string {
    if (Object.hasOwn(active, key)) return active[key] ?? '';
    return Object.hasOwn(defaults, key) ? (defaults[key] ?? '') : '';
  },
};
