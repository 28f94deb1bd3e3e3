let current = '';
let previous = '';

/** Keeps the screen as the current one, and the one before it. */
export function setPreviousRoute(name: string) {
  if (name === current) return;
  previous = current;
  current = name;
}

/** The screen shown before the current one, "" before the second navigation. */
export const getPreviousRoute = () => previous;
