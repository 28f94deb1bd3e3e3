/** Lets a keyboard move a row. Phones do so through accessibility actions. */
export const moveKeys = (_onMove: (by: 1 | -1) => void): object => ({});
