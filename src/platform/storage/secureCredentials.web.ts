import { clear, createStore, del, get, set } from 'idb-keyval';

import { LostKeyError } from './LostKeyError';
import type { Credentials } from './secureCredentials';

/** A sealed credential: only the browser's own key, which no script can read out, opens it. */
type SealedCredential = {
  iv: Uint8Array<ArrayBuffer>;
  data: ArrayBuffer;
};

const keys = createStore('tavrin-credential-keys', 'keys');
const credentials = createStore('tavrin-credentials', 'credentials');

const keyName = 'credentials';

async function getKey(): Promise<CryptoKey> {
  const stored = await get<CryptoKey>(keyName, keys);
  if (stored) return stored;
  const key = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, [
    'encrypt',
    'decrypt',
  ]);
  await set(keyName, key, keys);
  return key;
}

/** The one credential of a service, or null when none was stored. A failed read is an error. */
export async function getCredentials(service: string): Promise<Credentials | null> {
  const sealed = await get<SealedCredential>(service, credentials);
  if (!sealed) return null;
  const opened = await crypto.subtle
    .decrypt({ name: 'AES-GCM', iv: sealed.iv }, await getKey(), sealed.data)
    .catch(() => {
      // Both were read, and the key is not the one that sealed it: the browser has lost that.
      throw new LostKeyError(() => clear(credentials));
    });
  return JSON.parse(new TextDecoder().decode(opened)) as Credentials;
}

/** Replaces the credential of a service. */
export async function setCredentials(
  service: string,
  { username, password }: Credentials,
): Promise<void> {
  const iv = crypto.getRandomValues(new Uint8Array(12));
  const data = await crypto.subtle.encrypt(
    { name: 'AES-GCM', iv },
    await getKey(),
    new TextEncoder().encode(JSON.stringify({ username, password })),
  );
  await set(service, { iv, data } satisfies SealedCredential, credentials);
}

export const removeCredentials = (service: string): Promise<void> => del(service, credentials);
