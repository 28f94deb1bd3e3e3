/** The standard alphabet with padding. */
export function bytesToBase64(bytes: Uint8Array): string {
  let text = '';
  // In pieces, because each byte becomes an argument, and their number is limited.
  for (let start = 0; start < bytes.length; start += 8192) {
    text += String.fromCharCode(...bytes.subarray(start, start + 8192));
  }
  return btoa(text);
}

export function base64ToBytes(base64: string): Uint8Array {
  return Uint8Array.from(atob(base64), (character) => character.charCodeAt(0));
}
