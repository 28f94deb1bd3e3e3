import { useCallback } from 'react';
import { useDispatch } from 'react-redux';

import { fetchWatchlists } from './slice';

/** Returns the function that reloads the watchlists. */
export function useLoadWatchlist(): () => void {
  const dispatch = useDispatch();
  // Memoised, because callers use it as a dependency of effects.
  return useCallback(() => void dispatch(fetchWatchlists()), [dispatch]);
}
