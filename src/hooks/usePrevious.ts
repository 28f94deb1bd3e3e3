import { useEffect, useState, useSyncExternalStore } from 'react';

/** Remembers the value of the last committed render. */
function createMemory<T>(initial: T | undefined) {
  let value = initial;
  return {
    read: () => value,
    write(next: T) {
      value = next;
    },
    // A new value causes no render: it is read at the next one, whatever causes that.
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
