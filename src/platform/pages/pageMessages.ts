/** A value on its way to a page: bytes as they are, all else as JSON text. */
export type CallValue = Uint8Array | string | undefined;

export const toCallValue = (value: unknown): CallValue =>
  value instanceof Uint8Array ? value : JSON.stringify(value);

/** What a page has said, or undefined where that cannot be read. */
export function readMessage(text: string): unknown {
  try {
    return JSON.parse(text) ?? undefined;
  } catch {
    return undefined;
  }
}
