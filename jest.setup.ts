import 'react-native-gesture-handler/jestSetup';

import { otherTables } from '@/i18n/otherTables';
import { translator } from '@/i18n/translator';

// All languages are loaded, as they are in the running app.
translator.otherTables = otherTables;

// The phone's storage is native code; the package has a version for tests, which keeps all data in
// memory.
jest.mock('react-native-mmkv', () => ({
  createMMKV: jest.requireActual('react-native-mmkv/lib/createMMKV/createMockMMKV').createMockMMKV,
}));

// The device has a network.
jest.mock('@react-native-community/netinfo', () => {
  const state = { isConnected: true };
  return {
    configure() {},
    fetch: async () => state,
    refresh: async () => state,
    addEventListener(listener: (given: typeof state) => void) {
      listener(state);
      return () => {};
    },
  };
});

// Waiting long costs nothing on a quiet machine, and a busy one needs more than a second.
jest.mock('@testing-library/react-native', () => {
  const library = jest.requireActual('@testing-library/react-native');
  library.configure({ asyncUtilTimeout: 30_000 });
  return library;
});

// Tests play no sound.
jest.mock('expo-audio', () => ({
  createAudioPlayer: () => ({ play() {}, remove() {}, release() {} }),
  setAudioModeAsync: async () => {},
  setIsAudioActiveAsync: async () => {},
}));

// Icons are drawn at once, as in the app, which loads the fonts before the first screen.
jest.mock('expo-font', () => ({ ...jest.requireActual('expo-font'), isLoaded: () => true }));

// React Navigation warns of a deprecated import of its own, and of functions among the parameters
// of a screen, which only matter to apps that store where the user was; and of the Watchlist tab,
// whose first screen has its name.
const known =
  /^InteractionManager has been deprecated|^Non-serializable values were found|dashboard > watchlist > watchlist/;
const { warn } = console;
console.warn = (...texts: unknown[]) => {
  if (!known.test(String(texts[0]))) warn(...texts);
};
