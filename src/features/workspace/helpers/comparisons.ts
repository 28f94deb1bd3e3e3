import { dequal } from 'dequal';

/** Whether both lists hold the same records, in whatever order. */
export function areArraysOfObjectsEqual(
  one: readonly object[] = [],
  other: readonly object[] = [],
): boolean {
  const unmatched = [...other];
  const isMatched = one.every((record) => {
    const index = unmatched.findIndex((candidate) => dequal(candidate, record));
    return index !== -1 && unmatched.splice(index, 1).length > 0;
  });
  return isMatched && unmatched.length === 0;
}

const ignoreCase = (value: string | number) =>
  typeof value === 'string' ? value.toUpperCase() : value;

/** Puts ISO dates, or numbers, in order. */
export const compareAndSortDateValues =
  (order: 'asc' | 'desc' = 'asc') =>
  (one: string | number, other: string | number) => {
    const [first, second] = (order === 'asc' ? [one, other] : [other, one]).map(ignoreCase);
    return Number(first > second) - Number(first < second);
  };
