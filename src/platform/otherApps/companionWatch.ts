import { NativeEventEmitter, NativeModules, Platform } from 'react-native';

/** What the watch says to the phone. */
export type WatchMessage = {
  type: string;
  [field: string]: unknown;
};

/** The phone's side of the Apple Watch app; it also reloads the app's home-screen widgets. */
export type AppleConnectivityModule = {
  updateApplicationContext(context: Record<string, unknown>): Promise<void>;
  sendMessage(message: Record<string, unknown>): Promise<void>;
  reloadWidgets(): Promise<void>;
  checkOpenOnPhoneLink(): Promise<void>;
};

/** The phone's side of the Wear OS app. */
export type WearModule = {
  sendCredentials(
    email: string,
    password: string,
    settings: Record<string, unknown>,
    environment: Record<string, unknown>,
    keyWebClient: string,
  ): Promise<void>;
  sendUserSettingsData(settings: Record<string, unknown>): Promise<void>;
  sendLogout(): Promise<void>;
  sendWatchListUpdates(data: Record<string, unknown>): Promise<void>;
  sendBookmarkUpdates(timestamp: number, data: string, lastCategory?: string): Promise<void>;
  sendLMESessionId(session: { lmeSessionID: string }): Promise<void>;
  sendBottomMenuItems(items: string[]): Promise<void>;
  sendBraskStack(value: string): Promise<void>;
  sendFilterUpdates(screenName: string, filterData: string): Promise<void>;
};

type WatchModules = {
  AppleConnectivity?: AppleConnectivityModule;
  Wear?: WearModule;
};

const { AppleConnectivity, Wear }: WatchModules = NativeModules;

/** Null everywhere but on iOS builds that have a watch app. */
export const appleConnectivity = (Platform.OS === 'ios' && AppleConnectivity) || null;

/** Null everywhere but on Android builds that have a watch app. */
export const wear = (Platform.OS === 'android' && Wear) || null;

/** Hands every message of the watch to the listener; gives the unsubscribe function. */
export function subscribeWatchMessages(listener: (message: WatchMessage) => void): () => void {
  const module = Platform.OS === 'ios' ? NativeModules.AppleConnectivity : NativeModules.Wear;
  if (!module) return () => {};
  const subscription = new NativeEventEmitter(module).addListener('message', listener);
  return () => subscription.remove();
}
