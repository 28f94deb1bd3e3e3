import { createContext } from 'react';

type Place = { index: number; count: number; moveTo: (index: number) => void };

/** Where a row stands in a list that can be reordered, for those who cannot drag it. */
export const RowPlace = createContext<Place | null>(null);
