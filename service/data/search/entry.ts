/** Anything that the content search finds. */
export type Entry = {
  time: number;
  /** The searchable text, normalised by `toSearchText`. */
  text: string;
  /** The entry's values of a field. Commodities and regions include all that they belong to. */
  values(field: string): Iterable<string>;
};

export const hasValue = (entry: Entry, field: string, isWanted: (value: string) => boolean) => {
  for (const value of entry.values(field)) if (isWanted(value)) return true;
  return false;
};
