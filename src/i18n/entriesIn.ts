import type { TextGroup, TextKey } from './textKeys';
import type { TextTable } from './translation';

/** The entries of a table whose key, or a group around it, is listed. */
export function entriesIn(table: TextTable, names: readonly (TextKey | TextGroup)[]): TextTable {
  const isNamed = nameTest(names);
  return Object.fromEntries(Object.entries(table).filter(([key]) => isNamed(key)));
}

function nameTest(names: readonly string[]) {
  const known = new Set(names);
  return (key: string) => {
    for (let end = key.length; end > 0; end = key.lastIndexOf('.', end - 1)) {
      if (known.has(key.slice(0, end))) return true;
    }
    return false;
  };
}
