import { Keyboard, type KeyboardEvent, type KeyboardEventName } from 'react-native';

export type { KeyboardEvent, KeyboardEventName };

/** Listens to the on-screen keyboard; gives the unsubscribe function. */
export function subscribeKeyboard(
  name: KeyboardEventName,
  listener: (event: KeyboardEvent) => void,
): () => void {
  const subscription = Keyboard.addListener(name, listener);
  return () => subscription.remove();
}
