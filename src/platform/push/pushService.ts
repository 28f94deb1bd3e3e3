import {
  getDevicePushTokenAsync,
  requestPermissionsAsync,
  setBadgeCountAsync,
} from 'expo-notifications';

import { callVendorService } from '../vendors/vendorService';

/** Asks the user whether the app may notify them, and clears the count on the app's icon. */
export async function preparePushes(): Promise<void> {
  await setBadgeCountAsync(0);
  await requestPermissionsAsync();
}

/** Tells the push service for whom this device gets pushes; null for nobody. */
export async function setPushUser(user: string | null): Promise<void> {
  const { data: token } = await getDevicePushTokenAsync();
  await callVendorService('push/user', { body: { user, token } });
}
