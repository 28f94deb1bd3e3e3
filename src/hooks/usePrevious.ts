import { useEffect, useState, useSyncExternalStore } from 'react';

/** What the caller was given at its last committed render. */
function createMemory<T>(initial: T | undefined) {
  let value = initial;
  return {
    read: () => value,
    write(next: T) {
      value = next;
    },
    // Nobody is told: the value is for the next render, whatever brings it about.
    subscribe: () => () => {},
  };
}

/** The value that the argument had at the previous render; `initial` at the first. */
export function usePrevious<T>(value: T, initial: T): T;
export function usePrevious<T>(value: T, initial?: T): T | undefined;
export function usePrevious<T>(value: T, initial?: T): T | undefined {
  const [memory] = useState(() => createMemory(initial));
  const previous = useSyncExternalStore(memory.subscribe, memory.read, memory.read);
  // Every render counts, not only those that change the value.
  useEffect(() => memory.write(value));
  return previous;
}
