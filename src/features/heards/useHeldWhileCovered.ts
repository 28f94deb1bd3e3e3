import { useState } from 'react';

/**
 * Keeps a card unchanged while its full view covers it, and updates it when it is visible again.
 */
export function useHeldWhileCovered<Data>(updatedData: Data, isListFocused: boolean) {
  const [held, setHeld] = useState(updatedData);
  if (isListFocused && held !== updatedData) setHeld(updatedData);
  return isListFocused ? updatedData : held;
}
