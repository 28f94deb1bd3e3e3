import { useState } from 'react';

/** The distinct `Id` values of a list. For anything but a list, the last result stays. */
export function useUniqueIds<Id>(items: readonly { Id: Id }[] | null | undefined): Id[] {
  const [seen, setSeen] = useState<typeof items>(null);
  const [ids, setIds] = useState<Id[]>([]);

  if (items !== seen) {
    setSeen(items);
    if (Array.isArray(items)) setIds([...new Set(items.map(({ Id }) => Id))]);
  }

  return ids;
}
