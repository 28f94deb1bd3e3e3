import type { PersistConfig, PersistedState } from 'redux-persist';

import { keyValueStore } from '@/platform/storage/keyValueStore';

import type { SliceName } from '../slices';
import { encryptTransform } from './encryptTransform';
import { fitSlices } from './fitToInitial';
import { lastFetchDatesTransform } from './lastFetchDatesTransform';
import { pagedListsTransform } from './pagedListsTransform';
import { createPersistStorage } from './persistStorage';
import { removeKeysTransform } from './removeKeysTransform';
import { searchTransform } from './searchTransform';
import { topicPagesTransform } from './topicPagesTransform';

const version = 0;
const storageKey = 'root';

/** Slices that start anew with every start of the app. */
const transientSlices: SliceName[] = [
  'trading',
  'watchlistRows',
  'symbolPicker',
  'searchTemplate',
  'analyticsTemplate',
  'commonData',
  'userProfile',
  'newsDetailsTranslations',
  'newsFilterEditor',
  'alertFeed',
  'upstreamData',
];

function migrate(restored: PersistedState): PersistedState {
  // A state that another version of the app has stored may not fit, so the app starts without it.
  if (!restored || restored._persist?.version !== version) return undefined;
  // Written before market commentary was split into news and topic pages, which hold its leftovers.
  if ('marketCommentary' in restored) {
    const leftovers: ReadonlySet<string> = new Set<SliceName | 'marketCommentary'>([
      'marketCommentary',
      'news',
      'topicPages',
    ]);
    const kept = Object.entries(restored).filter(([name]) => !leftovers.has(name));
    return { ...Object.fromEntries(kept), _persist: restored._persist };
  }
  return restored;
}

/** The next start finds nothing stored. */
export const forgetStoredState = () => keyValueStore.removeItem(storageKey);

/** The library takes this too, though its types do not say so. */
type Config<State> = PersistConfig<State> & { deserialize: false };

/** How the store is kept on the device; `key` enciphers the signed-in user. */
export const createPersistConfig = <State extends object>(
  key: string | null,
  initialState: State,
): Config<State> => ({
  key: storageKey,
  keyPrefix: '',
  version,
  throttle: 60,
  // A slow device must not start empty and then write that over what it holds.
  timeout: 0,
  blacklist: transientSlices,
  transforms: [
    searchTransform,
    topicPagesTransform,
    pagedListsTransform,
    removeKeysTransform,
    lastFetchDatesTransform,
    encryptTransform(key),
  ],
  storage: createPersistStorage(),
  // The storage takes the slices as they are, and finds out itself which have changed.
  serialize: false,
  deserialize: false,
  migrate: async (restored) => {
    const migrated = migrate(restored);
    return migrated && fitSlices(initialState, migrated);
  },
});
