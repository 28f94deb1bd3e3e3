import type { KeyboardEvent, KeyboardEventName } from './keyboard';

export type { KeyboardEvent, KeyboardEventName };

/** Does nothing: a browser does not report its on-screen keyboard. */
export function subscribeKeyboard(
  _name: KeyboardEventName,
  _listener: (event: KeyboardEvent) => void,
): () => void {
  return () => {};
}
