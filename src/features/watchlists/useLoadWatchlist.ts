import { useCallback } from 'react';
import { useDispatch } from 'react-redux';

import { fetchWatchlists } from './slice';

/** Gives the function that reads the watchlists anew. */
export function useLoadWatchlist(): () => void {
  const dispatch = useDispatch();
  // Callers list it among the dependencies of their effects.
  return useCallback(() => void dispatch(fetchWatchlists()), [dispatch]);
}
