import {
  dismissAllNotificationsAsync,
  getDevicePushTokenAsync,
  requestPermissionsAsync,
  setBadgeCountAsync,
} from 'expo-notifications';
import { Platform } from 'react-native';

import { isLocalService } from '../network/serviceAddress';
import { callVendorService } from '../vendors/vendorService';
import { socketName } from './pushSocket';

/** Asks the user whether the app may notify them, and clears the count on the app's icon. */
export async function preparePushes(): Promise<void> {
  // Android has no such count, and would clear the list of notifications.
  if (Platform.OS === 'ios') await setBadgeCountAsync(0);
  await requestPermissionsAsync();
}

/**
 * The device's push token. A build without `google-services.json` has none, and some phones get it
 * late or never, so whoever can do without it does not ask.
 */
const getToken = () =>
  getDevicePushTokenAsync().then(
    ({ data }) => data,
    () => undefined,
  );

let named: string | null | undefined;

/**
 * Tells the push service for whom this device gets pushes; null for nobody. Those of another user
 * go, since they do not say whose they are.
 */
export async function setPushUser(user: string | null): Promise<void> {
  const isAnother = named !== undefined && named !== user;
  named = user;
  if (isAnother) await dismissAllNotificationsAsync();
  const token = isLocalService() ? undefined : await getToken();
  await callVendorService('push/user', { body: { user, token, socket: socketName } });
}
