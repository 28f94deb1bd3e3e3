/** The folders that are not empty, and the current one: the chosen one, or else the first. */
export function chooseFolder<Item>(byFolder: Record<string, Item[]>, chosen: string) {
  const filled = Object.entries(byFolder).filter(([, items]) => items.length > 0);
  const [folder = '', items = []] = filled.find(([name]) => name === chosen) ?? filled[0] ?? [];
  return { folders: filled.map(([name]) => name), folder, items };
}
