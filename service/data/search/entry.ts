/** Anything that the content search finds. */
export type Entry = {
  time: number;
  /** Normalised by `toSearchText`. */
  text: string;
  /** What the entry says of one of its fields; commodities and regions with all that they belong to. */
  values(field: string): Iterable<string>;
};

export const hasValue = (entry: Entry, field: string, isWanted: (value: string) => boolean) => {
  for (const value of entry.values(field)) if (isWanted(value)) return true;
  return false;
};
