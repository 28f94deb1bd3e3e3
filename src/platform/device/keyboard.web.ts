import type { KeyboardEvent, KeyboardEventName } from './keyboard';

export type { KeyboardEvent, KeyboardEventName };

/** Listens to the on-screen keyboard, of which a browser tells nothing. */
export function subscribeKeyboard(
  _name: KeyboardEventName,
  _listener: (event: KeyboardEvent) => void,
): () => void {
  return () => {};
}
