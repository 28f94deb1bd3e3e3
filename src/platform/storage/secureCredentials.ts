import {
  WHEN_UNLOCKED_THIS_DEVICE_ONLY,
  deleteItemAsync,
  getItemAsync,
  setItemAsync,
} from 'expo-secure-store';

export type Credentials = {
  username: string;
  password: string;
};

// The companion watch and the session check read them while the phone is in use, never before.
const options = { keychainAccessible: WHEN_UNLOCKED_THIS_DEVICE_ONLY };

/** The one credential of a service, or null when none was stored. A failed read is an error. */
export async function getCredentials(service: string): Promise<Credentials | null> {
  const text = await getItemAsync(service, options);
  return text === null ? null : (JSON.parse(text) as Credentials);
}

/** Replaces the credential of a service. */
export async function setCredentials(service: string, credentials: Credentials): Promise<void> {
  const { username, password } = credentials;
  await setItemAsync(service, JSON.stringify({ username, password }), options);
}

export const removeCredentials = (service: string): Promise<void> =>
  deleteItemAsync(service, options);
