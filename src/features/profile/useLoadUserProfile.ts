import { useCallback } from 'react';
import { useDispatch } from 'react-redux';

import { fetchUserProfile, fetchUserProfilePreferences } from './slice';

/** Returns the function that loads the user's profile and preferences. */
export function useLoadUserProfile() {
  const dispatch = useDispatch();
  // Memoised, because effects depend on it and would load again each time it changes.
  return useCallback(() => {
    dispatch(fetchUserProfile());
    dispatch(fetchUserProfilePreferences());
  }, [dispatch]);
}
