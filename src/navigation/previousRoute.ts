let current = '';
let previous = '';

/** Stores the current screen, and the one before it. */
export function setPreviousRoute(name: string) {
  if (name === current) return;
  previous = current;
  current = name;
}

/** The screen shown before the current one, "" before the second navigation. */
export const getPreviousRoute = () => previous;
