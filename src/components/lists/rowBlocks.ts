/**
 * A list goes through all its items whenever it is drawn or grows, so thousands of rows are given to
 * it in blocks. Gives the place of the first row of each.
 */
export const getBlocks = (rowCount: number, length: number): number[] =>
  Array.from({ length: Math.ceil(rowCount / length) }, (_, block) => block * length);
