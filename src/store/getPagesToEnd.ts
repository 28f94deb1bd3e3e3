/** If one of them fails, all have to be asked for again. */
const MOST_AT_ONCE = 5;

/** The next pages of a list that is to become whole, as many as are loaded at once. */
export function getPagesToEnd(nextPage: number, lastPage: number): number[] {
  const count = Math.min(Math.max(lastPage - nextPage + 1, 1), MOST_AT_ONCE);
  return Array.from({ length: count }, (_, index) => nextPage + index);
}
