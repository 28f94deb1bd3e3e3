import { useState } from 'react';
import { useSelector } from 'react-redux';

import { AddToSheet, type ListEntry } from '@/components/sheets/AddToSheet';
import type { WatchlistRecord } from '@/features/watchlists/lists';
import {
  getAllWatchlistsThatIncludeSymbols,
  getLastWatchlist,
  getNewKeys,
  getPrivateWatchListsData,
} from '@/features/watchlists/selectors';
import type { AddToWatchlistSheetParams } from '@/features/watchlists/useAddToWatchlist';
import type { Overlays } from '@/hub/names';
import type { OverlayProps } from '@/hub/overlays';

declare module '@/hub/overlays' {
  interface OverlayParams {
    [Overlays.AddToWatchlist]: AddToWatchlistSheetParams;
  }
}

/** Asks in which watchlists to save some symbols. */
export function AddToWatchlistSheet({
  symbols,
  onAddToWatchlists,
  ...props
}: AddToWatchlistSheetParams & OverlayProps) {
  const [getHolders] = useState(() => getAllWatchlistsThatIncludeSymbols(symbols));
  const lastList = useSelector(getLastWatchlist);
  const newKeys = useSelector(getNewKeys);

  // A new list keeps its first key here, so that it stays ticked when the service gives it another.
  const toEntry = ({ Key, Name }: WatchlistRecord): ListEntry => ({
    Key: Object.keys(newKeys).find((oldKey) => newKeys[oldKey] === Key) ?? Key,
    Name,
  });

  return (
    <AddToSheet
      {...props}
      lastList={lastList ? toEntry(lastList) : undefined}
      // The newest comes first, then the others by name.
      lists={useSelector(getPrivateWatchListsData).toReversed().map(toEntry)}
      listsThatIncludeItem={useSelector(getHolders).map(toEntry)}
      onAddToLists={onAddToWatchlists}
      sheetType="watchlist"
    />
  );
}
