/** So many rows of a template stand together; two or three blocks fill a phone. */
export const BLOCK_ROWS = 5;

/**
 * A list goes through all its items whenever it is drawn or grows, so thousands of rows are given to
 * it in blocks. Gives the place of the first row of each.
 */
export const getBlocks = (rows: readonly unknown[], length: number): number[] =>
  Array.from({ length: Math.ceil(rows.length / length) }, (_, block) => block * length);
