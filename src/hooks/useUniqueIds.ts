import { useState } from 'react';

/** The distinct `Id` values of a list; anything but a list leaves the last result in place. */
export function useUniqueIds<Id>(items: readonly { Id: Id }[] | null | undefined): Id[] {
  const [seen, setSeen] = useState<typeof items>(null);
  const [ids, setIds] = useState<Id[]>([]);

  if (items !== seen) {
    setSeen(items);
    if (Array.isArray(items)) setIds([...new Set(items.map(({ Id }) => Id))]);
  }

  return ids;
}
