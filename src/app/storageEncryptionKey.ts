import { getRandomBytes } from '@/platform/device/random';
import { bytesToBase64 } from '@/platform/files/base64';
import { getCredentials, setCredentials } from '@/platform/storage/secureCredentials';

const ENC_SERVICE = 'encryption';

/**
 * The key of the stored user, drawn at the first start. A failed read is passed on: a new key in
 * place of one that exists would make the stored user unreadable.
 */
export async function storageEncryptionKey(): Promise<string> {
  const stored = await getCredentials(ENC_SERVICE);
  if (stored) return stored.password;

  const key = bytesToBase64(getRandomBytes(32));
  await setCredentials(ENC_SERVICE, { username: 'hvn-tavrin-mobile', password: key });
  return key;
}
