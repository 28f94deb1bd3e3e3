import { createAction } from '@reduxjs/toolkit';

import type { LoadType } from '@/constants/contentEnums';

import type { WatchlistRow } from './helpers';

export const fetchSymbols = createAction<{ key: string; loadType: LoadType }>(
  'watchlist/fetch-symbols',
);
export const fetchSymbolsSuccess = createAction<{
  key: string;
  Items: WatchlistRow[];
  Page: number;
  Total: number;
  symbolCodes: string[];
}>('watchlist/fetch-symbols-success');
export const fetchSymbolsFail = createAction(
  'watchlist/fetch-symbols-fail',
  (error: unknown, key: string) => ({ payload: { key }, error }),
);
