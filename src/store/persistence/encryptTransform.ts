import { createTransform } from 'redux-persist';

import { decryptText, encryptText } from '@/utils/passPhraseCipher';

import type { SliceName } from '../slices';

/** Keeps the `user` slice as cipher text. A text that cannot be read is handed on as it is. */
export function encryptTransform(key: string | null) {
  if (!key) throw new Error('No secret key provided.');

  return createTransform<unknown, unknown>(
    (slice) => encryptText(JSON.stringify(slice), key),
    (stored) => {
      if (typeof stored !== 'string') return stored;
      try {
        return JSON.parse(decryptText(stored, key));
      } catch {
        return stored;
      }
    },
    { whitelist: ['user'] satisfies SliceName[] },
  );
}
