import type { ResponseType } from 'axios';

/** How a text that can be long is asked for. */
export const LONG_TEXT: ResponseType = 'text';

/** Gives the answer piece by piece, and the empty text at its end. */
export function readInPieces(answer: string | Blob): () => Promise<string> {
  let rest = String(answer);
  return async () => {
    const piece = rest;
    rest = '';
    return piece;
  };
}
