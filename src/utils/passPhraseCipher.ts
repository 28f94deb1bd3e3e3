import { cbc } from '@noble/ciphers/aes.js';
import { bytesToUtf8, concatBytes, utf8ToBytes } from '@noble/ciphers/utils.js';
import { md5 } from '@noble/hashes/legacy.js';

import { getRandomBytes } from '@/platform/device/random';
import { base64ToBytes, bytesToBase64 } from '@/platform/files/base64';

/*
 * The salted format of `openssl enc -aes-256-cbc -md md5 -a`: marker, salt, cipher text. It is
 * synchronous, which the browser's own crypto is not, because the store is written and restored so.
 */
const marker = utf8ToBytes('Salted__');
const SALT_LENGTH = 8;

function createCipher(passPhrase: string, salt: Uint8Array) {
  const secret = concatBytes(utf8ToBytes(passPhrase), salt);
  const first = md5(secret);
  const second = md5(concatBytes(first, secret));
  const iv = md5(concatBytes(second, secret));
  return cbc(concatBytes(first, second), iv);
}

export function encryptText(text: string, passPhrase: string): string {
  const salt = getRandomBytes(SALT_LENGTH);
  const encrypted = createCipher(passPhrase, salt).encrypt(utf8ToBytes(text));
  return bytesToBase64(concatBytes(marker, salt, encrypted));
}

/** Throws for a text of another form, and nearly always for another pass phrase. */
export function decryptText(encrypted: string, passPhrase: string): string {
  const bytes = base64ToBytes(encrypted);
  const start = marker.length + SALT_LENGTH;
  const salt = bytes.subarray(marker.length, start);
  return bytesToUtf8(createCipher(passPhrase, salt).decrypt(bytes.subarray(start)));
}
