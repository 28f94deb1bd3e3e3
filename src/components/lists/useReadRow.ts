import { useMemo } from 'react';

/** Tells which row is read; none if that is the first one. */
export type ReadRow = {
  /** What the rows are known by. */
  of: unknown;
  get: () => string | undefined;
  note: (key: string | undefined) => void;
};

function createReadRow(of: unknown): ReadRow {
  let row: string | undefined;
  return { of, get: () => row, note: (key) => (row = key) };
}

/**
 * For a list and a table that take turns with the same rows: each begins with the row that was read
 * in the other. Rows that are known by something else begin at their top.
 */
export const useReadRow = (of: unknown): ReadRow => useMemo(() => createReadRow(of), [of]);
