import { createContext, useContext } from 'react';

import type { ListViewType } from '@/hooks/useListViewType';

export type FlatListLayout = { viewType: ListViewType; numColumns: number };

/** Tells each row whether it is drawn as a list row or as a grid cell. */
export const FlatListContext = createContext<FlatListLayout>({ viewType: 'list', numColumns: 1 });

export const useFlatListContext = (): FlatListLayout => useContext(FlatListContext);
