/**
 * Tells answers that still count from those that were overtaken: of all loads of one list, only the
 * one that began last may change it.
 */
export function createLoadTurns() {
  const newest = new Map<string, symbol>();

  return {
    /** Begins a load of the list; gives whether it is still the newest. */
    begin(list: string): () => boolean {
      const turn = Symbol(list);
      newest.set(list, turn);
      return () => newest.get(list) === turn;
    },
    /** No load that runs now counts any more: of the list, or of all. */
    end(list?: string) {
      if (list === undefined) newest.clear();
      else newest.delete(list);
    },
  };
}
