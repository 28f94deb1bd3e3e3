/**
 * A list loops over all its items whenever it is drawn or grows, so thousands of rows are grouped
 * into blocks. Returns the index of the first row of each block.
 */
export const getBlocks = (rowCount: number, length: number): number[] =>
  Array.from({ length: Math.ceil(rowCount / length) }, (_, block) => block * length);
