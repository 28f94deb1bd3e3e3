/**
 * Tells answers that still count from those that were overtaken. The function begins a load of a
 * list, or ends all that run by beginning none; what it gives tells whether that load is still the
 * newest of its list.
 */
export function createLoadTurns() {
  const newest = new Map<string, symbol>();

  return (list: string): (() => boolean) => {
    const turn = Symbol(list);
    newest.set(list, turn);
    return () => newest.get(list) === turn;
  };
}
