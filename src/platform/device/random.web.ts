/** Bytes from the system's secure random source. */
export const getRandomBytes = (length: number): Uint8Array =>
  crypto.getRandomValues(new Uint8Array(length));

/** A random UUID of version 4. */
export function getRandomUUID(): string {
  // `crypto.randomUUID` is missing where the page did not come over HTTPS.
  const bytes = getRandomBytes(16);
  bytes[6] = (bytes[6] & 0x0f) | 0x40;
  bytes[8] = (bytes[8] & 0x3f) | 0x80;
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  return digits.replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
