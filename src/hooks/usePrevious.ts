import { useEffect, useRef } from 'react';

/** The value that the argument had at the previous render; `initial` at the first. */
export function usePrevious<T>(value: T, initial: T): T;
export function usePrevious<T>(value: T, initial?: T): T | undefined;
export function usePrevious<T>(value: T, initial?: T): T | undefined {
  const previous = useRef(initial);
  // Every render counts, not only those that change the value.
  useEffect(() => {
    previous.current = value;
  });
  // oxlint-disable-next-line react-hooks/refs -- reading the previous render's value is the point
  return previous.current;
}
