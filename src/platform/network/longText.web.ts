import type { ResponseType } from 'axios';

/** A browser holds the page up while it hands over a text of many megabytes, but not a blob. */
export const LONG_TEXT: ResponseType = 'blob';

const PIECE_BYTES = 1_000_000;

/** Gives the answer piece by piece, and the empty text at its end. */
export function readInPieces(answer: string | Blob): () => Promise<string> {
  const blob = typeof answer === 'string' ? new Blob([answer]) : answer;
  const decoder = new TextDecoder();
  let start = 0;
  return async () => {
    const piece = blob.slice(start, start + PIECE_BYTES);
    start += piece.size;
    return decoder.decode(await piece.arrayBuffer(), { stream: start < blob.size });
  };
}
