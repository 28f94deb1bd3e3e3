/** The entry under a name from outside, which may well be "constructor" or "__proto__". */
export const getOwn = <Entry>(
  entries: Readonly<Record<string, Entry>> | undefined,
  name: string | number,
): Entry | undefined => (entries && Object.hasOwn(entries, name) ? entries[name] : undefined);
