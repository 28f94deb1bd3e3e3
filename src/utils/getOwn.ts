/** The entry under a name that comes from outside, and so may be "constructor" or "__proto__". */
export const getOwn = <Entry>(
  entries: Readonly<Record<string, Entry>> | undefined,
  name: string | number,
): Entry | undefined => (entries && Object.hasOwn(entries, name) ? entries[name] : undefined);
