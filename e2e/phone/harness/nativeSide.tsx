/** Mocks of native code, where those of the preset return nothing. */
import axios from 'axios';
import type { Ref } from 'react';
import { AppState, UIManager } from 'react-native';
import type { WebViewProps } from 'react-native-webview';
import 'react-native-worklets';

// A lost connection is reported as on a phone, and not as one of many errors of Node's HTTP.
axios.defaults.adapter = 'fetch';

jest.mocked(UIManager.getViewManagerConfig).mockReturnValue({ Commands: {} });

// As on a phone, a frame comes after the work that was ready before it. The one of the preset comes
// at once, when the app has not yet ended what it draws.
const frames = new Set<number>();
let lastFrame = 0;
globalThis.requestAnimationFrame = (draw) => {
  const frame = (lastFrame += 1);
  frames.add(frame);
  setTimeout(() => setImmediate(() => frames.delete(frame) && draw(performance.now())), 16);
  return frame;
};
globalThis.cancelAnimationFrame = (frame) => void frames.delete(Number(frame));

// The app listens to the market only while it is in the foreground.
AppState.currentState = 'active';

jest.mock('react-native-safe-area-context', () => {
  const mock = jest.requireActual('react-native-safe-area-context/jest/mock');
  return mock.default;
});

jest.mock('expo-secure-store', () => {
  const items = new Map<string, string>();
  return {
    getItemAsync: async (key: string) => items.get(key) ?? null,
    setItemAsync: async (key: string, text: string) => void items.set(key, text),
    deleteItemAsync: async (key: string) => void items.delete(key),
  };
});

jest.mock('expo-crypto', () => ({
  getRandomValues: (bytes: Uint8Array<ArrayBuffer>) => crypto.getRandomValues(bytes),
  randomUUID: () => crypto.randomUUID(),
}));

jest.mock('expo-device', () => ({
  DeviceType: { UNKNOWN: 0, PHONE: 1, TABLET: 2 },
  deviceType: 1,
  osVersion: '16',
}));

jest.mock('expo-application', () => ({
  nativeApplicationVersion: jest.requireActual('../../../app.json').expo.version,
  nativeBuildVersion: '1',
}));

jest.mock('expo/fetch', () => ({ fetch: globalThis.fetch }));

jest.mock('expo-font', () => ({ isLoaded: () => true, loadAsync: async () => {} }));

// Without a layout, the buttons that a swipe uncovers are as wide as their row.
jest.mock('react-native-reanimated', () => ({
  ...jest.requireActual('react-native-reanimated'),
  __esModule: true,
  measure: () => ({ pageX: 0 }),
}));

// Pages do not run here, so they can all be the same file.
jest.mock('expo-asset', () => ({
  Asset: {
    fromModule: () => ({
      async downloadAsync() {
        const { File, Paths } = jest.requireActual('expo-file-system');
        const page = new File(Paths.document, 'page.html');
        page.write('<!doctype html><html><head></head><body></body></html>');
        return { localUri: page.uri };
      },
    }),
  },
}));

jest.mock('react-native-webview', () => {
  const { createElement, useEffect, useEffectEvent, useImperativeHandle } =
    jest.requireActual<typeof import('react')>('react');

  function WebView({ ref, ...props }: WebViewProps & { ref?: Ref<unknown> }) {
    useImperativeHandle(ref, () => ({ injectJavaScript() {}, postMessage() {}, reload() {} }));
    const load = useEffectEvent(() => {
      const event = { nativeEvent: { url: 'about:blank' } } as never;
      props.onLoadStart?.(event);
      props.onLoad?.(event);
      props.onLoadEnd?.(event);
    });
    useEffect(() => {
      const timer = setTimeout(() => load());
      return () => clearTimeout(timer);
    }, []);
    return createElement('WebView', props);
  }
  return { WebView };
});

jest.mock('expo-intent-launcher', () => ({ startActivityAsync: jest.fn(async () => ({})) }));

// The voice starts, and reads until it is stopped.
jest.mock('expo-speech', () => ({
  getAvailableVoicesAsync: async () => [{ identifier: 'en', name: 'English', language: 'en-US' }],
  speak: jest.fn((_text, { onStart }) => setTimeout(onStart)),
  pause: async () => {},
  resume: async () => {},
  stop: async () => {},
}));

jest.mock('expo-notifications', () => ({
  addNotificationReceivedListener: () => ({ remove() {} }),
  addNotificationResponseReceivedListener: () => ({ remove() {} }),
  getLastNotificationResponse: jest.fn(() => null),
  clearLastNotificationResponse() {},
  getDevicePushTokenAsync: jest.fn(async () => ({ data: 'token' })),
  requestPermissionsAsync: async () => ({ granted: true }),
  setBadgeCountAsync: async () => true,
  dismissAllNotificationsAsync: async () => {},
}));
