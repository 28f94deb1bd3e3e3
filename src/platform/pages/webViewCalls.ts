import { bytesToBase64 } from '../files/base64';
import type { CallValue } from './pageMessages';

/** Large documents are sent in pieces: as one script they would take several times the memory. */
const PIECE_LENGTH = 512 * 1024;

/** The scripts that make a call in a web view; in any page but the app's own they do nothing. */
export function* writeCall(secret: string, name: string, values: readonly CallValue[]) {
  const guard = (step: string) =>
    `if (window.appBridge?.secret === ${JSON.stringify(secret)}) appBridge.${step};true;`;

  for (const [index, value] of values.entries()) {
    if (!(value instanceof Uint8Array)) continue;
    yield guard(`startBytes(${index}, ${value.length})`);
    for (let start = 0; start < value.length; start += PIECE_LENGTH) {
      yield guard(`addBytes("${bytesToBase64(value.subarray(start, start + PIECE_LENGTH))}")`);
    }
  }
  const texts = values.map((value) => (typeof value === 'string' ? value : null));
  yield guard(`callWithHeld(${JSON.stringify(name)}, ${JSON.stringify(texts)})`);
}
