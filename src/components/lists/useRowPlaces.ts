import { useState } from 'react';
import type { LayoutRectangle } from 'react-native';

/** Remembers where the platform's list has laid out its rows, which it does not tell itself. */
export function useRowPlaces() {
  const [places] = useState(() => new Map<number, LayoutRectangle>());
  return {
    noteRow: (row: number, place: LayoutRectangle) => void places.set(row, place),
    /** The first row of which at least half is below the line. */
    findRowBelow(line: number) {
      const [first] = [...places]
        .filter(([, { y, height }]) => y + height / 2 >= line)
        .sort(([, a], [, b]) => a.y - b.y);
      return first?.[0];
    },
  };
}
