/** The name, with a number if it is taken, whatever the case of its letters. */
export function getFreeName(taken: readonly string[], name: string): string {
  const known = new Set(taken.map((one) => one.toLowerCase()));
  let free = name;
  for (let number = 1; known.has(free.toLowerCase()); number += 1) free = `${name} ${number}`;
  return free;
}
