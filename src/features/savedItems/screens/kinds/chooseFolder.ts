/** The folders that hold something, and of them the chosen one, else the first. */
export function chooseFolder<Item>(byFolder: Record<string, Item[]>, chosen: string) {
  const filled = Object.entries(byFolder).filter(([, items]) => items.length > 0);
  const [folder = '', items = []] = filled.find(([name]) => name === chosen) ?? filled[0] ?? [];
  return { folders: filled.map(([name]) => name), folder, items };
}
