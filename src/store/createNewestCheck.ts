/**
 * Tells current answers from outdated ones. Call the function when a load of a list begins: it
 * returns another one, which says whether that load is still the list's newest. Call it without
 * loading anything to drop the answers that are still to come.
 */
export function createNewestCheck() {
  const newest = new Map<string, symbol>();

  return (list: string): (() => boolean) => {
    const turn = Symbol(list);
    newest.set(list, turn);
    return () => newest.get(list) === turn;
  };
}
