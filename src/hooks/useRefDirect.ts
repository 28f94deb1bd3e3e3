import { useState } from 'react';

/** The value of the first render, for the whole life of the caller. */
export function useRefDirect<T>(value: T): T {
  const [kept] = useState(() => value);
  return kept;
}
