/** One entry for each screen that shows the history of a symbol. */
const holders = new Map<object, string>();

/** Returns a function for when the screen closes. */
export function holdHistory(id: string) {
  const holder = {};
  holders.set(holder, id);
  return () => void holders.delete(holder);
}

export const getShownHistories = (): ReadonlySet<string> => new Set(holders.values());
