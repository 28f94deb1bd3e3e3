import { useState } from 'react';

/** A card behind its full view stands still, and catches up when it comes into sight. */
export function useHeldWhileCovered<Data>(updatedData: Data, isListFocused: boolean) {
  const [held, setHeld] = useState(updatedData);
  if (isListFocused && held !== updatedData) setHeld(updatedData);
  return isListFocused ? updatedData : held;
}
